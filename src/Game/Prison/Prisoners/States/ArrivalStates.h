#pragma once

#include "Game/Prison/Prisoners/States/QueueingState.h"

// From the bus stop to the photo that makes him an inmate.

namespace Game {

class PhotoCameraProperties;
enum class PhotoCameraEvent;

/// He queues, waits at the front for a free camera, and walks there.
class MoveToRegistrationState final : public QueueingState {
public:
    explicit MoveToRegistrationState(PrisonerContext& context);

private:
    Owned<Fsm::BaseState> CreateSubState(PrisonerStateType type, const PrisonerStateArgument& argument) override;
};

/// He stands in front of his camera. With its photo he takes the first free bed.
class RegistrationState final : public PrisonerState {
public:
    explicit RegistrationState(PrisonerContext& context) : PrisonerState(context) {}

    void Initialize() override;

private:
    void OnCameraCall(PhotoCameraEvent event);
    void EndRegistration();

    Inject<PhotoCameraProperties> _cameras;
    Inject<PlacesProperties> _places;
};

} // namespace Game
