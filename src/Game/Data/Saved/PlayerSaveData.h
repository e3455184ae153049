#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <optional>

namespace Game {

enum class PlayerSpawnPosition { Tutorial, Usual };
BOOST_DESCRIBE_ENUM(PlayerSpawnPosition, Tutorial, Usual)

struct PlayerSaveData {
    /// Empty in a new game.
    std::optional<Game::PlayerSpawnPosition> PlayerSpawnPosition;
};
BOOST_DESCRIBE_STRUCT(PlayerSaveData, (), (PlayerSpawnPosition))

} // namespace Game
