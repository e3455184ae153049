#include "Game/Services/Saves/GlobalSaveService.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Saved/AccumulatorsSaveData.h"
#include "Game/Data/Saved/CellPlaceSaveData.h"
#include "Game/Data/Saved/CostHistorySaveData.h"
#include "Game/Data/Saved/ExpeditionWorkersBoxSaveData.h"
#include "Game/Data/Saved/FogOfDestructibleSaveData.h"
#include "Game/Data/Saved/GroupWorkersAllSaveData.h"
#include "Game/Data/Saved/LinkClicksSaveData.h"
#include "Game/Data/Saved/PrisonLevelData.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Saved/ProgressWipeSaveData.h"
#include "Game/Data/Saved/SafeSaveData.h"
#include "Game/Data/Saved/ShelvesSaveData.h"
#include "Game/Data/Saved/StackOfMoneySaveData.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Data/Saved/WorkshopSlotsSaveData.h"

namespace Game {
namespace {

/// A record that is read once, when it is first needed.
template <class Record>
class Cached {
public:
    Cached(CustomPrefs& prefs, std::string_view key) : _prefs(prefs), _key(key) {}

    Record& Get()
    {
        if (!_record)
            _record = _prefs.GetObject<Record>(_key);
        return *_record;
    }

    void Save() { _prefs.SetObject(_key, Get()); }

private:
    CustomPrefs& _prefs;
    std::string_view _key;
    std::optional<Record> _record;
};

template <class State>
State StateOrNew(const tsl::ordered_map<std::string, State>& states, const std::string& id)
{
    const auto found = states.find(id);
    return found == states.end() ? State() : found->second;
}

} // namespace

struct GlobalSaveService::Records {
    explicit Records(CustomPrefs& customPrefs) : prefs(customPrefs) {}

