#pragma once

#include "Game/Services/Saves/CustomPrefs.h"

#include <memory>

namespace Game {

// Only declared, so that a change to one record does not recompile all who save.
enum class LinkType;
struct AccumulatorState;
struct AccumulatorsSaveData;
struct CellPlaceSaveData;
struct CellPlaceState;
struct CostHistorySaveData;
struct ExpeditionWorkersBoxSaveData;
struct FogOfDestructibleSaveData;
struct FogOfDestructibleState;
struct GroupWorkersAllSaveData;
struct GroupWorkersSaveData;
struct LinkClicksSaveData;
struct PrisonLevelData;
struct ProductionWorkerInstanceSaveData;
struct ProductionWorkerTypeSaveData;
struct ProductionWorkersSaveData;
struct ProgressWipeSaveData;
struct SafeSaveData;
struct ShelfSaveState;
struct ShelvesSaveData;
struct StackOfMoneySaveData;
struct StackOfMoneyState;
struct ToolSaveData;
struct WorkshopSlotsSaveData;

/// The save records that several features share. Each is read at its first use and then stays in memory: a change
/// made there is stored with the next write of the record. Every setter writes its record whole.
class GlobalSaveService {
public:
    explicit GlobalSaveService(CustomPrefs& customPrefs);
    ~GlobalSaveService();

    Game::StackOfMoneySaveData& StackOfMoneySaveData();
    Game::FogOfDestructibleSaveData& FogOfDestructibleSaveData();
    Game::CellPlaceSaveData& CellPlaceSaveData();
    Game::AccumulatorsSaveData& AccumulatorsSaveData();
    Game::ShelvesSaveData& ShelvesSaveData();
    Game::ToolSaveData& ToolSaveData();
    Game::ProgressWipeSaveData& ProgressWipeSaveData();
    Game::SafeSaveData& SafeSaveData();
    Game::PrisonLevelData& PrisonLevelData();
    Game::WorkshopSlotsSaveData& WorkshopSaveData();
    Game::ProductionWorkersSaveData& ProductionWorkersSaveData();
    Game::LinkClicksSaveData& LinkClicksSaveData();
    Game::CostHistorySaveData& CostHistorySaveData();
    Game::ExpeditionWorkersBoxSaveData& ExpeditionWorkersBoxSaveData();
    Game::GroupWorkersAllSaveData& GroupWorkersAllSaveData();

    /// For an unknown id, these five getters give a new state and keep nothing.
    StackOfMoneyState GetMoneyStackState(const std::string& id);
    void SetMoneyStackState(const std::string& id, const StackOfMoneyState& state);
    FogOfDestructibleState GetFogState(const std::string& id);
    void SetFogState(const std::string& id, const FogOfDestructibleState& state);
    CellPlaceState GetCellPlaceState(const std::string& id);
    void SetCellPlaceState(const std::string& id, const CellPlaceState& state);
    AccumulatorState GetAccumulatorState(const std::string& id);
    void SetAccumulatorState(const std::string& id, const AccumulatorState& state);
    ShelfSaveState GetShelfState(const std::string& id);
    void SetShelfState(const std::string& id, const ShelfSaveState& state);

    /// These three getters add a missing entry, in memory, and give the entry itself.
    std::shared_ptr<ProductionWorkerInstanceSaveData> GetProductionWorkerData(const std::string& id);
    ProductionWorkerTypeSaveData& GetProductionWorkerTypeData(const std::string& workerType);
    GroupWorkersSaveData& GetGroupWorkersSaveData(const std::string& groupKey);
    void SetProductionWorkerData(const std::string& id, std::shared_ptr<ProductionWorkerInstanceSaveData> data);
    void SetProductionWorkerTypeData(const std::string& workerType, const ProductionWorkerTypeSaveData& data);

    void UpgradeHammerLevel(int level);
    void SetShouldShowProgressWipePopup(bool flag);
    void SetSafeCurrentAmount(int amount);
    void SetLastLevelRewarded(int level);
    /// Returns the new count.
    int IncrementLinkClickCount(LinkType linkType);

    void SaveToolData();
    void SaveWorkshopSaveData();
    void SaveGroupWorkersSaveData();
    void SaveExpeditionWorkersBoxSaveData();

    /// For records that their services keep themselves. See `CustomPrefs`.
    template <class T>
    T GetObject(std::string_view key)
    {
        return _customPrefs.GetObject<T>(key);
    }

    template <class T>
    std::optional<T> GetObjectOrNull(std::string_view key)
    {
        return _customPrefs.GetObjectOrNull<T>(key);
    }

    template <class T>
    void SetObject(std::string_view key, const T& value)
    {
        _customPrefs.SetObject(key, value);
    }

    std::string GetString(std::string_view key, std::string_view defaultValue = "") const;
    void SetString(std::string_view key, std::string value);

private:
    struct Records;

    CustomPrefs& _customPrefs;
    std::unique_ptr<Records> _records;
};

} // namespace Game
