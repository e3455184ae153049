#pragma once

#include "Engine/Core/Clock.h"
#include "Game/Data/Values/Cost.h"

#include <map>
#include <string>

namespace Game {

/// How fast items leave the inventory while the player pays.
class IDropRate {
public:
    virtual ~IDropRate() = default;

    /// The amount for this frame.
    virtual float GetDropRate(const std::string& itemId) const = 0;
    virtual void Reset() {}

    /// A frame of paying has passed.
    virtual void Update() {}
};

/// Starts at the whole cost a second, and gets faster: no price takes more than a second.
class AcceleratorDropRate final : public IDropRate {
public:
    static constexpr float ACCELERATION = 60;

    /// Of two prices of one item, the later sets its rate.
    explicit AcceleratorDropRate(const Cost& cost);

    /// Throws for an item that is not in the cost.
    float GetDropRate(const std::string& itemId) const override;
    void Reset() override { _gained = 0; }
    void Update() override { _gained += Clock::Delta() * ACCELERATION; }

private:
    std::map<std::string, float> _startingRates;
    float _gained = 0;
};

/// Fills a store of that capacity in four seconds.
class ConstantDropRate final : public IDropRate {
public:
    explicit ConstantDropRate(int capacity) : _capacity(capacity) {}

    float GetDropRate(const std::string&) const override { return Clock::Delta() * _capacity * 0.25f; }

private:
    int _capacity;
};

} // namespace Game
