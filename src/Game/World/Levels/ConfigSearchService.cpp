/*
 * Answers where a target is from a cache built once, at construction. A target on this level is
 * looked up by id, while one on another level gets the way out, which depends on the game mode.
 */
#include "Game/World/Levels/ConfigSearchService.h"

#include "Engine/Records/TypeOf.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Services/Modes/GameModeService.h"

#include <fmt/core.h>

namespace Game {

ConfigSearchService::ConfigSearchService(const LevelConfig& level, const GameModeService& gameMode)
    : _level(level), _gameMode(gameMode), _cache(level)
{
}

ConfigSearchResult ConfigSearchService::GetConfig(const Target& target) const
{
    // "Any_Expedition" stands for whichever expedition is running; in another mode it counts as
    // another level.
    const bool isHere = target.Level == _level.Id || (target.Level == "Any_Expedition" && IsInExpedition());
    return isHere ? GetConfig(target.TargetType, target.EntityId) : GetExitResult();
}

ConfigSearchResult ConfigSearchService::GetConfig(TargetType type, const std::string& entityId) const
{
    // Answered before the lookup, as the exit has no record in the map. Its other three positions
    // stay zero.
    if (type == TargetType::ExitPoint)
        return {.Id = entityId, .Position = _cache.ExitPoint};

    const auto found = _cache.ResultById.find(entityId);
    if (found == _cache.ResultById.end())
        throw std::invalid_argument(
            fmt::format("No config found for id '{}' (target type {})", entityId, EnumName(type)));
    return found->second;
}

bool ConfigSearchService::IsInExpedition() const
{
    return _gameMode.GameMode() == GameMode::Expeditions;
}

ConfigSearchResult ConfigSearchService::GetExitResult() const
{
    if (IsInExpedition())
        return ConfigSearchResult::CreateWrongLevelResult(std::nullopt, _level.ExitPosition);

    // Outside expeditions the level must have a car with this very id, or the lookup throws.
    const ConfigSearchResult car = GetConfig(TargetType::ExpeditionCar, "ExpeditionCar");
    return ConfigSearchResult::CreateWrongLevelResult(car.Id, car.Position);
}

} // namespace Game
