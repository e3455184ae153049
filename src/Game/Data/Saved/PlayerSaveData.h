#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

enum class PlayerSpawnPosition { Tutorial, Usual };
BOOST_DESCRIBE_ENUM(PlayerSpawnPosition, Tutorial, Usual)

struct PlayerSaveData {
    Game::PlayerSpawnPosition PlayerSpawnPosition = Game::PlayerSpawnPosition::Tutorial;
};
BOOST_DESCRIBE_STRUCT(PlayerSaveData, (), (PlayerSpawnPosition))

} // namespace Game
