#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Set by a migration that could not keep the player's progress, until the player has been told.
struct ProgressWipeSaveData {
    bool ShouldShowProgressWipePopup = false;
};
BOOST_DESCRIBE_STRUCT(ProgressWipeSaveData, (), (ShouldShowProgressWipePopup))

} // namespace Game
