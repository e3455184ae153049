/*
 * Registers the tutorial's steps about rooms and builds the quest id of the shelf step.
 */
#include "Game/Rooms/RoomSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

std::string InteractShelfStep::GetQuestId() const
{
    // A behaviour named `X` and the target `7` give `supply_X_7`. Steps with the same behaviour
    // and target share an id, and renaming a behaviour's enum value changes it.
    return "supply_" + EnumName(Behaviour) + "_" + Target.EntityId;
}

void RegisterRoomSteps()
{
    RegisterStep<PhotoCameraInteractionStep>();
    RegisterStep<SafeInteractionStep>();
    RegisterStep<InteractShelfStep>();
    RegisterStep<ShowShelfStep>();
}

} // namespace Game
