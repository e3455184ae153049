#pragma once

namespace Game {

/// Calls the function in which each feature registers the steps that teach it.
void RegisterTutorialStepKinds();

} // namespace Game
