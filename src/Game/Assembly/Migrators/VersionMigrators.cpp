#include "Game/Assembly/Migrators/VersionMigrators.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/Rounding.h"
#include "Engine/Records/Json.h"
#include "Game/Assembly/Migrators/OldKeys.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Saved/AdsSaveData.h"
#include "Game/Data/Saved/CostHistorySaveData.h"
#include "Game/Data/Saved/DisableInterstitialSaveData.h"
#include "Game/Data/Saved/ExpeditionWorkersBoxSaveData.h"
#include "Game/Data/Saved/FeaturesSaveData.h"
#include "Game/Data/Saved/GameModeSave.h"
#include "Game/Data/Saved/GroupWorkersAllSaveData.h"
#include "Game/Data/Saved/InventorySaveData.h"
#include "Game/Data/Saved/LegacySceneSaveState.h"
#include "Game/Data/Saved/OffersSaveData.h"
#include "Game/Data/Saved/PrisonersSaveData.h"
#include "Game/Data/Saved/SceneSaveState.h"
#include "Game/Data/Saved/TimerSaveData.h"
#include "Game/Data/Saved/TutorialState.h"
#include "Game/Data/Saved/UpgradesSaveState.h"
#include "Game/Data/Saved/WorkshopSlotsSaveData.h"
#include "Game/Data/Sections/LevelsContent.h"

#include <algorithm>

