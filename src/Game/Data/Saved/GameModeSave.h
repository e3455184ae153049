#pragma once

#include "Engine/Records/TypeOf.h"
#include "Game/Base/GameMode.h"

namespace Game {

/// Where the next start puts the player.
struct GameModeSave {
    Game::GameMode GameMode = Game::GameMode::Level;
    /// Of the expedition; empty for the prison.
    std::string LevelId;
};
BOOST_DESCRIBE_STRUCT(GameModeSave, (), (GameMode, LevelId))

} // namespace Game

template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::GameModeSave::GameMode> = {.byName = true};
