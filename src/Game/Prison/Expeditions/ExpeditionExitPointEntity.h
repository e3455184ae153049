#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Subject.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace Game {

class ExpeditionAnalyticsService;
class ExpeditionExitPopup;
class ExpeditionRewardsController;
class GameModeService;
class IAudioService;
class PlayerTriggerable;
class UIService;
struct LevelConfig;

class ExpeditionExitPointView final : public DisposableComponent {
public:
    void BuildView();
    const Subject<>& PlayerEntered() const { return _playerEntered; }

private:
    Ref<PlayerTriggerable> _trigger;
    BOOST_DESCRIBE_CLASS(ExpeditionExitPointView, (DisposableComponent), (), (), (_trigger))

    Subject<> _playerEntered{*this};
};

/// The way home. Each time the player walks into it, he sees his haul and is asked whether he leaves.
class ExpeditionExitPointEntity final : public BaseDisposable {
public:
    ExpeditionExitPointEntity();

private:
    void OnPlayerEntered();
    void HandleChoice(ExpeditionExitPopup& popup, bool leaves);

    Inject<GameModeService> _modes;
    Inject<const LevelConfig> _level;
    Inject<UIService> _ui;
    Inject<ExpeditionAnalyticsService> _analytics;
    Inject<ExpeditionRewardsController> _rewards;
    Inject<IAudioService> _audio;
    Owned<BaseDisposable> _idleSound{*this};
};

} // namespace Game