namespace Game {
namespace {

using OldKeys::Take;
using Timers = std::vector<TimerSaveData>;

template <class Value>
using ById = tsl::ordered_map<std::string, Value>;

/// The expedition's workers before 1.16.0, with their box.
struct LegacyCombinedSaveData {
    int WorkersLevel = 0;
    bool WasFirstTryUsed = false;
    float FirstTryTimeLeft = 0;
    ById<int> ItemsSavedInBox;
    ById<ById<int>> ItemsSavedByWorker;
};
BOOST_DESCRIBE_STRUCT(LegacyCombinedSaveData, (),
                      (WorkersLevel, WasFirstTryUsed, FirstTryTimeLeft, ItemsSavedInBox, ItemsSavedByWorker))

/// One entry of an old key's map. The key goes with all the others.
template <class Value>
Value TakeEntry(CustomPrefs& prefs, std::string_view key, const std::string& entry)
{
    return Take<ById<Value>>(prefs, key).value_or(ById<Value>())[entry];
}

// TimerSaveData leaves `LevelOnly` out, and 1.16.0 would then let all these timers run while the game is closed.
void WriteTimersWithoutModes(CustomPrefs& prefs, const Timers& timers)
{
    JsonValue::Array stored;
    for (const TimerSaveData& timer : timers) {
        stored.push_back(ToJsonValue(timer));
        if (timer.LevelOnly)
            stored.back().Set("LevelOnly", true);
    }
    prefs.SetObject(PrefsKeys::TIMERS, stored);
}

/// A craft's timer was named after its result. Now it is named after a slot, which holds the result.
void MoveCraftsIntoSlots(CustomPrefs& prefs)
{
    constexpr size_t MaxSlots = 4;
    auto timers = prefs.GetObject<Timers>(PrefsKeys::TIMERS);
    WorkshopSlotsSaveData workshop;
    auto& slots = workshop.SlotsWithRecipe;
    for (TimerSaveData& timer : timers) {
        if (slots.size() == MaxSlots || !timer.ID.starts_with("Craft") || timer.ID.starts_with("Craft_"))
            continue;
        const int index = static_cast<int>(slots.size());
        slots.push_back({.SlotIndex = index, .ResultResource = timer.ID});
        timer.ID = "Craft_" + std::to_string(index);
    }
    if (slots.empty())
        return;
    WriteTimersWithoutModes(prefs, timers);
    prefs.SetObject(PrefsKeys::WORKSHOP_SLOTS, workshop);
}

void TurnDestroyedIdsIntoBits(CustomPrefs& prefs, const LevelConfig& prison)
{
    std::unordered_map<std::string_view, int> bitOfId;
    int length = 0;
    for (const ZoneConfig& zone : prison.Zones) {
        for (const DestructibleObjectConfig* object : zone.GetDestructibleObjectConfigs()) {
            bitOfId[object->ID] = object->BitIndex;
            length = std::max(length, object->BitIndex + 1);
        }
    }

    const auto legacy = prefs.GetObject<LegacySceneSaveState>(PrefsKeys::LEVEL_SCENE);
    LevelSceneSaveState scene;
    scene.DestroyedObjectsMask = Bitmask(length);
    for (const DestructibleObjectDestroyData& destroyed : legacy.DestructibleObjectsSaveData)
        if (const auto bit = bitOfId.find(destroyed.ObjectID); bit != bitOfId.end())
            scene.DestroyedObjectsMask.Set(bit->second);
    prefs.SetObject(PrefsKeys::LEVEL_SCENE, scene);
}

/// Returns the seconds that were left of their demo.
float MoveExpeditionWorkers(CustomPrefs& prefs)
{
    if (prefs.HasKey(PrefsKeys::GROUP_WORKERS))
        return 0;
    const auto old = prefs.GetObjectOrNull<LegacyCombinedSaveData>(PrefsKeys::EXPEDITION_WORKERS);
    if (!old)
        return 0;

    GroupWorkersAllSaveData workers;
    workers.Groups["Expedition"] = {.WorkersLevel = old->WorkersLevel, .WasFirstTryUsed = old->WasFirstTryUsed};
    prefs.SetObject(PrefsKeys::GROUP_WORKERS, workers);
    prefs.SetObject(PrefsKeys::EXPEDITION_WORKERS_BOX,
                    ExpeditionWorkersBoxSaveData{old->ItemsSavedInBox, old->ItemsSavedByWorker});
    prefs.DeleteKey(PrefsKeys::EXPEDITION_WORKERS);
    return old->FirstTryTimeLeft;
}

} // namespace

void VersionMigrator_1_7_0::MigrateSavesToNextVersion(CustomPrefs& prefs)
{
    UpgradesSaveState upgrades;
    upgrades.Stages = TakeEntry<ById<int>>(prefs, "UpgradesSave", "Prison_1");
    for (const std::string& option : TakeEntry<std::vector<std::string>>(prefs, "OptionsSave", "Prison_1"))
        if (std::ranges::count(upgrades.Options, option) == 0)
            upgrades.Options.push_back(option);
    prefs.SetObject(PrefsKeys::UPGRADES, upgrades);

    const auto tutorials = TakeEntry<ById<LineState>>(prefs, "TutorialsState", "TutorialStates");
    if (tutorials.contains("Start"))
        prefs.SetObject(PrefsKeys::TUTORIALS_OLD, tutorials.at("Start"));
}

void VersionMigrator_1_8_0::MigrateSavesToNextVersion(CustomPrefs& prefs)
{
    prefs.DeleteAll();
    prefs.SetInt(OldKeys::ProgressWipe, 1);
}

void VersionMigrator_1_9_0::MigrateSavesToNextVersion(CustomPrefs& prefs)
{
    constexpr auto RemovedState = static_cast<PrisonerStateType>(18);
    const auto prisoners = prefs.GetObject<PrisonersSaveData>(PrefsKeys::PRISONERS);
    for (const auto& [id, prisoner] : prisoners.Prisoners)
        if (prisoner && prisoner->LastSavedState == RemovedState)
            prisoner->LastSavedState = PrisonerStateType::RestingInCell;
    prefs.SetObject(PrefsKeys::PRISONERS, prisoners);

    prefs.SetObject(PrefsKeys::DISABLE_INTERSTITIAL, DisableInterstitialSaveData{.TotalSecondsSinceFirstLaunch = 3600});
}

void VersionMigrator_1_11_0::MigrateSavesToNextVersion(CustomPrefs& prefs)
{
    InventorySaveData inventory;
    for (const auto& [id, amount] : prefs.GetObject<ById<int>>("RewardItemsSave"))
        inventory.Items[id] = {.Amount = amount, .TimeStampLastRestore = 1};
    prefs.SetObject(PrefsKeys::INVENTORY, inventory);

    for (const std::string building :
         {"1_StationStonecrasher_1", "1_StationBrickmaker_1", "WaterTower_1", "FirstAidStation_1", "Workshop_1",
          "EntranceGates", "RadioTower_1", "1_StationCorkForming_1", "1_StationTapeForming_1", "1_ToolUpgradePoint_1"})
        prefs.DeleteKey("Key_Upgrade_" + building);

    if (const std::optional<int> watched = OldKeys::TakeInt(prefs, "AdsInterstitialCounter"))
        prefs.SetObject(PrefsKeys::ADS, AdsSaveData{.InterstitialsWatched = *watched});
    prefs.DeleteKey(PrefsKeys::OFFER_ANALYTICS);
}

void VersionMigrator_1_13_0::MigrateSavesToNextVersion(CustomPrefs& prefs)
{
    if (const auto line = Take<LineState>(prefs, PrefsKeys::TUTORIALS_OLD); line && !line->SegmentStates.empty())
        prefs.SetObject(PrefsKeys::TUTORIALS, TutorialState{.LineStates = {{"Main", *line}}});
    MoveCraftsIntoSlots(prefs);
    TurnDestroyedIdsIntoBits(prefs, *_levels.Levels().at(0));
}

void VersionMigrator_1_15_0::MigrateSavesToNextVersion(CustomPrefs& prefs)
{
    const CostHistorySaveData history{.MaxCosts = prefs.GetObject<ById<float>>(PrefsKeys::MAX_COST)};
    if (history.MaxCosts.empty())
        return;
    prefs.SetObject(PrefsKeys::COST_HISTORY, history);
    prefs.DeleteKey(PrefsKeys::MAX_COST);
}

void VersionMigrator_1_16_0::MigrateSavesToNextVersion(CustomPrefs& prefs)
{
    const float demoSeconds = MoveExpeditionWorkers(prefs);
    if (const auto offers = Take<OffersSaveData>(prefs, PrefsKeys::OFFER_ANALYTICS))
        prefs.SetObject(PrefsKeys::OFFERS, *offers);

    auto timers = prefs.GetObject<Timers>(PrefsKeys::TIMERS);
    for (TimerSaveData& timer : timers)
        timer.Mode = std::exchange(timer.LevelOnly, false) ? TimerMode::GameplayLevel : TimerMode::Offline;

    // Like a demo that begins today, it does not run out while the game is closed.
    constexpr float ShortestDemo = 5;
    if (demoSeconds > ShortestDemo)
        timers.push_back({.ID = "group_workers_demo_Expedition",
                          .Duration = FloorToInt(demoSeconds),
                          .RemainingTime = FloorToInt(demoSeconds),
                          .StartTime = {.utc = Clock::UtcNow()},
                          .Mode = TimerMode::Gameplay});
    if (!timers.empty())
        prefs.SetObject(PrefsKeys::TIMERS, timers);
}

void VersionMigrator_1_18_0::MigrateSavesToNextVersion(CustomPrefs& prefs)
{
    auto features = prefs.GetObject<FeaturesSaveData>(PrefsKeys::FEATURES);
    const auto has = [&](FeatureType type) { return std::ranges::count(features.UnlockedFeatureTypes, type) > 0; };
    if (!has(FeatureType::FlamethrowerBooster) || has(FeatureType::Flamethrower))
        return;
    features.UnlockedFeatureTypes.push_back(FeatureType::Flamethrower);
    prefs.SetObject(PrefsKeys::FEATURES, features);
}

void VersionMigrator_Any::MigrateGameMode(CustomPrefs& prefs)
{
    prefs.SetObject(PrefsKeys::GAME_MODE, GameModeSave{.GameMode = GameMode::Level, .LevelId = "Prison_1"});
}

} // namespace Game
