#pragma once

#include "Game/World/Gear/BaseBoosterService.h"

namespace Game {

/// The warden's blows do more damage. The first run is free.
class HammerBoosterService final : public BaseBoosterService {
public:
    HammerBoosterService();

    bool IsFeatureEnabled() const override;

    /// 1 while it is off.
    float DamageScaler() const;
    bool CanUseFreeBooster() const { return !SaveData().WasFreeBoosterUsed; }

private:
    void LaunchWhenUnlocked() override;
    int BoosterDuration() const override;
    ToolBoosterPopupData CreatePopupData(const std::string& source) override;
    void NotifyBoosterDeactivated() override { ReportRewardedOffer(); }
};

} // namespace Game
