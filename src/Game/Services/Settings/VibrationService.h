#pragma once

#include "Engine/Core/Timers.h"
#include "Game/Services/Settings/IVibrationService.h"
#include "Game/Services/Settings/SettingsService.h"

namespace Game {

/// Decides which haptic pulses are played. A desktop has no motor: a platform that has one listens to `OnPulse`,
/// and lists the switch for `Haptic` in its `SettingsPopupContent`.
class VibrationService final : public BaseDisposable, public IVibrationService {
public:
    static constexpr double DELAY_BETWEEN_VIBRATIONS = 0.07;

    explicit VibrationService(SettingsService& settings) : _settings(settings) {}

    void PlayVibration(HapticKind kind) override
    {
        if (_settings.IsOn(SettingsType::Haptic) && _throttle.TryPass())
            _onPulse.Emit(kind);
    }

    const Subject<HapticKind>& OnPulse() const { return _onPulse; }

private:
    SettingsService& _settings;
    Throttle _throttle{DELAY_BETWEEN_VIBRATIONS, Clock::RealTime};
    Subject<HapticKind> _onPulse{*this};
};

} // namespace Game
