#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Graphic.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Values/Price.h"
#include "Game/Economy/Hud/FlightData.h"

#include <map>

// The three components that move a `WorkshopPopupCraftItem`.

namespace Game {

class IWorkshopTarget;
class InventoryService;
class UIItemsFlightService;
class WorkshopCraftService;
class WorkshopResourceCell;
struct WorkshopRecipeConfig;

/// By item id.
using WorkshopResourceCells = std::map<std::string, Ref<WorkshopResourceCell>>;

/// The goods fly from the counters into the recipe, and its result from there to a slot.
class WorkshopPopupCraftItemFlightAnimation final : public Component {
public:
    void Initialize(const WorkshopRecipeConfig& config, SceneObject& resultIcon, SceneObject& resourceFlightRoot,
                    SceneObject& counterRoot, WorkshopResourceCells cells);

    /// Both end when all icons have landed.
    Task<> LaunchResourcesWithdrawAsync(CancellationToken token);
    Task<> LaunchResultFlightToSlotAsync(SceneObject& slot, CancellationToken token);

private:
    FlyAwayFlightSettings _toCellsSettings;
    FlyAwayFlightSettings _toSlotSettings;
    BOOST_DESCRIBE_CLASS(WorkshopPopupCraftItemFlightAnimation, (Component), (), (),
                         (_toCellsSettings, _toSlotSettings))

    Inject<UIItemsFlightService> _flights;
    const WorkshopRecipeConfig* _config = nullptr;
    Ref<SceneObject> _resultIcon;
    Ref<SceneObject> _counterRoot;
    WorkshopResourceCells _cells;
    Owned<BaseDisposable> _mainReceiver{*this};
};

/// The recipe that the quest needs pulses, until the player has its result or crafts it.
class WorkshopPopupCraftItemHighLightAnimation final : public Component {
public:
    void BuildView(const std::string& recipeResourceId);
    void TryLaunchHighlightAnimation();
    void TryResetHighlightAnimation();
    bool IsPlaying() const { return _highlight.IsPlaying(); }

private:
    bool IsTargetFulfilled() const;
    void ResetItemGroups();
    void Pulse();
    void JoinScale(const Sequence& sequence, const std::vector<Ref<SceneObject>>& group, float scale) const;

    /// They swell in turn.
    std::vector<Ref<SceneObject>> _firstItemsGroup;
    std::vector<Ref<SceneObject>> _secondItemsGroup;
    Ref<Graphic> _selectionBorder;
    Curve _highlightCurve;
    float _highlightDuration = 0;
    float _highlightScale = 1.1f;
    BOOST_DESCRIBE_CLASS(WorkshopPopupCraftItemHighLightAnimation, (Component), (), (),
                         (_firstItemsGroup, _secondItemsGroup, _selectionBorder, _highlightCurve, _highlightDuration,
                          _highlightScale))

    Inject<InventoryService> _inventory;
    Inject<WorkshopCraftService> _crafts;
    Inject<IWorkshopTarget> _questResource;
    std::optional<Price> _target;
    Tween _highlight;
};

/// The cover of a locked recipe, its cracking, and the end of a recipe that is used up.
class WorkshopPopupCraftItemStateAnimation final : public Component {
public:
    /// Only unlocking is ever animated.
    void SetLocked(bool isLocked, bool immediate);
    /// Also while the cover fades. It takes all touches.
    bool IsCovered() const;

    void StartDestroyingAnimation();
    void StopStateSwitchAnimation() { _stateSwitch.Complete(); }
    bool IsPlaying() const { return _stateSwitch.IsPlaying(); }

private:
    void PlayUnlock();

    Ref<CanvasGroup> _lockedRoot;
    Ref<SceneObject> _lockIcon;
    Curve _lockScaleCurve;
    /// The seconds in which a recipe shrinks away.
    float _animationScaleValueHide = 0;
    BOOST_DESCRIBE_CLASS(WorkshopPopupCraftItemStateAnimation, (Component), (), (),
                         (_lockedRoot, _lockIcon, _lockScaleCurve, _animationScaleValueHide))

    Tween _stateSwitch;
    Ref<SceneObject> _crack;
};

} // namespace Game
