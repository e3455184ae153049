#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/QuestStepConfig.h"
#include "Game/Keys/LevelIds.h"
#include "Game/Prison/Rooms/PhotoCameraEvent.h"

namespace Game {

/// The quest to register a prisoner.
struct PhotoCameraInteractionStep final : QuestStepConfig {
    std::string ManualId;
    float CameraFocusDuration = 0;
    /// Ends the step, at whichever camera.
    Game::PhotoCameraEvent PhotoCameraEvent = Game::PhotoCameraEvent::TakeRegistrationPhoto;

    std::string GetQuestId() const override { return "register_" + ManualId; }
    std::string GetLevel(const CurrentLevel&) const override { return LevelIds::PRISON_1; }
};
BOOST_DESCRIBE_STRUCT(PhotoCameraInteractionStep, (QuestStepConfig), (ManualId, CameraFocusDuration, PhotoCameraEvent))

/// Puts some money into the safe, for the quest to take it out.
struct SafeInteractionStep final : QuestStepConfig {
    float CameraFocusDuration = 0;

    std::string GetQuestId() const override { return "interact_safe"; }
    std::string GetLevel(const CurrentLevel&) const override { return LevelIds::PRISON_1; }
};
BOOST_DESCRIBE_STRUCT(SafeInteractionStep, (QuestStepConfig), (CameraFocusDuration))

/// The quest to put items on a shelf, or to take them.
struct InteractShelfStep final : QuestStepConfig {
    enum class InteractBehaviour { PutOnShelfFromSource, PutOnShelfFromPlayer, GetFromShelf };
    BOOST_DESCRIBE_NESTED_ENUM(InteractBehaviour, PutOnShelfFromSource, PutOnShelfFromPlayer, GetFromShelf)

    InteractBehaviour Behaviour = InteractBehaviour::PutOnShelfFromSource;
    /// The supply unit. `PutOnShelfFromPlayer` may do without; with one, empty hands are led back to it.
    Game::Target Source;
    /// The shelf.
    Game::Target Target;
    int Amount = 0;

    std::string GetQuestId() const override;
    std::string GetLevel(const CurrentLevel&) const override { return Target.Level; }
};
BOOST_DESCRIBE_STRUCT(InteractShelfStep, (QuestStepConfig), (Behaviour, Source, Target, Amount))

/// Shows a shelf and how much it holds.
struct ShowShelfStep final : TutorialStepConfig, IPrisonStep {
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(ShowShelfStep, (TutorialStepConfig), (Target))

void RegisterRoomSteps();

} // namespace Game
