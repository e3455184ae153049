/*
 * Builds caches from small levels written as JSON and checks what ends up in the lists and in the
 * map. Each test supplies only the members of a single zone, and the fixture wraps them into a
 * level, loads it and keeps it alive. Covered are the positions of each kind, the gaps left by
 * missing records, the order of destructible objects, duplicate ids and a refused desk.
 */
#include "Game/World/Levels/ConfigCache.h"

#include "Engine/Core/EngineTest.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct ConfigCacheTest : EngineTest {
    // The doubled braces are literal ones for `fmt::format`. The zone always has the id "Zone", so
    // it appears in every map unless another record takes that id.
    ConfigCache CacheOfZone(std::string_view members)
    {
        WriteContent("levels/Test.json", fmt::format(R"({{"Zones": [{{"ID": "Zone", {}}}]}})", members));
        level = LevelConfig::Load("levels/Test.json");
        return ConfigCache(*level);
    }

    // The returned cache points into this level, so it is held here until the test is over. A
    // second call replaces it, and an earlier cache must not be used after that.
    std::shared_ptr<const LevelConfig> level;
};

TEST_F(ConfigCacheTest, EachKindHasItsOwnPositions)
{
    const ConfigCache cache = CacheOfZone(R"(
        "ZoneStages": [{"RegistrationRoom": [{"ID": "Room", "Position": 1, "CurrencyReceiverPlace": {"Position": 2},
            "RegistrationRoomStageConfig": [
                {"RegistrationPlaceConfigs": [{"ID": "Desk", "Position": 1, "CurrencyReceiverPlace": {"Position": 2},
                    "StageConfigs": [{}, {"PhotoCameras": [{"ActionPointConfig": {"Position": 3}}]}]}]},
                {"RegistrationPlaceConfigs": [{"ID": "LateDesk"}]}]}]}],
        "ProductionStations": [{"ID": "Saw", "Position": 1, "CurrencyReceiverPlace": {"Position": 2},
            "Accumulator": {"Position": 3}, "InteractionTooltipZone": {"Position": 4},
            "ProductionWorker": {"ID": "Sawyer", "Worker": "Sawyer", "SpawnPosition": 5}}],
        "WorkshopConfigs": [{"ID": "Workshop", "Position": 1, "KeyUpgradeInteractionTooltipZone": {"Position": 4}}],
        "Mines": [{"ID": "Mine", "Position": 1, "InteractionTooltipZone": {"Position": 4},
            "RescuableWorker": {"ID": "Miner", "StartPosition": 6}}])");

    // The columns are the object, the pay spot, the action point and the tooltip zone. The room
    // shows 0 for its pay spot although the level gives 2, and the desk finds its 3 in its second
    // stage. "LateDesk" is absent because it belongs to the room's second stage; comparing whole
    // maps would reveal it.
    const std::map<std::string, std::array<float, 4>> expected = {
        {"Zone", {0, 0, 0, 0}},   {"Room", {1, 0, 0, 0}},     {"Desk", {1, 2, 3, 0}}, {"Saw", {1, 2, 3, 4}},
        {"Sawyer", {5, 0, 0, 0}}, {"Workshop", {1, 0, 0, 4}}, {"Mine", {1, 0, 0, 4}}, {"Miner", {6, 0, 0, 0}}};
    std::map<std::string, std::array<float, 4>> found;
    for (const auto& [id, result] : cache.ResultById)
        for (int select = 0; select < 4; select++)
            found[id][select] = result.GetPosition(NavigationPositionSelect(select)).x;
    EXPECT_EQ(found, expected);
}

TEST_F(ConfigCacheTest, WhatIsMissingOrHasNoIdIsNotIndexed)
{
    const ConfigCache cache = CacheOfZone(R"(
        "OfficeRooms": [{"ID": "Office"}], "GasStations": [{"ID": "Gas"}], "Mines": [{}], "CaravanHubs": [{}],
        "ProductionStations": [{"ProductionWorker": {"ID": "Nobody"}}])");

    // The one entry is the zone itself. Office and gas station have ids but are not indexed,
    // "Nobody" names no worker, and the others have no id.
    EXPECT_EQ(cache.ResultById.size(), 1u);
    EXPECT_THAT(cache.GetIds(TargetType::OfficeRoom), ElementsAre("Office"));
    EXPECT_THAT(cache.Safes, ElementsAre(nullptr));
    EXPECT_THAT(cache.Shelves, ElementsAre(nullptr));
    // The station without a stack leaves a null in the list, which `GetIds` skips.
    EXPECT_THAT(cache.GetIds(TargetType::ItemStack), ElementsAre());
    EXPECT_TRUE(cache.ProductionWorkers.empty() && cache.RescuableWorkers.empty() && cache.CaravanCars.empty());
}

TEST_F(ConfigCacheTest, RubbleIsListedStageByStageAndThenRoomByRoom)
{
    // The ids give the expected order, while the level lists offices and cells ahead of the
    // stages. The order thus comes from the walk and not from the file.
    const ConfigCache cache = CacheOfZone(R"(
        "OfficeRooms": [{"Stages": [{"DestructibleObjectConfigs": [{"ID": "5"}]}]}],
        "Cells": [{"CellStages": [{"DestructibleObjectConfigs": [{"ID": "4"}]}]}],
        "ZoneStages": [
            {"RegistrationRoom": [{"RegistrationRoomStageConfig": [{"DestructibleObjectConfigs": [{"ID": "2"}]}]}],
             "DestructibleObjectConfigs": [{"ID": "1"}]},
            {"DestructibleObjectConfigs": [{"ID": "3"}]}])");

    EXPECT_THAT(cache.GetIds(TargetType::DestructibleObject), ElementsAre("1", "2", "3", "4", "5"));
}

TEST_F(ConfigCacheTest, OfTwoRecordsWithOneIdTheLaterWins)
{
    // The cell takes the id of the zone around it. Zones are indexed before cells, so the cell is
    // the later one.
    const ConfigCache cache = CacheOfZone(R"("Cells": [{"ID": "Zone"}])");

    EXPECT_EQ(log.Take("Duplicate config ID 'Zone': ZoneConfig vs CellConfig"), 1);
    EXPECT_EQ(cache.ResultById.at("Zone").ConfigOrNull<CellConfig>(), &level->Zones[0].Cells[0]);
    EXPECT_EQ(cache.ResultById.at("Zone").ConfigOrNull<ZoneConfig>(), nullptr);
}

TEST_F(ConfigCacheTest, ADeskWithoutACameraIsRefused)
{
    // The constructor throws, so the build is wrapped for `ErrorOf` to run it and return the
    // message.
    const auto build = [&] {
        CacheOfZone(R"("ZoneStages": [{"RegistrationRoom": [
            {"RegistrationRoomStageConfig": [{"RegistrationPlaceConfigs": [{"ID": "Desk"}]}]}]}])");
    };
    EXPECT_THAT(ErrorOf(build), HasSubstr("'Desk' has no photo camera"));
}

} // namespace
} // namespace Game
