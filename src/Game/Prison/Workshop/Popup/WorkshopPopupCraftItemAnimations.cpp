/*
 * Moves one recipe item in three separate parts: icon flights, a highlight for the recipe that the
 * quest asks for, and the lock and shrinking effects. The flights need `Initialize` first, and
 * hand back tasks that the popup awaits in turn. The highlight swells once and then pulses without
 * end, until `TryResetHighlightAnimation` finds the target fulfilled. The lock part either sets
 * its cover at once or plays a timed sequence that takes it away.
 */
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItemAnimations.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/Guard.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Economy/Hud/OwnFlight.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Workshop/IWorkshopTarget.h"
#include "Game/Prison/Workshop/Popup/WorkshopResourceCell.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/ResourceMap/Shared_VFX/UILockCrackVfx.h"

namespace Game {

void WorkshopPopupCraftItemFlightAnimation::Initialize(const WorkshopRecipeConfig& config, SceneObject& resultIcon,
                                                       SceneObject& resourceFlightRoot, SceneObject& counterRoot,
                                                       WorkshopResourceCells cells)
{
    _config = &config;
    _resultIcon = resultIcon;
    _counterRoot = counterRoot;
    _cells = std::move(cells);

    // For a result that comes in another way while the popup is open: the HUD's counter is hidden.
    const FlightItemReceiverData receiver{std::to_string(InstanceId()), config.ResultResource, resourceFlightRoot,
                                          _toCellsSettings};
    _flights->AddItemReceiver(receiver);
    // Takes the receiver off again when the guard goes. It captures the service and a copy of the
    // receiver instead of `this`, so it needs none of the item's fields by then.
    _mainReceiver = MakeGuard(*_flights, [&flights = *_flights, receiver] { flights.RemoveItemReceiver(receiver); });
}

Task<> WorkshopPopupCraftItemFlightAnimation::LaunchResourcesWithdrawAsync(CancellationToken token)
{
    std::vector<OwnFlight> flights;
    for (const Price& price : _config->RequiredResources) {
        WorkshopResourceCell& cell = *_cells.at(price.id);
        // Made of instance and resource, so that two ingredients, or two items that use the same
        // one, don't share a receiver: instance 42 with "wood" gives "42wood". The receiver and
        // its flight carry the same id.
        const std::string id = std::to_string(InstanceId()) + price.id;
        // The icons fly from the counter to the cell, while the value runs down from the full
        // price: for a price of 5 it goes from 5 by -5 to 0. The callbacks hold a plain pointer to
        // the cell, so it must outlast the flight.
        flights.push_back({
            .receiver = {.ReceiverId = id,
                         .TargetItemId = price.id,
                         .ItemFlightRoot = cell.Object(),
                         .ItemFlightSettings = _toCellsSettings,
                         .OnApplyBounce = std::bind_front(&WorkshopResourceCell::ApplyBounce, &cell),
                         .OnCreateValueChangeTween =
                             std::bind_front(&WorkshopResourceCell::CreateValueChangeTween, &cell)},
            .flight = {.ItemId = price.id,
                       .AdditionalValue = -price.WholeUnits(),
                       .ValueBefore = price.WholeUnits(),
                       .StartPointPosition = _counterRoot->Position(),
                       .FlightSequenceId = id,
                       .SoundType = FlightSoundType::Spend},
        });
    }
    // Hands back one task for the whole batch, so the caller waits for all ingredients together.
    return FlyAllAsync(*_flights, std::move(flights), token);
}

Task<> WorkshopPopupCraftItemFlightAnimation::LaunchResultFlightToSlotAsync(SceneObject& slot, CancellationToken token)
{
    // The prefix keeps this id apart from those of the ingredients, which begin with the instance
    // number.
    OwnFlight result = OneIconFlight("craft_slot_" + std::to_string(InstanceId()), _config->ResultResource,
                                     *_resultIcon, slot, _toSlotSettings);
    result.flight.Scale = 1.2f;
    return FlyAllAsync(*_flights, {result}, token);
}

void WorkshopPopupCraftItemHighLightAnimation::BuildView(const std::string& recipeResourceId)
{
    // Remembered just when the quest asks for this very recipe. In other items `_target` stays
    // empty, which `IsTargetFulfilled` takes as nothing left to do. It is read once, so a later
    // change of quest does not reach it.
    if (std::optional<Price> target = _questResource->GetTargetResource(); target && target->id == recipeResourceId)
        _target = std::move(target);
    _selectionBorder->Object().SetActive(false);
}

// The test for an empty target must come first, as the other two read it. A craft under way counts
// as fulfilled, even before its result is claimed.
bool WorkshopPopupCraftItemHighLightAnimation::IsTargetFulfilled() const
{
    return !_target || _inventory->IsEnoughResourcesToBuy(*_target) || _crafts->IsRunningCraft(_target->id);
}

void WorkshopPopupCraftItemHighLightAnimation::TryLaunchHighlightAnimation()
{
    // Without the second check, a repeated call would put the groups back to rest in mid-pulse.
    if (IsTargetFulfilled() || IsPlaying())
        return;
    ResetItemGroups();
    _selectionBorder->Object().SetActive(true);
    // Invisible during the swell; the border fades in with the pulse.
    _selectionBorder->SetAlpha(0);

    // The pulse swaps the sizes of the two groups, so the first must be raised beforehand. At a
    // scale of 1.1 the swell leaves them at 1.1 and 1, the pulse takes them to 1 and 1.1, and then
    // back.
    const Sequence swell(*this);
    JoinScale(swell, _firstItemsGroup, _highlightScale);
    _highlight = swell.OnComplete(*this, [this] { Pulse(); });
}

void WorkshopPopupCraftItemHighLightAnimation::Pulse()
{
    const Sequence pulse(*this);
    JoinScale(pulse, _firstItemsGroup, 1);
    JoinScale(pulse, _secondItemsGroup, _highlightScale);
    pulse.Insert(0, Tweens::Fade(*_selectionBorder, 1, _highlightDuration).SetEase(_highlightCurve));
    // It has no end of its own, so it has to be killed.
    _highlight = pulse.SetLoops(Tween::Endless, LoopType::Yoyo);
}

void WorkshopPopupCraftItemHighLightAnimation::JoinScale(const Sequence& sequence,
                                                         const std::vector<Ref<SceneObject>>& group, float scale) const
{
    for (const Ref<SceneObject>& object : group)
        sequence.Insert(0, Tweens::Scale(*object, scale, _highlightDuration).SetEase(_highlightCurve));
}

void WorkshopPopupCraftItemHighLightAnimation::TryResetHighlightAnimation()
{
    if (!IsPlaying() || !IsTargetFulfilled())
        return;
    // Killing leaves the objects at whatever size they had, so they are set back to 1 afterwards.
    _highlight.Kill();
    ResetItemGroups();
    _selectionBorder->Object().SetActive(false);
}

void WorkshopPopupCraftItemHighLightAnimation::ResetItemGroups()
{
    for (const auto* group : {&_firstItemsGroup, &_secondItemsGroup})
        for (const Ref<SceneObject>& object : *group)
            object->SetLocalScale(Vector3(1));
}

void WorkshopPopupCraftItemStateAnimation::SetLocked(bool isLocked, bool immediate)
{
    // Only an unlocking is animated. A lock appears at once, even when `immediate` is false.
    if (isLocked || immediate)
        _lockedRoot->Object().SetActive(isLocked);
    else
        PlayUnlock();
}

// Stays true while the unlocking plays, since the cover is switched off at its very end. Until
// then `CanCraft` is false.
bool WorkshopPopupCraftItemStateAnimation::IsCovered() const
{
    return _lockedRoot->Object().IsActive();
}

// The parts overlap: the lock shakes from 0 to 0.3 seconds, shrinks from 0.25 to 0.45 and cracks
// at 0.3, and the cover fades from 0.4 to 0.75, after which `hideCover` clears up.
void WorkshopPopupCraftItemStateAnimation::PlayUnlock()
{
    const Shake rattle{.strength = {10, 10, 0}, .vibrato = 30, .fadeOut = false};
    const auto crack = [this] {
        _crack = Instantiate(*this, ResourceMap::Shared_VFX::UILockCrackVfx, *_lockIcon->Parent());
    };
    const auto hideLock = [this] {
        _lockIcon->SetLocalScale(Vector3(1));
        _lockIcon->SetActive(false);
    };
    const auto hideCover = [this] {
        // Back to opaque as it is hidden, or a later lock would switch on a cover that can't be
        // seen.
        _lockedRoot->SetAlpha(1);
        _lockedRoot->Object().SetActive(false);
        if (_crack)
            _crack->Destroy();
    };

    _lockedRoot->SetAlpha(1);
    Sequence(*this)
        .Insert(0, Tweens::ShakePosition(*_lockIcon, rattle, 0.3f))
        .InsertCallback(0.3f, crack)
        .Insert(0.25f, Tweens::Scale(*_lockIcon, 0, 0.2f).SetEase(_lockScaleCurve).OnComplete(*this, hideLock))
        .Insert(0.4f, Tweens::Fade(*_lockedRoot, 0, 0.35f))
        .OnComplete(*this, hideCover);
}

void WorkshopPopupCraftItemStateAnimation::StartDestroyingAnimation()
{
    StopStateSwitchAnimation();
    // Despite its name, `_animationScaleValueHide` is the duration here; the size shrunk to is 0.
    _stateSwitch = Tweens::Scale(Object(), 0, _animationScaleValueHide).SetEase(Ease::InOutCirc);
}

} // namespace Game
