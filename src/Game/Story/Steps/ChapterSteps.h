#pragma once

#include "Game/Data/Sections/ShowNewChapterStep.h"

namespace Game {

void RegisterChapterSteps();

} // namespace Game
