#pragma once

#include "Game/Data/Map/AmbientConfig.h"
#include "Game/Data/Map/LevelEnvironmentConfig.h"

namespace Game {

// Only declared, or a change to any room's record would recompile all who know the level.
struct ZoneConfig;

/// A whole level, as the build derives it from the plan. See docs/world.md.
struct LevelConfig {
    std::string Id;
    std::vector<std::string> LoadLabels;
    std::vector<ZoneConfig> Zones;
    Game::LevelEnvironmentConfig LevelEnvironmentConfig;
    std::vector<AmbientConfig> Ambients;
    Vector3 PlayerStartPosition;
    Vector3 PlayerTutorialStartPosition;
    Vector3 PrisonerSpawnPosition;
    Vector3 PrisonerExitPosition;
    Quaternion PrisonerSpawnRotation;
    Vector3 ExitPosition;

    /// Reads a file of the content, such as "levels/Prison_1.json". Any thread may call it.
    static std::shared_ptr<const LevelConfig> Load(const std::string& path);
};
BOOST_DESCRIBE_STRUCT(LevelConfig, (),
                      (Id, LoadLabels, Zones, LevelEnvironmentConfig, Ambients, PlayerStartPosition,
                       PlayerTutorialStartPosition, PrisonerSpawnPosition, PrisonerExitPosition, PrisonerSpawnRotation,
                       ExitPosition))

} // namespace Game
