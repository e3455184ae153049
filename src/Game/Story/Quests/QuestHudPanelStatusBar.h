#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Task.h"
#include "Engine/Records/Curve.h"
#include "Game/Data/Values/QuestCustomData.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace Engine {
class RectTransform;
}

namespace Game {

class QuestHudStatusBarLayout;

/// Slides the status panel out from behind its card, and back.
class QuestHudPanelStatusBarAnimationController final : public DisposableComponent {
public:
    /// Takes the root's present place for the shown one.
    void Initialize();

    /// Nothing happens if it is there, or on its way there. A slide the other way jumps to its end first.
    Task<> ShowAsync(bool immediate);
    Task<> HideAsync(bool immediate);

    bool IsAnimationPlaying() const { return _animationSequence.IsPlaying(); }
    bool IsShown() const { return _animationState == AnimationState::Shown; }

private:
    enum class AnimationState { None, Shown, Hidden };

    Task<> SlideAsync(AnimationState state, float y, float duration, const Curve& curve);

    Ref<RectTransform> _animationRoot;
    float _showAnimationDuration = 0;
    float _hideAnimationDuration = 0;
    Curve _showAnimationCurve;
    Curve _hideAnimationCurve;

    AnimationState _animationState = AnimationState::None;
    float _defaultPositionY = 0;
    Tween _animationSequence;

    BOOST_DESCRIBE_CLASS(QuestHudPanelStatusBarAnimationController, (DisposableComponent), (), (),
                         (_animationRoot, _showAnimationDuration, _hideAnimationDuration, _showAnimationCurve,
                          _hideAnimationCurve))
};

struct StateLayoutConfig {
    QuestHudPanelState State = QuestHudPanelState::None;
    Ref<QuestHudStatusBarLayout> Layout;
};
BOOST_DESCRIBE_STRUCT(StateLayoutConfig, (), (State, Layout))

/// The panel below a quest card, which tells what the quest still needs. It is open while its card wants that, it has
/// something to show, and it is not blocked.
class QuestHudPanelStatusBar final : public DisposableComponent {
public:
    void BuildView();

    /// Follows that, or nothing. New data for the layout that is shown already change nothing.
    void UpdateCurrentQuest(const QuestCustomDataProperty* questProperty);
    Task<> ChangeParentPanelShownAsync(bool wasShown);
    /// Only keeps a closed panel from opening.
    void SetBarBlocked(bool isBlockedFromOutside) { _isBlockedFromOutside = isBlockedFromOutside; }

    /// Throws if the template has none for that state.
    QuestHudStatusBarLayout& GetLayout(QuestHudPanelState state) const;
    bool CanShowBar() const { return _parentPanelShown && _active.layout && !_isBlockedFromOutside; }
    bool IsAnimationPlaying() const { return _animationController->IsAnimationPlaying(); }

    /// With the id of the resource.
    const Subject<std::string>& OnQuestItemClicked() const { return _onQuestItemClicked; }

private:
    struct Content {
        std::shared_ptr<const QuestCustomDataBase> data;
        Ref<QuestHudStatusBarLayout> layout;
    };

    void UpdateQuestData(std::shared_ptr<const QuestCustomDataBase> data);
    Task<> SwitchLayoutsAsync();
    Task<> TryShowAsync();
    Task<> TryHideAsync();

    std::vector<StateLayoutConfig> _layouts;
    Ref<QuestHudPanelStatusBarAnimationController> _animationController;

    Owned<BaseDisposable> _questPropertySubscription{*this};
    /// What is to be shown, and what the panel holds. They differ while the latter slides away.
    Content _active;
    Content _initialized;
    bool _isSwitching = false;
    bool _parentPanelShown = false;
    bool _isBlockedFromOutside = false;
    Subject<std::string> _onQuestItemClicked{*this};

    BOOST_DESCRIBE_CLASS(QuestHudPanelStatusBar, (DisposableComponent), (), (), (_layouts, _animationController))
};

} // namespace Game
