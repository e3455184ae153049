#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Values/QuestCustomData.h"

#include <string>

namespace Game {

/// A running quest. It measures the player's progress, and publishes what its card shows. It is shared, so that the
/// card can still show it when it has ended; from then on it tells nobody anything.
class QuestBase : public BaseDisposable {
public:
    /// Starts measuring. A quest whose goal is already met is completed by this.
    virtual void Initialize() {}

    /// Where a tap on the card leads. Zero for nowhere.
    virtual Vector3 TargetPosition() const = 0;
    /// Shown in place of the title, unless it is empty.
    virtual std::string DescriptionTextOverride() const { return {}; }

    /// Turns true once. The quest service ends a main quest inside that notification.
    const ReactiveProperty<bool>& IsCompleted() const { return _isCompleted; }
    const ReactiveProperty<float>& CurrentValue() const { return _currentValue; }
    /// What the panel below the card shows. May be null.
    const QuestCustomDataProperty& QuestCustomData() const { return _customData; }

    /// The card shows "3/10" unless this is 1. It reads it when the current value is next announced.
    float MaxValue() const { return _maxValue; }
    void SetMaxValue(float value) { _maxValue = value; }

    void ForceComplete()
    {
        _currentValue.Set(_maxValue);
        _isCompleted.Set(true);
    }

protected:
    /// Completes the quest if that reaches the maximum.
    void SetProgress(float value)
    {
        _currentValue.Set(value);
        if (value >= _maxValue)
            _isCompleted.Set(true);
    }

    ReactiveProperty<bool> _isCompleted{*this, false};
    ReactiveProperty<float> _currentValue{*this, 0.f};
    QuestCustomDataProperty _customData{*this};

private:
    float _maxValue = 1;
};

} // namespace Game
