#pragma once

#include <chrono>

/// The device's wall clock. Its owner may set it forward and back; what must not jump counts frame time instead.
class Clock {
public:
    virtual ~Clock() = default;
    virtual std::chrono::system_clock::time_point Now() const = 0;
};

class SystemClock final : public Clock {
public:
    std::chrono::system_clock::time_point Now() const override { return std::chrono::system_clock::now(); }
};