    CustomPrefs& prefs;
    Cached<Game::StackOfMoneySaveData> stackOfMoney{prefs, PrefsKeys::STACK_OF_MONEY};
    Cached<Game::FogOfDestructibleSaveData> fogOfDestructible{prefs, PrefsKeys::DESTRUCTIBLE_FOG};
    Cached<Game::CellPlaceSaveData> cellPlace{prefs, PrefsKeys::CELL_PLACE};
    Cached<Game::AccumulatorsSaveData> accumulators{prefs, PrefsKeys::ACCUMULATORS};
    Cached<Game::ShelvesSaveData> shelves{prefs, PrefsKeys::SHELVES};
    Cached<Game::ToolSaveData> tool{prefs, PrefsKeys::TOOLS};
    Cached<Game::ProgressWipeSaveData> progressWipe{prefs, PrefsKeys::PROGRESS_WIPE};
    Cached<Game::SafeSaveData> safe{prefs, PrefsKeys::SAFE};
    Cached<Game::PrisonLevelData> prisonLevel{prefs, PrefsKeys::PRISON_LEVEL};
    Cached<Game::WorkshopSlotsSaveData> workshopSlots{prefs, PrefsKeys::WORKSHOP_SLOTS};
    Cached<Game::ProductionWorkersSaveData> productionWorkers{prefs, PrefsKeys::PRODUCTION_WORKERS};
    Cached<Game::LinkClicksSaveData> linkClicks{prefs, PrefsKeys::LINK_CLICKS};
    Cached<Game::CostHistorySaveData> costHistory{prefs, PrefsKeys::COST_HISTORY};
    Cached<Game::ExpeditionWorkersBoxSaveData> expeditionWorkersBox{prefs, PrefsKeys::EXPEDITION_WORKERS_BOX};
    Cached<Game::GroupWorkersAllSaveData> groupWorkersAll{prefs, PrefsKeys::GROUP_WORKERS};
};

GlobalSaveService::GlobalSaveService(CustomPrefs& customPrefs)
    : _customPrefs(customPrefs), _records(std::make_unique<Records>(customPrefs))
{
}

GlobalSaveService::~GlobalSaveService() = default;

StackOfMoneySaveData& GlobalSaveService::StackOfMoneySaveData()
{
    return _records->stackOfMoney.Get();
}

FogOfDestructibleSaveData& GlobalSaveService::FogOfDestructibleSaveData()
{
    return _records->fogOfDestructible.Get();
}

CellPlaceSaveData& GlobalSaveService::CellPlaceSaveData()
{
    return _records->cellPlace.Get();
}

AccumulatorsSaveData& GlobalSaveService::AccumulatorsSaveData()
{
    return _records->accumulators.Get();
}

ShelvesSaveData& GlobalSaveService::ShelvesSaveData()
{
    return _records->shelves.Get();
}

ToolSaveData& GlobalSaveService::ToolSaveData()
{
    return _records->tool.Get();
}

ProgressWipeSaveData& GlobalSaveService::ProgressWipeSaveData()
{
    return _records->progressWipe.Get();
}

SafeSaveData& GlobalSaveService::SafeSaveData()
{
    return _records->safe.Get();
}

PrisonLevelData& GlobalSaveService::PrisonLevelData()
{
    return _records->prisonLevel.Get();
}

WorkshopSlotsSaveData& GlobalSaveService::WorkshopSaveData()
{
    return _records->workshopSlots.Get();
}

ProductionWorkersSaveData& GlobalSaveService::ProductionWorkersSaveData()
{
    return _records->productionWorkers.Get();
}

LinkClicksSaveData& GlobalSaveService::LinkClicksSaveData()
{
    return _records->linkClicks.Get();
}

CostHistorySaveData& GlobalSaveService::CostHistorySaveData()
{
    return _records->costHistory.Get();
}

ExpeditionWorkersBoxSaveData& GlobalSaveService::ExpeditionWorkersBoxSaveData()
{
    return _records->expeditionWorkersBox.Get();
}

GroupWorkersAllSaveData& GlobalSaveService::GroupWorkersAllSaveData()
{
    return _records->groupWorkersAll.Get();
}

StackOfMoneyState GlobalSaveService::GetMoneyStackState(const std::string& id)
{
    return StateOrNew(StackOfMoneySaveData().StacksState, id);
}

void GlobalSaveService::SetMoneyStackState(const std::string& id, const StackOfMoneyState& state)
{
    StackOfMoneySaveData().StacksState[id] = state;
    _records->stackOfMoney.Save();
}

FogOfDestructibleState GlobalSaveService::GetFogState(const std::string& id)
{
    return StateOrNew(FogOfDestructibleSaveData().FogsState, id);
}

void GlobalSaveService::SetFogState(const std::string& id, const FogOfDestructibleState& state)
{
    FogOfDestructibleSaveData().FogsState[id] = state;
    _records->fogOfDestructible.Save();
}

CellPlaceState GlobalSaveService::GetCellPlaceState(const std::string& id)
{
    return StateOrNew(CellPlaceSaveData().CellPlacesState, id);
}

void GlobalSaveService::SetCellPlaceState(const std::string& id, const CellPlaceState& state)
{
    CellPlaceSaveData().CellPlacesState[id] = state;
    _records->cellPlace.Save();
}

AccumulatorState GlobalSaveService::GetAccumulatorState(const std::string& id)
{
    return StateOrNew(AccumulatorsSaveData().AccumulatorsState, id);
}

void GlobalSaveService::SetAccumulatorState(const std::string& id, const AccumulatorState& state)
{
    AccumulatorsSaveData().AccumulatorsState[id] = state;
    _records->accumulators.Save();
}

ShelfSaveState GlobalSaveService::GetShelfState(const std::string& id)
{
    return StateOrNew(ShelvesSaveData().ShelvesState, id);
}

void GlobalSaveService::SetShelfState(const std::string& id, const ShelfSaveState& state)
{
    ShelvesSaveData().ShelvesState[id] = state;
    _records->shelves.Save();
}

std::shared_ptr<ProductionWorkerInstanceSaveData> GlobalSaveService::GetProductionWorkerData(const std::string& id)
{
    auto& data = ProductionWorkersSaveData().Workers[id];
    if (!data)
        data = std::make_shared<ProductionWorkerInstanceSaveData>();
    return data;
}

ProductionWorkerTypeSaveData& GlobalSaveService::GetProductionWorkerTypeData(const std::string& workerType)
{
    return ProductionWorkersSaveData().WorkerTypes[workerType];
}

GroupWorkersSaveData& GlobalSaveService::GetGroupWorkersSaveData(const std::string& groupKey)
{
    return GroupWorkersAllSaveData().Groups[groupKey];
}

void GlobalSaveService::SetProductionWorkerData(const std::string& id,
                                                std::shared_ptr<ProductionWorkerInstanceSaveData> data)
{
    ProductionWorkersSaveData().Workers[id] = std::move(data);
    _records->productionWorkers.Save();
}

void GlobalSaveService::SetProductionWorkerTypeData(const std::string& workerType,
                                                    const ProductionWorkerTypeSaveData& data)
{
    GetProductionWorkerTypeData(workerType) = data;
    _records->productionWorkers.Save();
}

void GlobalSaveService::UpgradeHammerLevel(int level)
{
    ToolSaveData().HammerLevel = level;
    SaveToolData();
}

void GlobalSaveService::SetShouldShowProgressWipePopup(bool flag)
{
    ProgressWipeSaveData().ShouldShowProgressWipePopup = flag;
    _records->progressWipe.Save();
}

void GlobalSaveService::SetSafeCurrentAmount(int amount)
{
    SafeSaveData().Amount = amount;
    _records->safe.Save();
}

void GlobalSaveService::SetLastLevelRewarded(int level)
{
    PrisonLevelData().LastLevelRewarded = level;
    _records->prisonLevel.Save();
}

int GlobalSaveService::IncrementLinkClickCount(LinkType linkType)
{
    int& clicks = LinkClicksSaveData().Clicks[linkType];
    clicks = SaturatingAdd(clicks, 1);
    _records->linkClicks.Save();
    return clicks;
}

void GlobalSaveService::SaveToolData()
{
    _records->tool.Save();
}

void GlobalSaveService::SaveWorkshopSaveData()
{
    _records->workshopSlots.Save();
}

void GlobalSaveService::SaveGroupWorkersSaveData()
{
    _records->groupWorkersAll.Save();
}

void GlobalSaveService::SaveExpeditionWorkersBoxSaveData()
{
    _records->expeditionWorkersBox.Save();
}

std::string GlobalSaveService::GetString(std::string_view key, std::string_view defaultValue) const
{
    return _customPrefs.GetString(key, defaultValue);
}

void GlobalSaveService::SetString(std::string_view key, std::string value)
{
    _customPrefs.SetString(key, std::move(value));
}

} // namespace Game
