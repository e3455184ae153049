/*
 * Writes the saves of a finished prison straight into the preferences, so that a test can start
 * there without playing. The records of the level's config supply the ids and the number of
 * stages, from which the helpers build upgrades, fog and inmates. SaveFullPrison replaces those
 * saves and clears the rubble; SaveNeedsInUse then changes the upgrades it left, and so has to
 * come second. FixPrisonLevel works on the container instead of the saves.
 */
#include "Support/FullPrison.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Assembly/StartGame.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Saved/FeaturesSaveData.h"
#include "Game/Data/Saved/FogOfDestructibleSaveData.h"
#include "Game/Data/Saved/PrisonersSaveData.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Saved/SceneSaveState.h"
#include "Game/Data/Saved/UpgradesSaveState.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/World/LevelUp/IPrisonLevel.h"
#include "Game/World/Levels/ConfigCache.h"

namespace Game {

namespace {

// Gives the same level whatever the prison has earned, so a test doesn't depend on how the level
// is worked out.
class FixedPrisonLevel final : public IPrisonLevel {
public:
    explicit FixedPrisonLevel(int level) : _level(level) {}
    int Level() const override { return _level; }

private:
    int _level;
};

UpgradesSaveState AllBought(const ConfigCache& records)
{
    UpgradesSaveState save;
    // Stages are saved as zero-based indices: a record with four stages is saved as 3. `stages`
    // points to the member that holds them, as each kind of record names it differently. The list
    // must not be empty, or -1 would be saved.
    const auto finish = [&](const auto& list, auto stages) {
        for (const auto* record : list)
            save.Stages[record->ID] = static_cast<int>((record->*stages).size()) - 1;
    };
    finish(records.Zones, &ZoneConfig::ZoneStages);
    finish(records.Cells, &CellConfig::CellStages);
    finish(records.CleanerStations, &CleanerStationConfig::StagesConfigs);
    finish(records.RegistrationPlaces, &RegistrationPlaceConfig::StageConfigs);
    finish(records.ProductionRooms, &ProductionRoomConfig::ProductionRoomStageConfigs);
    finish(records.Gates, &GatesConfig::Stages);
    finish(records.BusStops, &BusStopConfig::Stages);
    finish(records.NeedsRooms, &NeedsRoomConfig::NeedsRoomStageConfigs);
    finish(records.SupplyUnits, &SupplyUnitConfig::Stages);
    finish(records.Workshops, &WorkshopConfig::Stages);
    finish(records.RadioTowers, &RadioTowerConfig::Stages);
    // These have their stages in their templates.
    for (const MineConfig* mine : records.Mines)
        save.Stages[mine->ID] = 1;
    for (const CaravanHubConfig* hub : records.CaravanHubs)
        save.Stages[hub->ID] = 1;
    for (const CaravanCarConfig* car : records.CaravanCars)
        save.Stages[car->ID] = 3;

    // One option for each stage that offers a choice, and of those the last. A cell with options
    // in two of its three stages adds two ids.
    for (const CellConfig* cell : records.Cells)
        for (const CellStageConfig& stage : cell->CellStages)
            if (!stage.OptionConfigs.empty())
                save.Options.push_back(stage.OptionConfigs.back().ID);
    return save;
}

FogOfDestructibleSaveData NoFog(const ConfigCache& records)
{
    FogOfDestructibleSaveData save;
    for (const FogOfDestructibleConfig* fog : records.FogsOfDestructible)
        save.FogsState[fog->ID].IsHidden = true;
    return save;
}

std::shared_ptr<PrisonerSaveData> InmateOf(const CellConfig& cell, const CellPlaceConfig& bed, int number)
{
    auto save = std::make_shared<PrisonerSaveData>();
    save->TotalRestingTime = 130;
    // Staggers the inmates: the first has 31 s left to rest, the second 32 s, so they don't all
    // get up at once.
    save->RestingTimeLeft = static_cast<float>(30 + number);
    save->Satisfaction = 80;
    save->PrisonLevelWhenArrived = FullPrisonLevel;
    save->PrisonerType = PrisonerType::Default;
    save->XPosition = bed.PrisonerInteractionPosition.x;
    save->ZPosition = bed.PrisonerInteractionPosition.z;
    save->CellID = cell.ID;
    save->LastSavedStateTarget = bed.ID;
    // Together with the bed as target and its position above, this has him on his way to a place
    // where he already stands.
    save->LastSavedState = PrisonerStateType::MoveToCellPlace;
    return save;
}

// Fills beds in the order of cells, stages and places, with one number each. More inmates than
// beds leaves the surplus out, and a count of 0 also turns off the arrival of new ones.
PrisonersSaveData Inmates(const ConfigCache& records, int count)
{
    PrisonersSaveData save;
    save.AutoSpawnEnabled = count > 0;
    int number = 0;
    for (const CellConfig* cell : records.Cells)
        for (const CellStageConfig& stage : cell->CellStages)
            for (const CellPlaceConfig& bed : stage.CellPlaces)
                if (++number <= count)
                    save.Prisoners["Prisoner_" + std::to_string(number)] = InmateOf(*cell, bed, number);
    return save;
}

} // namespace

void SaveFullPrison(Preferences& preferences, int inmates)
{
    RegisterGameTypes();
    const auto level = LevelConfig::Load("levels/Prison_1.json");
    const ConfigCache records(*level);
    preferences.SetString(PrefsKeys::UPGRADES, ToJson(AllBought(records)));
    preferences.SetString(PrefsKeys::DESTRUCTIBLE_FOG, ToJson(NoFog(records)));
    preferences.SetString(PrefsKeys::PRISONERS, ToJson(Inmates(records, inmates)));
    SaveRubbleCleared(preferences);
}

// Needs the upgrades that SaveFullPrison has written, as they are read here without a fallback.
void SaveNeedsInUse(Preferences& preferences, int roomStage)
{
    const auto level = LevelConfig::Load("levels/Prison_1.json");
    const ConfigCache records(*level);

    auto upgrades = FromJson<UpgradesSaveState>(preferences.GetString(PrefsKeys::UPGRADES), "the saved upgrades");
    for (const NeedsRoomConfig* room : records.NeedsRooms)
        upgrades.Stages[room->ID] = std::min(upgrades.Stages[room->ID], roomStage);
    // AllBought leaves out the safes, so the first one gets its stage here.
    upgrades.Stages[records.Safes.at(0)->ID] = 5;
    upgrades.WorkersUnlockedByTutorial.emplace_back("Nurse_1");
    preferences.SetString(PrefsKeys::UPGRADES, ToJson(upgrades));

    // Starts from an empty record and replaces the saved workers, so SaveFactory, which extends
    // them, has to come later.
    ProductionWorkersSaveData workers;
    for (const char* id : {"ShowerRoomWorker", "CanteenWorker", "GymWorker", "FirstAidStationWorker"})
        (workers.Workers[id] = std::make_shared<ProductionWorkerInstanceSaveData>())->IsShownByTutorial = true;
    preferences.SetString(PrefsKeys::PRODUCTION_WORKERS, ToJson(workers));

    // Replaces the saved features: exactly these three are on afterwards.
    const FeaturesSaveData features{
        {FeatureType::SendPrisonerToNeeds, FeatureType::SendPrisonerToFirstAidStation, FeatureType::Safe}};
    preferences.SetString(PrefsKeys::FEATURES, ToJson(features));
}

void SaveRubbleCleared(Preferences& preferences)
{
    RegisterGameTypes();
    const auto level = LevelConfig::Load("levels/Prison_1.json");
    LevelSceneSaveState save;
    // One bit for each destructible object of the level, all set. The size has to come from the
    // config, so that no object is left standing when the level changes.
    save.DestroyedObjectsMask = Bitmask(std::vector<bool>(ConfigCache(*level).DestructibleObjects.size(), true));
    preferences.SetString(PrefsKeys::LEVEL_SCENE, ToJson(save));
}

void FixPrisonLevel(ContainerBuilder& builder, int level)
{
    // Registered under the interface, for that is the type by which the level is asked for.
    builder.Instance<IPrisonLevel>(std::make_shared<FixedPrisonLevel>(level));
}

} // namespace Game
