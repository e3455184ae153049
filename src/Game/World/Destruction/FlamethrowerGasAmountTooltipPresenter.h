#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Base/Prelude.h"

namespace Game {

class FlamethrowerBoosterService;
class FlamethrowerGasAmountTooltip;
class PlayerService;
class UIRoots;

/// Shows over the warden how much gas is left, unless he has the booster for ever.
class FlamethrowerGasAmountTooltipPresenter final : public BaseDisposable, public ILevelStarter {
public:
    /// Its height over his feet.
    static constexpr float PLAYER_OFFSET = 3.25f;

    FlamethrowerGasAmountTooltipPresenter(PlayerService& player, UIRoots& uiRoots, FlamethrowerBoosterService& booster)
        : _player(player), _uiRoots(uiRoots), _booster(booster)
    {
    }

    void StartLevel() override;

    /// May be called in every frame.
    void SetFlamethrowerTooltipActive(bool active);

private:
    PlayerService& _player;
    UIRoots& _uiRoots;
    FlamethrowerBoosterService& _booster;
    Ref<FlamethrowerGasAmountTooltip> _tooltip;
    bool _isActive = false;
};

} // namespace Game
