#include "Game/Prison/Expeditions/ExpeditionAnalyticsService.h"

#include "Engine/Records/Json.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Expeditions/ExpeditionGlobalSaveService.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

struct ExpeditionBaseInfo {
    /// Of the group; of the level.
    std::string name;
    std::string id;
};
BOOST_DESCRIBE_STRUCT(ExpeditionBaseInfo, (), (name, id))

struct ExpeditionStartInfo : ExpeditionBaseInfo {
    int energy = 0;
    int hammer = 0;
};
BOOST_DESCRIBE_STRUCT(ExpeditionStartInfo, (ExpeditionBaseInfo), (energy, hammer))

struct ExpeditionEndInfo : ExpeditionBaseInfo {
    int chests = 0;
    float resources = 0;
    int is_double = 0;
    /// These three count uses: of the booster, of the gas station, of the booster.
    int hammer = 0;
    int refuel = 0;
    int flamethrower = 0;
};
BOOST_DESCRIBE_STRUCT(ExpeditionEndInfo, (ExpeditionBaseInfo),
                      (chests, resources, is_double, hammer, refuel, flamethrower))

struct ExpeditionChestInfo : ExpeditionBaseInfo {
    std::string type;
};
BOOST_DESCRIBE_STRUCT(ExpeditionChestInfo, (ExpeditionBaseInfo), (type))

struct ExpeditionDoubleInfo : ExpeditionBaseInfo {
    std::string source;
};
BOOST_DESCRIBE_STRUCT(ExpeditionDoubleInfo, (ExpeditionBaseInfo), (source))

} // namespace

void ExpeditionAnalyticsService::TrackExpeditionStart()
{
    _context.SetLastExpedition(_group.Id, _expeditions.EnterCount());
    const ExpeditionStartInfo info{{_group.Id, _level.Id},
                                   _inventory.GetBalance(InventoryItems::EnergyGasoline),
                                   _saves.ToolSaveData().HammerLevel};
    Lumeno::trackEvent("expedition_start", _expeditions.EnterCount(), ToJson(info), _context.Json());
}

void ExpeditionAnalyticsService::TrackExpeditionEnd(bool isDouble, float resourcesPercentage)
{
    const ExpeditionEndInfo info{{_group.Id, _level.Id},
                                 _sceneSave.GetChestsCount(),
                                 resourcesPercentage,
                                 isDouble ? 1 : 0,
                                 _sceneSave.GetHammerBoosterCount(),
                                 _sceneSave.GetRefuelCount(),
                                 _sceneSave.GetFlamethrowerBoosterCount()};
    Lumeno::trackEvent("expedition_end", _expeditions.EnterCount(), _sceneSave.GetSecondsSpent(), ToJson(info),
                       _context.Json());
}

void ExpeditionAnalyticsService::TrackExpeditionChest(const std::string& chestId)
{
    const ExpeditionChestInfo info{{_group.Id, _level.Id}, chestId};
    Lumeno::trackEvent("expedition_chest", _expeditions.EnterCount(), ToJson(info), _context.Json());
}

void ExpeditionAnalyticsService::TrackExpeditionDouble(const std::string& source)
{
    const ExpeditionDoubleInfo info{{_group.Id, _level.Id}, source};
    Lumeno::trackEvent("expedition_double", _expeditions.EnterCount(), ToJson(info), _context.Json());
}

} // namespace Game
