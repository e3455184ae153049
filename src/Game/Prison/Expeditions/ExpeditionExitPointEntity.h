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
    /// True when he enters, false when he leaves.
    const Subject<bool>& IsTriggeredByPlayer() const;

private:
    Ref<PlayerTriggerable> _trigger;
    BOOST_DESCRIBE_CLASS(ExpeditionExitPointView, (DisposableComponent), (), (), (_trigger))
};

/// The way home. Each time the player walks into it, he sees his haul and is asked whether he leaves.
class ExpeditionExitPointEntity final : public BaseDisposable {
public:
    ExpeditionExitPointEntity();

private:
    void AskWhetherHeLeaves();
    void HandleChoice(ExpeditionExitPopup& popup, bool leaves);

    Inject<GameModeService> _modes;
    Inject<const LevelConfig> _level;
    Inject<UIService> _ui;
    Inject<ExpeditionAnalyticsService> _analytics;
    Inject<ExpeditionRewardsController> _rewards;
    Inject<IAudioService> _audio;
    Owned<BaseDisposable> _idleSound{*this};
    /// As long as he is here.
    Owned<BaseDisposable> _visit{*this};
};

} // namespace Game
