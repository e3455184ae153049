/*
 * Takes a newcomer from the registration queue to a camera and, with the photo, on to a bed. At
 * the front of the queue one sub-state polls for a free camera, and the next records that camera
 * in the context and walks there. RegistrationState relies on the recorded id and position, and
 * answers only the calls of that camera. The photo call then exchanges the camera for a bed and
 * starts the walk to the cell.
 */
#include "Game/Prison/Prisoners/States/ArrivalStates.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Prison/Rooms/PhotoCameraProperties.h"

namespace Game {

namespace {

constexpr float TurnToCameraSeconds = 0.3f;

class WaitingForAvailableRegistrationPhotoCameraState final : public PrisonerSubState {
public:
    WaitingForAvailableRegistrationPhotoCameraState(PrisonerContext& context, QueueingState& host)
        : PrisonerSubState(context, host)
    {
    }

    // Not as soon as a camera is listed: it listens for who sets out only after that.
    void Initialize() override
    {
        EveryFrame(*this, [this] { TryToTakeCamera(); });
    }

private:
    void TryToTakeCamera()
    {
        const auto& free = _cameras->AvailablePhotoCameraPlaceInfo;
        if (free.IsEmpty())
            return;
        // The first free camera travels as the argument, and CreateSubState takes it out again.
        _host.SetSubState(PrisonerStateType::MoveToRegistrationPhotoCamera, free[0]);
        // Until a camera is free he keeps his place in the queue.
        ReleaseQueuePlace();
    }

    Inject<PhotoCameraProperties> _cameras;
};

class MoveToRegistrationPhotoCameraState final : public PrisonerSubState {
public:
    MoveToRegistrationPhotoCameraState(PrisonerContext& context, QueueingState& host, const PhotoCameraConfig& camera)
        : PrisonerSubState(context, host), _camera(camera)
    {
    }

    void Initialize() override
    {
        _context.IsInQueue.Set(false);
        // RegistrationState needs both: the id picks out the calls meant for him, and the position
        // is what he turns towards.
        _context.OccupiedRegistrationPhotoCameraID = _camera.ID;
        _context.OccupiedRegistrationPhotoCameraPos = _camera.Position;
        WalkTo(_camera.PrisonerInteractionPosition, [this] { _host.SetSubState(PrisonerStateType::Registration); });
        _prisoners->OnPrisonerStartMoveToOccupiable.Notify(_camera.ID);
    }

private:
    // Only a reference, so the config has to outlive this sub-state.
    const PhotoCameraConfig& _camera;
};

} // namespace

MoveToRegistrationState::MoveToRegistrationState(PrisonerContext& context)
    : QueueingState(context, {.queue = {QueueType::Registration, std::nullopt},
                              .atFront = PrisonerStateType::WaitingForAvailableRegistrationPhotoCameraState,
                              .last = PrisonerStateType::Registration})
{
}

Owned<Fsm::BaseState> MoveToRegistrationState::CreateSubState(PrisonerStateType type,
                                                              const PrisonerStateArgument& argument)
{
    switch (type) {
    case PrisonerStateType::WaitingForAvailableRegistrationPhotoCameraState:
        return Make<WaitingForAvailableRegistrationPhotoCameraState>(_context, *this);
    case PrisonerStateType::MoveToRegistrationPhotoCamera:
        // std::get throws if the argument holds anything else, so this type must be requested with
        // a camera config, as TryToTakeCamera does.
        return Make<MoveToRegistrationPhotoCameraState>(_context, *this, *std::get<const PhotoCameraConfig*>(argument));
    default: return QueueingState::CreateSubState(type, argument);
    }
}

void RegistrationState::Initialize()
{
    // First listen: somebody who already stands at the camera may begin at once.
    _cameras->PhotoCameraCalls.SubscribeWithSkip(*this, [this](PhotoCameraEvent event, const std::string& cameraId) {
        if (cameraId == _context.OccupiedRegistrationPhotoCameraID)
            OnCameraCall(event);
    });
    const Tween turn =
        Tweens::LookAt(*_context.Transform, _context.OccupiedRegistrationPhotoCameraPos, TurnToCameraSeconds);
    // The turn acts on his transform, which outlives this state. Left running, it would go on
    // turning him while he walks to his bed.
    AddCleanUp([turn] { turn.Kill(); });
    // The value() call throws without a camera, so this state may only follow the walk that
    // recorded one.
    _prisoners->OnPrisonerReadyForRegistration.Notify(_context.OccupiedRegistrationPhotoCameraID.value());
}

void RegistrationState::OnCameraCall(PhotoCameraEvent event)
{
    // A blocked registration changes nothing: he goes on waiting, and a later photo call can still
    // end it.
    switch (event) {
    case PhotoCameraEvent::StartInteractWithActionPoint: return _context.TakingPhoto.Notify(true);
    case PhotoCameraEvent::StopInteractWithActionPoint: return _context.TakingPhoto.Notify(false);
    case PhotoCameraEvent::TakeRegistrationPhoto: return EndRegistration();
    case PhotoCameraEvent::RegistrationBlocked: return;
    }
}

void RegistrationState::EndRegistration()
{
    // A camera takes no photo unless a bed is free.
    const CellPlaceInfo bed = _places->AvailableCellPlacesInfos[0];
    // The context gets a copy, so his bed stays known even if listeners of the next notification
    // change the list of free ones.
    _context.OccupiedCellPlace = bed;
    _prisoners->OnPrisonerStartOccupiable.Notify(bed.Config->ID);

    // Before he is first written, so that a restart finds him at this bed.
    _context.RememberBed();
    _context.IsInPrison.Set(true);

    // The exchange empties the id before the listeners run, so they already find him without a
    // camera, and further calls of that camera no longer match him.
    _prisoners->OnPrisonerReleasedOccupiable.Notify(
        std::exchange(_context.OccupiedRegistrationPhotoCameraID, {}).value());
    // A stop call would not reach him now that the id is gone, so the pose is ended here.
    _context.TakingPhoto.Notify(false);
    _context.SetState(PrisonerStateType::MoveToCellPlace);
}

} // namespace Game
