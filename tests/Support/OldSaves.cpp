/*
 * Holds sample saves in the layouts of several game versions and writes them into the preferences,
 * for tests that load old progress. The samples are JSON objects whose outer members stand for one
 * preference key each. OldSave gives the parsed tree, to compare with, and SaveOldVersion replaces
 * all preferences with it.
 */
#include "Support/OldSaves.h"

#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"

namespace Game {
namespace {

// Each sample holds 4711 dollars, under "RewardItemsSave" in the first two and "InventorySave_v2"
// in the later ones, so one expectation fits them all. The views point to string literals, which
// last as long as the program.
const std::map<std::string_view, std::string_view> Saves = {
    {"1.6.2", R"({
    "UpgradesSave": {"Prison_1": {"1_RegistrationPlace_1": 1, "1_1_Cell_1": 1}},
    "OptionsSave": {"Prison_1": ["1_1_Cell_1_Stage3_Option_1"]},
    "TutorialsState": {"TutorialStates": {"Start": {"SegmentStates": {"show_chapter_1": 2}}}},
    "RewardItemsSave": {"Dollar": 4711}})"},

    {"1.8.0", R"({
    "RewardItemsSave": {"Dollar": 4711, "Gem": 15},
    "UpgradesSave_v2": {"Stages": {"1_RegistrationPlace_1": 1},
        "Cost": {"1_1_Cell_1": {"Price": [{"id": "Dollar", "value": 10}]}},
        "StagesUnlockedByTutorial": [{"ID": "1_1_Cell_1", "StageIndex": 0}]},
    "TutorialsState_v2": {"SegmentStates": {"show_chapter_1": 2, "unlock_1_RegistrationPlace_1_1": 2}},
    "PrisonersSaveData_v2": {"Prisoners": {"Prisoner_1": {"LastSavedState": 18}, "Prisoner_2": {"LastSavedState": 19}}},
    "Key_Upgrade_WaterTower_1": 1,
    "Key_Upgrade_1_ToolUpgradePoint_1": 2,
    "AdsInterstitialCounter": 7,
    "DestructibleObjectSaveData": [{"ObjectID": "Gone"}],
    "StackOfMoney_Registration_Level1_Zone1_RegistrationRoom1_MoneyStack_1": {"0": 10.5, "1": 20.25, "2": 0.5},
    "BlackoutZoneA_Hidden": 0,
    "BlackoutZoneBOutdoor_Hidden": 1,
    "CleaningRequired_1_11_Cell_4_CellPlace_2": 1,
    "ItemsAccumulator_WaterTower_1_TimeAccum_1": 4,
    "ShelfProvidesCount_1_1_Shower_1_Shelf_1": 3,
    "ToolsSaveKey": 2,
    "ToolsBoosterSave": {"LastUseType": 2, "TimeLeft": 37.0, "WasFreeBoosterUsed": true},
    "ShouldShowProgressWipePopup": 0,
    "SafeCurrentAmount": 120})"},

    {"1.12.0", R"({
    "InventorySave_v2": {"Items": {"Dollar": {"Amount": 4711, "TimeStampLastRestore": 1}}},
    "UpgradesSave_v2": {"Stages": {"1_RegistrationPlace_1": 1}},
    "TutorialsState_v2": {"SegmentStates": {"show_chapter_1": 2, "unlock_1_RegistrationPlace_1_1": 2}},
    "Game_Timers": [
        {"ID": "CraftAnvil", "Duration": 9000, "RemainingTime": 8000, "StartTime": "2099-01-01T00:00:00+00:00"},
        {"ID": "demo_worker_SawmillWorker", "Duration": 600, "RemainingTime": 500, "LevelOnly": true}],
    "LevelScene": {"DestructibleObjectsSaveData": [{"ObjectID": "Gone"}]},
    "SavedMaxCost": {"Dollar": 900.0}})"},

    {"1.15.0", R"({
    "InventorySave_v2": {"Items": {"Dollar": {"Amount": 4711, "TimeStampLastRestore": 1}}},
    "UpgradesSave_v2": {"Stages": {"1_RegistrationPlace_1": 1}},
    "TutorialsState_v3": {"LineStates": {"Main": {"SegmentStates":
        {"show_chapter_1": 2, "unlock_1_RegistrationPlace_1_1": 2}}}},
    "GameModeSave": {"GameMode": "Expeditions", "LevelId": "Expedition_1"},
    "ExpeditionWorkers": {"WorkersLevel": 2, "WasFirstTryUsed": true, "FirstTryTimeLeft": 95.9,
        "ItemsSavedInBox": {"ResLog": 12}, "ItemsSavedByWorker": {"Worker_1": {"ResScrap": 3}}},
    "OfferServiceOffersShownCounter": {"OfferActivatedTimes": {"no_ads": 2}, "DisabledOffers": ["soft_offer"]},
    "GameSaveData": {"UnlockedFeatureTypes": [14]}})"},
};

} // namespace

JsonValue OldSave(std::string_view version)
{
    // An unknown version makes `at` throw.
    return FromJson<JsonValue>(Saves.at(version), version);
}

void SaveOldVersion(Preferences& preferences, std::string_view version)
{
    // Keys left from another save would mix two layouts, so all go first.
    preferences.DeleteAll();
    preferences.SetString("ApplicationVersion", std::string(version));
    // The tree needs a name here: the loop runs over a part of it, and a temporary could be gone
    // before the first round.
    const JsonValue save = OldSave(version);
    for (const auto& [key, value] : save.AsObject()) {
        // Whole numbers become integer preferences, as "ToolsSaveKey" with 2. Objects and lists
        // are stored as JSON text, and numbers inside them stay part of that text. An outer text
        // would keep its quotes, but no sample has one.
        if (value.IsInteger())
            preferences.SetInt(key, static_cast<int>(value.AsInteger()));
        else
            preferences.SetString(key, ToJson(value));
    }
}

} // namespace Game
