/*
 * Puts a crew's stand on the map and runs the tooltips above it. `Build` waits for the crew's
 * visual unlock, `Enable` then makes the view and places its trigger, and `BeginHiring` adds the
 * tooltips if there is still a level to buy. From then on the player's nearness, the crew's level
 * and the state of its first try call back in, and `RefreshTooltips` works out from nearness and
 * state what is shown. What belongs to hiring hangs on `_hiring`, so that one reset ends it.
 */
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersNameView.h"
#include "Game/ResourceMap/Shared_UI/GroupWorkersTooltipWithButtonHire.h"
#include "Game/ResourceMap/Shared_UI/GroupWorkersTooltipWithTimerBig.h"
#include "Game/Services/Screens/SetShown.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

// `_crews` is declared before `_crew`, and so is ready when the crew is resolved from it; keep
// that order. The config is held by reference and must outlive the stand.
GroupWorkersStandEntity::GroupWorkersStandEntity(const GroupWorkersStandConfig& config)
    : MapEntity(TargetType::GroupWorkersStand, config.ID), _config(config), _crew(_crews->Resolve(config.GroupWorkerId))
{
}

GroupWorkersStandEntity* GroupWorkersStandEntity::FindOrNull(const EntitySearchService& entities,
                                                             std::string_view groupType)
{
    for (const auto& stand : entities.GetEntities<GroupWorkersStandEntity>(TargetType::GroupWorkersStand))
        if (stand->GroupWorkerId() == groupType)
            return stand.Get();
    return nullptr;
}

CrewPositions GroupWorkersStandEntity::PositionsOf(const EntitySearchService& entities, std::string_view groupType)
{
    // A stand whose view is not made yet gives an empty list too, just as no stand does.
    const GroupWorkersStandEntity* stand = FindOrNull(entities, groupType);
    return stand ? stand->StandPositions() : CrewPositions();
}

void GroupWorkersStandEntity::Build()
{
    _crew.WhenVisualUnlocked(*this, [this] { Enable(); });
}

void GroupWorkersStandEntity::Enable()
{
    // A crew already at its last level gets no view, unless its content keeps the stand; then the
    // view comes without tooltips.
    if (!_crew.CanUpgradeWorkers() && !_crew.Content().KeepStandAfterMaxLevel)
        return;
    _view = Instantiate<GroupWorkersStandView>(*this, _crew.Content().StandTemplate,
                                               Pose{_config.StandTransform.Position, _config.StandTransform.Rotation});

    auto& trigger = _view->Object().GetComponentInChildren<PlayerTriggerable>();
    const TransformConfig& place = _config.TriggerColliderTransform;
    trigger.TriggerCollider().Object().SetPose({place.Position, place.Rotation});
    trigger.BuildView(_config.TriggerColliderSize, _config.TriggerColliderCenter);
    if (_crew.CanUpgradeWorkers())
        BeginHiring(trigger);
}

void GroupWorkersStandEntity::BeginHiring(PlayerTriggerable& trigger)
{
    // Made first, because the tooltips, the trigger's callbacks and both subscriptions below take
    // it as their owner.
    _hiring = Make<BaseDisposable>();
    _hireTooltip = Instantiate<TooltipWithButtonAndMarker>(
        *_hiring, ResourceMap::Shared_UI::GroupWorkersTooltipWithButtonHire, _uiRoots->IngameTooltipObjectsRoot());
    _hireTooltip->BuildView([this] { _offers->ForceShowOffer(_crew.OfferConfig(), true, OfferSource::WorkersTooltip); },
                            TooltipSpot());
    _hireTooltip->Object().GetComponent<GroupWorkersNameView>().BuildView(_crew.OfferConfig().LocalizedName);
    _hiring->AddDisposable(Make<TooltipTrigger>())
        .Initialize(
            trigger, [this] { SetPlayerNear(true); }, [this] { SetPlayerNear(false); });
    _crew.OnLevelUpdated().Subscribe(*_hiring, [this] { HandleLevelUpdated(); });
    _crew.FirstTryState().Subscribe(*_hiring, [this](FirstTryState state) { HandleFirstTryState(state); });
}

void GroupWorkersStandEntity::HandleLevelUpdated()
{
    // Levels before the last one change nothing here: there is still something to hire.
    if (_crew.CanUpgradeWorkers())
        return;
    _hiring.Reset();
    if (!_crew.Content().KeepStandAfterMaxLevel)
        _view->Object().Destroy();
}

void GroupWorkersStandEntity::HandleFirstTryState(FirstTryState state)
{
    // While the workers walk back, it has the time to shrink away.
    if (_timerTooltip && state != FirstTryState::WaitingForWorkersReturn)
        _timerTooltip->Object().Destroy();
    if (state == FirstTryState::InProgress) {
        // Each try gets a new timer tooltip. The crew must have its demo timer by the time it
        // reports `InProgress`, since it is dereferenced unchecked.
        _timerTooltip = Instantiate<TooltipWithTimer>(*_hiring, ResourceMap::Shared_UI::GroupWorkersTooltipWithTimerBig,
                                                      _uiRoots->IngameOverlayTooltipObjectsRoot());
        _timerTooltip->BuildView(*_crew.DemoTimer(), TooltipSpot());
    }
    RefreshTooltips();
}

void GroupWorkersStandEntity::SetPlayerNear(bool isNear)
{
    _isPlayerNear = isNear;
    RefreshTooltips();
}

void GroupWorkersStandEntity::RefreshTooltips()
{
    // Read from the crew and not passed in, so that a change of nearness and a change of state
    // lead to the same result.
    const FirstTryState state = _crew.FirstTryState().Value();
    // A used try still leaves the crew for sale, so the button shows before and after it, but not
    // during `InProgress` or `WaitingForWorkersReturn`.
    const bool offersHire = _isPlayerNear && (state == FirstTryState::Available || state == FirstTryState::Used);
    if (offersHire && _hireTooltip)
        _hireTooltip->SetMarkerActive(_crew.CanShowTooltipNotification());
    SetShown(_hireTooltip, offersHire);
    SetShown(_timerTooltip, _isPlayerNear && state == FirstTryState::InProgress);
}

} // namespace Game
