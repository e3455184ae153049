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
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {
namespace {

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
    SaveRecord<Game::StackOfMoneySaveData> stackOfMoney{prefs, PrefsKeys::STACK_OF_MONEY};
    SaveRecord<Game::FogOfDestructibleSaveData> fogOfDestructible{prefs, PrefsKeys::DESTRUCTIBLE_FOG};
    SaveRecord<Game::CellPlaceSaveData> cellPlace{prefs, PrefsKeys::CELL_PLACE};
    SaveRecord<Game::AccumulatorsSaveData> accumulators{prefs, PrefsKeys::ACCUMULATORS};
    SaveRecord<Game::ShelvesSaveData> shelves{prefs, PrefsKeys::SHELVES};
    SaveRecord<Game::ToolSaveData> tool{prefs, PrefsKeys::TOOLS};
    SaveRecord<Game::ProgressWipeSaveData> progressWipe{prefs, PrefsKeys::PROGRESS_WIPE};
    SaveRecord<Game::SafeSaveData> safe{prefs, PrefsKeys::SAFE};
    SaveRecord<Game::PrisonLevelData> prisonLevel{prefs, PrefsKeys::PRISON_LEVEL};
    SaveRecord<Game::WorkshopSlotsSaveData> workshopSlots{prefs, PrefsKeys::WORKSHOP_SLOTS};
    SaveRecord<Game::ProductionWorkersSaveData> productionWorkers{prefs, PrefsKeys::PRODUCTION_WORKERS};
    SaveRecord<Game::LinkClicksSaveData> linkClicks{prefs, PrefsKeys::LINK_CLICKS};
    SaveRecord<Game::CostHistorySaveData> costHistory{prefs, PrefsKeys::COST_HISTORY};
    SaveRecord<Game::ExpeditionWorkersBoxSaveData> expeditionWorkersBox{prefs, PrefsKeys::EXPEDITION_WORKERS_BOX};
    SaveRecord<Game::GroupWorkersAllSaveData> groupWorkersAll{prefs, PrefsKeys::GROUP_WORKERS};

    auto All()
    {
        return std::tie(stackOfMoney, fogOfDestructible, cellPlace, accumulators, shelves, tool, progressWipe, safe,
                        prisonLevel, workshopSlots, productionWorkers, linkClicks, costHistory, expeditionWorkersBox,
                        groupWorkersAll);
    }
};

GlobalSaveService::GlobalSaveService(CustomPrefs& customPrefs)
    : _customPrefs(customPrefs), _records(std::make_unique<Records>(customPrefs))
{
}

GlobalSaveService::~GlobalSaveService() = default;

template <class Record>
Record& GlobalSaveService::Edit()
{
    return std::get<SaveRecord<Record>&>(_records->All()).Edit();
}

template StackOfMoneySaveData& GlobalSaveService::Edit();
template FogOfDestructibleSaveData& GlobalSaveService::Edit();
template CellPlaceSaveData& GlobalSaveService::Edit();
template AccumulatorsSaveData& GlobalSaveService::Edit();
template ShelvesSaveData& GlobalSaveService::Edit();
template ToolSaveData& GlobalSaveService::Edit();
template ProgressWipeSaveData& GlobalSaveService::Edit();
template SafeSaveData& GlobalSaveService::Edit();
template PrisonLevelData& GlobalSaveService::Edit();
template WorkshopSlotsSaveData& GlobalSaveService::Edit();
template ProductionWorkersSaveData& GlobalSaveService::Edit();
template LinkClicksSaveData& GlobalSaveService::Edit();
template CostHistorySaveData& GlobalSaveService::Edit();
template ExpeditionWorkersBoxSaveData& GlobalSaveService::Edit();
template GroupWorkersAllSaveData& GlobalSaveService::Edit();

const StackOfMoneySaveData& GlobalSaveService::StackOfMoneySaveData() const
{
    return _records->stackOfMoney.Read();
}

const FogOfDestructibleSaveData& GlobalSaveService::FogOfDestructibleSaveData() const
{
    return _records->fogOfDestructible.Read();
}

const CellPlaceSaveData& GlobalSaveService::CellPlaceSaveData() const
{
    return _records->cellPlace.Read();
}

const AccumulatorsSaveData& GlobalSaveService::AccumulatorsSaveData() const
{
    return _records->accumulators.Read();
}

const ShelvesSaveData& GlobalSaveService::ShelvesSaveData() const
{
    return _records->shelves.Read();
}

const ToolSaveData& GlobalSaveService::ToolSaveData() const
{
    return _records->tool.Read();
}

const ProgressWipeSaveData& GlobalSaveService::ProgressWipeSaveData() const
{
    return _records->progressWipe.Read();
}

const SafeSaveData& GlobalSaveService::SafeSaveData() const
{
    return _records->safe.Read();
}

const PrisonLevelData& GlobalSaveService::PrisonLevelData() const
{
    return _records->prisonLevel.Read();
}

const WorkshopSlotsSaveData& GlobalSaveService::WorkshopSaveData() const
{
    return _records->workshopSlots.Read();
}

const ProductionWorkersSaveData& GlobalSaveService::ProductionWorkersSaveData() const
{
    return _records->productionWorkers.Read();
}

const LinkClicksSaveData& GlobalSaveService::LinkClicksSaveData() const
{
    return _records->linkClicks.Read();
}

const CostHistorySaveData& GlobalSaveService::CostHistorySaveData() const
{
    return _records->costHistory.Read();
}

const ExpeditionWorkersBoxSaveData& GlobalSaveService::ExpeditionWorkersBoxSaveData() const
{
    return _records->expeditionWorkersBox.Read();
}

const GroupWorkersAllSaveData& GlobalSaveService::GroupWorkersAllSaveData() const
{
    return _records->groupWorkersAll.Read();
}

StackOfMoneyState GlobalSaveService::GetMoneyStackState(const std::string& id) const
{
    return StateOrNew(StackOfMoneySaveData().StacksState, id);
}

void GlobalSaveService::SetMoneyStackState(const std::string& id, const StackOfMoneyState& state)
{
    _records->stackOfMoney.Edit().StacksState[id] = state;
}

FogOfDestructibleState GlobalSaveService::GetFogState(const std::string& id) const
{
    return StateOrNew(FogOfDestructibleSaveData().FogsState, id);
}

void GlobalSaveService::SetFogState(const std::string& id, const FogOfDestructibleState& state)
{
    _records->fogOfDestructible.Edit().FogsState[id] = state;
}

CellPlaceState GlobalSaveService::GetCellPlaceState(const std::string& id) const
{
    return StateOrNew(CellPlaceSaveData().CellPlacesState, id);
}

void GlobalSaveService::SetCellPlaceState(const std::string& id, const CellPlaceState& state)
{
    _records->cellPlace.Edit().CellPlacesState[id] = state;
}

AccumulatorState GlobalSaveService::GetAccumulatorState(const std::string& id) const
{
    return StateOrNew(AccumulatorsSaveData().AccumulatorsState, id);
}

void GlobalSaveService::SetAccumulatorState(const std::string& id, const AccumulatorState& state)
{
    _records->accumulators.Edit().AccumulatorsState[id] = state;
}

ShelfSaveState GlobalSaveService::GetShelfState(const std::string& id) const
{
    return StateOrNew(ShelvesSaveData().ShelvesState, id);
}

void GlobalSaveService::SetShelfState(const std::string& id, const ShelfSaveState& state)
{
    _records->shelves.Edit().ShelvesState[id] = state;
}

std::shared_ptr<ProductionWorkerInstanceSaveData> GlobalSaveService::GetProductionWorkerData(const std::string& id)
{
    auto& worker = _records->productionWorkers.FillIn().Workers[id];
    if (!worker)
        worker = std::make_shared<ProductionWorkerInstanceSaveData>();
    return worker;
}

const ProductionWorkerTypeSaveData& GlobalSaveService::GetProductionWorkerTypeData(const std::string& workerType)
{
    return _records->productionWorkers.FillIn().WorkerTypes[workerType];
}

const GroupWorkersSaveData& GlobalSaveService::GetGroupWorkersSaveData(const std::string& groupKey)
{
    return _records->groupWorkersAll.FillIn().Groups[groupKey];
}

void GlobalSaveService::SetProductionWorkerData(const std::string& id,
                                                std::shared_ptr<ProductionWorkerInstanceSaveData> data)
{
    _records->productionWorkers.Edit().Workers[id] = std::move(data);
}

void GlobalSaveService::SetProductionWorkerTypeData(const std::string& workerType,
                                                    const ProductionWorkerTypeSaveData& data)
{
    _records->productionWorkers.Edit().WorkerTypes[workerType] = data;
}

void GlobalSaveService::UpgradeHammerLevel(int level)
{
    _records->tool.Edit().HammerLevel = level;
}

void GlobalSaveService::SetShouldShowProgressWipePopup(bool flag)
{
    _records->progressWipe.Edit().ShouldShowProgressWipePopup = flag;
}

void GlobalSaveService::SetSafeCurrentAmount(int amount)
{
    _records->safe.Edit().Amount = amount;
}

void GlobalSaveService::SetLastLevelRewarded(int level)
{
    _records->prisonLevel.Edit().LastLevelRewarded = level;
}

int GlobalSaveService::IncrementLinkClickCount(LinkType linkType)
{
    int& clicks = _records->linkClicks.Edit().Clicks[linkType];
    clicks = SaturatingAdd(clicks, 1);
    return clicks;
}

void GlobalSaveService::SaveToolData()
{
    _records->tool.MarkEdited();
}

void GlobalSaveService::SaveWorkshopSaveData()
{
    _records->workshopSlots.MarkEdited();
}

void GlobalSaveService::SaveGroupWorkersSaveData()
{
    _records->groupWorkersAll.MarkEdited();
}

void GlobalSaveService::SaveExpeditionWorkersBoxSaveData()
{
    _records->expeditionWorkersBox.MarkEdited();
}

std::string GlobalSaveService::GetString(std::string_view key, std::string_view defaultValue) const
{
    return _customPrefs.GetString(key, defaultValue);
}

void GlobalSaveService::SetString(std::string_view key, std::string value)
{
    _customPrefs.SetString(key, std::move(value));
}

void GlobalSaveService::RefuseBareNumber()
{
    throw std::logic_error("Use Object");
}

} // namespace Game
