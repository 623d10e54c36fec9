#pragma once

/// The device's vibration. One switch, the player's, rules over all of it.
class Haptics {
public:
    virtual ~Haptics() = default;

    /// False on a device that cannot vibrate.
    virtual bool AreThere() const = 0;
    void Enable(bool on) { enabled = on; }
    void LightImpact()
    {
        if (enabled)
            Impact();
    }

private:
    virtual void Impact() = 0;

    bool enabled = true;
};
