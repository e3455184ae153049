#pragma once

#include "Game/Modes/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Shows the current quest.
class QuestHudPresenter final : public ILevelStarter {};

} // namespace Game
