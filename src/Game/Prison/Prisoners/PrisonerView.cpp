/*
 * Turns the signals of one prisoner's context into movement and tweens of his body. BuildView
 * stores the context first, because the handlers read it, and then wires the mover both ways:
 * destinations go down to it, speed and arrival come back. Photo and rest signals come from his
 * own context, whereas the use of needs places is announced for all prisoners together, so those
 * handlers compare the id. Walking and hopping move the same object and must not overlap.
 */
#include "Game/Prison/Prisoners/PrisonerView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Map/NeedsRoomConfig.h"
#include "Game/Data/Sections/NeedsRoomsContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Prison/Prisoners/PrisonerContext.h"
#include "Game/Prison/Rooms/NeedsPlacesService.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/World/Characters/NpcMoverView.h"

namespace Game {

namespace {

constexpr float TabletShowSeconds = 0.2f;
constexpr float TabletHideSeconds = 0.5f;

// Into the bed and out of it. The states "Rest" and "GetUp" of his animator are timed to this.
constexpr float HopSeconds = 0.45f;
constexpr float HopHeight = 0.45f;
constexpr float IndicatorSinksInBed = 1.5f;
constexpr float StepUpSeconds = 0.2f;

} // namespace

void PrisonerView::BuildView(PrisonerContext& context)
{
    _context = context;
    context.IndicatorAnchor = _indicatorAnchor;
    InitNpcMoverView();
    context.TakingPhoto.SubscribeWithSkip(Disposables(), [this](bool isPosing) { OnTakingPhoto(isPosing); });
    context.OnPrisonerResting.SubscribeWithSkip(Disposables(), [this](bool isResting) { OnResting(isResting); });

    _prisoners->OnStartUsingNeedsPlace().Subscribe(Disposables(), [this](const PrisonerStartUsingNeedsPlaceInfo& info) {
        if (info.PrisonerID == _context->Id)
            StartUsingNeedsPlace(info);
    });
    _prisoners->OnFinishedUsingNeedsPlace().Subscribe(Disposables(), [this](const auto& info) {
        if (info.PrisonerID == _context->Id)
            FinishUsingNeedsPlace();
    });
}

void PrisonerView::InitNpcMoverView()
{
    NpcMoverView& mover = Object().GetComponent<NpcMoverView>();
    _context->NpcMover = mover;
    mover.Init(_prisonersContent->Speed);
    mover.OnDestinationReached().Subscribe(Disposables(), [this] { _context->OnDestinationReached.Emit(); });
    mover.Speed().Subscribe(Disposables(), [this](float speed) { _context->CurrentSpeed.Set(speed); });
    _context->DestinationPosition.Changes().Subscribe(Disposables(), [this](std::optional<Vector3> destination) {
        // A walk can't begin in the air, or on the bed.
        if (destination)
            _hop.Complete();
        // An empty destination is passed on as well, but it leaves a running hop alone.
        _context->NpcMover->ChangeDestinationPosition(destination);
    });
}

// Zero until BuildView has supplied the context.
float PrisonerView::CurrentSpeed() const
{
    return _context ? _context->CurrentSpeed.Value() : 0;
}

void PrisonerView::OnTakingPhoto(bool isPosing)
{
    // Two tweens would otherwise pull the scale in opposite directions, and a late hide could
    // switch the board off during the pose.
    _tabletTween.Kill();
    if (isPosing) {
        _tablet->SetActive(true);
        _tabletTween = Tweens::Scale(*_tablet, 1, TabletShowSeconds);
    } else {
        // The board stays active until it has shrunk to nothing, or the shrinking would not be
        // seen.
        _tabletTween =
            Tweens::Scale(*_tablet, 0, TabletHideSeconds).OnComplete(*this, [this] { _tablet->SetActive(false); });
    }
}

void PrisonerView::OnResting(bool isResting)
{
    // The exchange stores the new value and returns the old one, so a repeated signal starts no
    // second hop.
    if (std::exchange(_isInBed, isResting) == isResting)
        return;
    // Getting up reads the bed too, so it must still be his when the signal turns false.
    const CellPlaceConfig& bed = _context->Bed();
    // Stays zero when he gets up, which brings the indicator back to its local origin.
    Vector3 anchor{};
    if (isResting) {
        Object().SetRotation(bed.PrisonerInteractionRotation);
        // The indicator waits beside the bed. Over his head it would hide whoever lies in the next one.
        anchor = glm::inverse(bed.PrisonerInteractionRotation) * (bed.PrisonerInteractionPosition - bed.Position);
        // The inverse rotation has turned the offset into his own axes, as the local move needs.
        // With no rotation, a standing place at (2, 0, 0) and a bed at (0, 1, 0) give (2, -1, 0),
        // lowered here to (2, -2.5, 0).
        anchor.y -= IndicatorSinksInBed;
    }
    const Vector3 goal = isResting ? bed.Position : bed.PrisonerInteractionPosition;
    _hop.Kill();
    _hop = Sequence(*this)
               .Append(Tweens::Jump(Object(), goal, HopHeight, 1, HopSeconds))
               .Join(Tweens::LocalMove(*_indicatorAnchor, anchor, HopSeconds));
}

void PrisonerView::StartUsingNeedsPlace(const PrisonerStartUsingNeedsPlaceInfo& info)
{
    // He walks on the floor, and some places are higher.
    const float height = _needsPlaces->GetNeedsPlaceConfig(info.NeedsPlaceID).PrisonerPosition.y;
    // Only the model is raised; FinishUsingNeedsPlace brings it back to a local height of 0.
    Tweens::LocalMove(*_model, Tweens::Y, height, StepUpSeconds);

    const auto& items = _needsRoomsContent->PrisonerSpawnItemByNeedsType;
    if (const auto* item = FindEntryOrNull(items, info.NeedsPlaceType, &NeedsPlaceTemplateContent::NeedsPlaceType)) {
        // The item belongs to this disposable, so the Reset in FinishUsingNeedsPlace takes it away
        // again. A type with no entry gets no item.
        _needsPlaceItem = Make<BaseDisposable>();
        Instantiate<SceneObject>(*_needsPlaceItem, item->TemplateLink, *_needsPlaceItemParent);
    }
}

void PrisonerView::FinishUsingNeedsPlace()
{
    _needsPlaceItem.Reset();
    Tweens::LocalMove(*_model, Tweens::Y, 0, StepUpSeconds);
}

} // namespace Game
