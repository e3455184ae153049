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

/// The save records that several features share, each a `SaveRecord`. Read one by its accessor; change it by `Edit`, or
/// by a setter.
class GlobalSaveService {
public:
    explicit GlobalSaveService(CustomPrefs& customPrefs);
    ~GlobalSaveService();

    const Game::StackOfMoneySaveData& StackOfMoneySaveData() const;
    const Game::FogOfDestructibleSaveData& FogOfDestructibleSaveData() const;
    const Game::CellPlaceSaveData& CellPlaceSaveData() const;
    const Game::AccumulatorsSaveData& AccumulatorsSaveData() const;
    const Game::ShelvesSaveData& ShelvesSaveData() const;
    const Game::ToolSaveData& ToolSaveData() const;
    const Game::ProgressWipeSaveData& ProgressWipeSaveData() const;
    const Game::SafeSaveData& SafeSaveData() const;
    const Game::PrisonLevelData& PrisonLevelData() const;
    const Game::WorkshopSlotsSaveData& WorkshopSaveData() const;
    const Game::ProductionWorkersSaveData& ProductionWorkersSaveData() const;
    const Game::LinkClicksSaveData& LinkClicksSaveData() const;
    const Game::CostHistorySaveData& CostHistorySaveData() const;
    const Game::ExpeditionWorkersBoxSaveData& ExpeditionWorkersBoxSaveData() const;
    const Game::GroupWorkersAllSaveData& GroupWorkersAllSaveData() const;

    /// Any record above, by its type: `saves.Edit<ToolSaveData>().HammerBoost.TimeLeft = 0`. Don't keep the reference.
    template <class Record>
    Record& Edit();

    /// For an unknown id, these five getters give a new state and keep nothing.
    StackOfMoneyState GetMoneyStackState(const std::string& id) const;
    void SetMoneyStackState(const std::string& id, const StackOfMoneyState& state);
    FogOfDestructibleState GetFogState(const std::string& id) const;
    void SetFogState(const std::string& id, const FogOfDestructibleState& state);
    CellPlaceState GetCellPlaceState(const std::string& id) const;
    void SetCellPlaceState(const std::string& id, const CellPlaceState& state);
    AccumulatorState GetAccumulatorState(const std::string& id) const;
    void SetAccumulatorState(const std::string& id, const AccumulatorState& state);
    ShelfSaveState GetShelfState(const std::string& id) const;
    void SetShelfState(const std::string& id, const ShelfSaveState& state);

    /// These three getters add a missing entry, which is written with the next change. A worker's record is shared:
    /// after changing it, hand it to its setter.
    std::shared_ptr<ProductionWorkerInstanceSaveData> GetProductionWorkerData(const std::string& id);
    const ProductionWorkerTypeSaveData& GetProductionWorkerTypeData(const std::string& workerType);
    const GroupWorkersSaveData& GetGroupWorkersSaveData(const std::string& groupKey);
    void SetProductionWorkerData(const std::string& id, std::shared_ptr<ProductionWorkerInstanceSaveData> data);
    void SetProductionWorkerTypeData(const std::string& workerType, const ProductionWorkerTypeSaveData& data);

    void UpgradeHammerLevel(int level);
    void SetShouldShowProgressWipePopup(bool flag);
    void SetSafeCurrentAmount(int amount);
    void SetLastLevelRewarded(int level);
    /// Returns the new count.
    int IncrementLinkClickCount(LinkType linkType);

    /// Only for who has kept a reference from `Edit` beyond its frame.
    void SaveToolData();
    void SaveWorkshopSaveData();
    void SaveGroupWorkersSaveData();
    void SaveExpeditionWorkersBoxSaveData();

    /// The stored texts themselves: see `CustomPrefs`. A service keeps its own record in a `SaveRecord`.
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

    /// These four throw. A number belongs in a record, for only records reach the cloud.
    int GetInt(std::string_view, int) const { RefuseBareNumber(); }
    void SetInt(std::string_view, int) { RefuseBareNumber(); }
    float GetFloat(std::string_view, float) const { RefuseBareNumber(); }
    void SetFloat(std::string_view, float) { RefuseBareNumber(); }

private:
    struct Records;

    [[noreturn]] static void RefuseBareNumber();

    CustomPrefs& _customPrefs;
    std::unique_ptr<Records> _records;
};

} // namespace Game
