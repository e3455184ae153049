#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Services/Screens/BaseTooltip.h"

namespace Game {

class UIRoots;

class CaravanHubEndgameTooltipView final : public BaseTooltip {
public:
    void BuildView(const GameTimer& timer, FollowLogicData data);
    void SetTimer(const GameTimer& timer) { _timer->BuildView(timer); }

private:
    Ref<UITimerView> _timer;
    BOOST_DESCRIBE_CLASS(CaravanHubEndgameTooltipView, (BaseTooltip), (), (), (_timer))
};

/// The countdown over the caravan's hub.
class EndgameTooltipPresenter final : public BaseDisposable {
public:
    void Show(const GameTimer& timer, Vector3 worldPosition);
    /// These two are harmless while none is shown.
    void UpdateTimer(const GameTimer& timer);
    void Hide();
    bool IsShown() const { return static_cast<bool>(_view); }

private:
    Inject<UIRoots> _uiRoots;
    Ref<CaravanHubEndgameTooltipView> _view;
};

} // namespace Game
