#pragma once

#include "Game/Economy/Hud/PopupWithCounters.h"

#include <functional>
#include <vector>

namespace Game {

class CurrencyButtonView;
class ExpeditionResourceCell;
class ExpeditionRewardsController;
struct ExpeditionsContent;

/// Shows the haul at the exit, offers to double it, and asks whether to drive home.
class ExpeditionExitPopup final : public PopupWithCounters {
public:
    /// The callback is told whether he leaves. It closes the popup.
    void BuildView(std::function<void(bool leaves)> onButtonClicked);

private:
    void CreateCells();
    void DoubleReward();
    void UpdateLayout();

    Ref<SceneObject> _rewardsRoot;
    Ref<SceneObject> _nothingFound;
    Ref<SceneObject> _defaultButtonsRoot;
    Ref<SceneObject> _doubleButtonsRoot;
    Ref<SceneObject> _gemButtonRoot;
    /// Beside the one of the frame.
    std::vector<Ref<Button>> _closeButtons;
    std::vector<Ref<Button>> _exitButtons;
    Ref<CurrencyButtonView> _gemButton;
    BOOST_DESCRIBE_CLASS(ExpeditionExitPopup, (PopupWithCounters), (), (),
                         (_rewardsRoot, _nothingFound, _defaultButtonsRoot, _doubleButtonsRoot, _gemButtonRoot,
                          _closeButtons, _exitButtons, _gemButton))

    /// The prison lacks it, and its template is loaded there too.
    LateInject<ExpeditionRewardsController> _rewards;
    Inject<const ExpeditionsContent> _content;
    std::vector<Ref<ExpeditionResourceCell>> _cells;
};

} // namespace Game
