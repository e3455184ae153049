#pragma once

#include "Game/World/Levels/ConfigCache.h"

namespace Game {

class GameModeService;

/// Tells where a target is, whether or not it has been built yet. The way to a target on another level is the way out
/// of this one: the expedition car in the prison, the exit point in an expedition.
class ConfigSearchService {
public:
    ConfigSearchService(const LevelConfig& level, const GameModeService& gameMode);

    const Game::ConfigCache& ConfigCache() const { return _cache; }

    /// The id alone decides, whatever the type. These throw for an id that the level does not have.
    ConfigSearchResult GetConfig(const Target& target) const;
    ConfigSearchResult GetConfig(TargetType type, const std::string& entityId) const;

    Vector3 GetExitPosition() const { return GetExitResult().Position; }

private:
    bool IsInExpedition() const;
    ConfigSearchResult GetExitResult() const;

    const LevelConfig& _level;
    const GameModeService& _gameMode;
    Game::ConfigCache _cache;
};

} // namespace Game
