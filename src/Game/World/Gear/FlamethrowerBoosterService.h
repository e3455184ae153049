/*
 * Declares the flamethrower's kind of booster: the base class keeps the run and its state, and
 * these overrides answer its questions.
 */
#pragma once

#include "Game/World/Gear/BaseBoosterService.h"

namespace Game {

/// The warden's flame needs no gas.
class FlamethrowerBoosterService final : public BaseBoosterService {
public:
    FlamethrowerBoosterService();

    bool IsFeatureEnabled() const override;

private:
    void LaunchWhenUnlocked() override;
    void TryLaunchService();
    int BoosterDuration() const override;
    ToolBoosterPopupData CreatePopupData(const std::string& source) override;
};

} // namespace Game
