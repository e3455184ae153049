/*
 * Adds a factory to a saved prison by editing the saves directly, without a running game. It walks
 * the stations and workers of the level's config, extends the saved upgrades and workers, and
 * writes the stores anew.
 */
#include "Support/Factory.h"

#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Saved/AccumulatorsSaveData.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Saved/UpgradesSaveState.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/World/Levels/ConfigCache.h"

namespace Game {

namespace {

// A key that was never saved reads as an empty object, and so as a record with its defaults.
template <class Record>
Record Read(const Preferences& preferences, std::string_view key)
{
    return FromJson<Record>(preferences.GetString(key, "{}"), key);
}

} // namespace

void SaveFactory(Preferences& preferences, const FactorySave& factory)
{
    const auto level = LevelConfig::Load("levels/Prison_1.json");
    const ConfigCache records(*level);
    // These two are read and extended, so whatever replaces them whole, such as SaveFullPrison or
    // SaveNeedsInUse, has to run before.
    auto upgrades = Read<UpgradesSaveState>(preferences, PrefsKeys::UPGRADES);
    auto workers = Read<ProductionWorkersSaveData>(preferences, PrefsKeys::PRODUCTION_WORKERS);
    AccumulatorsSaveData stores;

    for (const ProductionStationConfig* station : records.ProductionStations) {
        // Stage 0 is the building site and 1 the built station.
        upgrades.Stages[station->ID] = std::ranges::count(factory.unbuilt, station->ID) > 0 ? 0 : 1;
        stores.AccumulatorsState[station->Accumulator.ID] = {factory.stored, factory.stored};
        if (station->RescuableWorker && factory.isEverybodyRescued)
            upgrades.WorkersUnlockedByTutorial.push_back(station->RescuableWorker->ID);
    }
    if (factory.hasWorkers) {
        for (const ProductionWorkerConfig* worker : records.ProductionWorkers) {
            workers.Workers[worker->ID] = std::make_shared<ProductionWorkerInstanceSaveData>(
                ProductionWorkerInstanceSaveData{.IsDemoUsed = true, .IsShownByTutorial = true});
            // Being bought is saved by type, so workers who share a type set the same entry.
            workers.WorkerTypes[worker->Worker].IsPurchased = true;
        }
    }

    preferences.SetString(PrefsKeys::UPGRADES, ToJson(upgrades));
    preferences.SetString(PrefsKeys::PRODUCTION_WORKERS, ToJson(workers));
    preferences.SetString(PrefsKeys::ACCUMULATORS, ToJson(stores));
}

} // namespace Game
