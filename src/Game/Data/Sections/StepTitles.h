#pragma once

#include <string>

namespace Game {

struct TutorialContent;

// What the quest cards call the steps of the main line, for whoever has to tell the player what he must do first. All
// are localisation keys, and empty if there is no such step, or if several are called so.

/// The step that a segment belongs to.
std::string GetTitleOfStep(const TutorialContent& tutorial, const std::string& segmentId);

/// The step right before the one that asks for that stage of an object. It opens the stage.
std::string GetTitleOfStepBefore(const TutorialContent& tutorial, const std::string& entityId, int stage);

} // namespace Game
