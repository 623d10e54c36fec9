#pragma once

/// The device's vibration. Disabling it, a setting of the player, disables all effects.
class Haptics {
public:
    virtual ~Haptics() = default;

    /// Whether the device can vibrate.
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
