#include "Game/Assembly/Migrators/VersionMigrators.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Rounding.h"
#include "Engine/Records/Json.h"
#include "Game/Assembly/Migrators/OldKeys.h"
#include "Game/Data/Saved/AccumulatorsSaveData.h"
#include "Game/Data/Saved/CellPlaceSaveData.h"
#include "Game/Data/Saved/FogOfDestructibleSaveData.h"
#include "Game/Data/Saved/LegacySceneSaveState.h"
#include "Game/Data/Saved/ProgressWipeSaveData.h"
#include "Game/Data/Saved/SafeSaveData.h"
#include "Game/Data/Saved/ShelvesSaveData.h"
#include "Game/Data/Saved/StackOfMoneySaveData.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Data/Saved/UpgradesSaveState.h"
#include "Game/Data/Sections/UpgradesV2Content.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>

namespace Game {
namespace {

using OldKeys::Take;
using OldKeys::TakeInt;

// The objects that the prison had then.

constexpr std::string_view MoneyStackIds[] = {
    "WaterTower_1_MoneyStack",
    "Refrigerator_1_MoneyStack_1",
    "1_StationSawmill_1_MoneyStack_1",
    "1_StationStonecrasher_1_MoneyStack_1",
    "1_StationBrickmaker_1_MoneyStack_1",
    "Pumpjack_1_MoneyStack",
    "1_StationCorkForming_1_MoneyStack_1",
    "1_StationTapeForming_1_MoneyStack_1",
    "Registration_Level1_Zone1_RegistrationRoom1_MoneyStack_1",
    "1_1_Shower_1_MoneyStack_1",
    "1_4_Gym_1_MoneyStackCanteen_1",
    "FirstAidStation_MoneyStack",
    "1_4_Gym_1_MoneyStackGym_1",
};

constexpr std::string_view FogIds[] = {
    "BlackoutZoneF",
    "BlackoutOffice",
    "BlackoutZoneC3Outdoor",
    "BlackoutZoneF6Outdoor",
    "BlackoutZoneBOutdoor_1",
    "BlackoutZoneJ",
    "BlackoutZoneE",
    "BlackoutZoneJOutdoor",
    "BlackoutZoneK",
    "BlackoutZoneD",
    "BlackoutZoneYardObstacle",
    "BlackoutZoneG",
    "BlackoutZoneE5Outdoor",
    "BlackoutZoneD4Outdoor_1",
    "BlackoutZoneD4Outdoor_2",
    "BlackoutZoneBOutdoor",
    "BlackoutZoneObstacle1",
    "BlackoutZoneYardObstacle3",
    "BlackoutZoneI",
    "BlackoutZoneObstacle2",
    "BlackoutZoneRegistration",
    "BlackoutZoneBProduction",
    "BlackoutZoneA",
    "BlackoutZoneYardObstacle4",
    "BlackoutZoneC",
    "BlackoutZoneF6Outdoor_1",
    "BlackoutZoneG7Outdoor_1",
    "BlackoutZoneD4Outdoor",
    "BlackoutZoneC3Outdoor_1",
    "BlackoutZoneH",
    "BlackoutZoneG7Outdoor",
    "BlackoutZoneB",
};

constexpr std::string_view AccumulatorIds[] = {
    "Refrigerator_1_ItemsAccum_1",          "1_StationSawmill_1_ItemsAccum_1", "1_StationCorkForming_1_ItemsAccum_1",
    "1_StationStonecrasher_1_ItemsAccum_1", "Pumpjack_1_TimeAccum_1",          "1_StationBrickmaker_1_ItemsAccum_1",
    "1_StationTapeForming_1_ItemsAccum_1",  "WaterTower_1_TimeAccum_1",
};

constexpr std::string_view ShelfIds[] = {
    "1_3_CanteenRoom_1_Shelf_1", "MedkitLaboratory_Shelf_1", "1_Laundry_1_Shelf_1",      "1_1_Shower_1_Shelf_1",
    "1_4_Gym_1_Shelf_1",         "1_Kitchen_1_Shelf_1",      "FirstAidStations_Shelf_1",
};

std::vector<std::string> CellPlaceIds()
{
    std::vector<std::string> ids;
    for (int room = 1; room <= 11; ++room)
        for (int cell = 1; cell <= (room == 1 ? 3 : 4); ++cell)
            for (int place = 1; place <= 2; ++place)
                ids.push_back(fmt::format("1_{}_Cell_{}_CellPlace_{}", room, cell, place));
    return ids;
}

/// Null for an object or a stage that the content does not have.
const Cost* FullPriceOrNull(const UpgradesV2Content& content, const UpgradeStage& stage)
{
    const auto building = content.Buildings.find(stage.ID);
    if (building == content.Buildings.end() || !building->second.Stages.contains(stage.StageIndex))
        return nullptr;
    return building->second.Stages.at(stage.StageIndex).UpgradePrice.get();
}

void TurnCostLeftIntoSpent(CustomPrefs& prefs)
{
    // The built-in prices: remote ones differ from day to day.
    constexpr std::string_view Section = "sections/UpgradesV2.json";
    const auto content = FromJson<UpgradesV2Content>(Content::Read(Section), Section, ReadSettings::Sections());

    auto state = prefs.GetObject<UpgradesSaveState>(PrefsKeys::UPGRADES);
    for (const auto& [id, left] : std::exchange(state.Cost, {})) {
        const UpgradeStage stage{id, state.Stages.contains(id) ? state.Stages.at(id) : 0};
        const Cost* price = FullPriceOrNull(content, stage);
        if (price && left && std::ranges::count(state.StagesUnlockedByTutorial, stage) > 0)
            state.Spent.try_emplace(id, std::make_shared<Cost>(*price - *left));
    }
    prefs.SetObject(PrefsKeys::UPGRADES, state);
}

void GatherMoneyStacks(CustomPrefs& prefs)
{
    StackOfMoneySaveData stacks;
    for (const std::string_view id : MoneyStackIds) {
        const auto bills = Take<std::map<int, float>>(prefs, fmt::format("StackOfMoney_{}", id));
        if (!bills)
            continue;
        double sum = 0;
        for (const auto& [place, amount] : *bills)
            sum += amount;
        stacks.StacksState[std::string(id)] = {.VisualItemsCount = static_cast<int>(bills->size()),
                                               .SavedMoneyAmount = RoundToInt(std::trunc(static_cast<float>(sum)))};
    }
    prefs.SetObject(PrefsKeys::STACK_OF_MONEY, stacks);
}

/// The integers of those objects that have one under their key, by id.
std::vector<std::pair<std::string, int>> TakeInts(CustomPrefs& prefs, std::string_view keyPattern, const auto& ids)
{
    std::vector<std::pair<std::string, int>> found;
    for (const std::string_view id : ids)
        if (const std::optional<int> value = TakeInt(prefs, fmt::format(fmt::runtime(keyPattern), id)))
            found.emplace_back(id, *value);
    return found;
}

void GatherIntegersOfObjects(CustomPrefs& prefs)
{
    FogOfDestructibleSaveData fogs;
    for (const auto& [id, value] : TakeInts(prefs, "{}_Hidden", FogIds))
        fogs.FogsState[id].IsHidden = value == 1;
    prefs.SetObject(PrefsKeys::DESTRUCTIBLE_FOG, fogs);

    CellPlaceSaveData places;
    for (const auto& [id, value] : TakeInts(prefs, "CleaningRequired_{}", CellPlaceIds()))
        places.CellPlacesState[id].CleaningRequired = value == 1;
    prefs.SetObject(PrefsKeys::CELL_PLACE, places);

    AccumulatorsSaveData accumulators;
    for (const auto& [id, value] : TakeInts(prefs, "ItemsAccumulator_{}", AccumulatorIds))
        accumulators.AccumulatorsState[id].StoredValue = value;
    prefs.SetObject(PrefsKeys::ACCUMULATORS, accumulators);

    ShelvesSaveData shelves;
    for (const auto& [id, value] : TakeInts(prefs, "ShelfProvidesCount_{}", ShelfIds))
        shelves.ShelvesState[id].StoredValue = value;
    prefs.SetObject(PrefsKeys::SHELVES, shelves);
}

} // namespace

void VersionMigrator_1_12_0::MigrateSavesToNextVersion(CustomPrefs& prefs)
{
    if (const auto destroyed = Take<std::vector<DestructibleObjectDestroyData>>(prefs, "DestructibleObjectSaveData"))
        prefs.SetObject(PrefsKeys::LEVEL_SCENE, LegacySceneSaveState{*destroyed});
    TurnCostLeftIntoSpent(prefs);
    GatherMoneyStacks(prefs);
    GatherIntegersOfObjects(prefs);

    ToolSaveData tools;
    tools.HammerLevel = TakeInt(prefs, "ToolsSaveKey").value_or(0);
    tools.HammerBoost = Take<ToolBoosterSaveData>(prefs, "ToolsBoosterSave").value_or(ToolBoosterSaveData());
    prefs.SetObject(PrefsKeys::TOOLS, tools);

    prefs.SetObject(PrefsKeys::PROGRESS_WIPE, ProgressWipeSaveData{TakeInt(prefs, OldKeys::ProgressWipe) == 1});
    prefs.SetObject(PrefsKeys::SAFE, SafeSaveData{TakeInt(prefs, "SafeCurrentAmount").value_or(0)});
}

} // namespace Game
