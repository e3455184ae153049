#pragma once

#include "Game/Services/Saves/SaveRecord.h"
#include "Game/Services/Saves/SceneSaveService.h"

namespace Game {

/// What was destroyed in the expedition that is under way, and the counters of that run.
class ExpeditionSceneSaveService final : public SceneSaveService {
public:
    static constexpr std::string_view SaveId = PrefsKeys::EXPEDITION_SCENE;

    ExpeditionSceneSaveService(CustomPrefs& customPrefs, const LevelConfig& level);

    const ExpeditionSceneSaveState& SceneState() const override { return _save.Read(); }
    ExpeditionSceneSaveState& EditSceneState() override { return _save.Edit(); }

    bool GetRewardWasDoubled() const { return _save.Read().WasRewardDoubled; }
    void SetRewardWasDoubled(bool wasDoubled) { _save.Edit().WasRewardDoubled = wasDoubled; }

    const tsl::ordered_map<std::string, int>& GetRewards() const { return _save.Read().CollectedRewards; }
    /// Adds to what was collected under the key.
    void UpdateRewardValue(const std::string& key, int value) { Add(_save.Edit().CollectedRewards[key], value); }

    /// -1 until it is set.
    float GetGasAmount() const { return _save.Read().GasAmount; }
    void SetGasAmount(float gasAmount) { _save.Edit().GasAmount = gasAmount; }

    int GetChestsCount() const { return _save.Read().ChestsCount; }
    int64_t GetSecondsSpent() const { return _save.Read().SecondsSpent; }
    int GetHammerBoosterCount() const { return _save.Read().HammerBoosterCount; }
    int GetFlamethrowerBoosterCount() const { return _save.Read().FlamethrowerBoosterCount; }
    int GetRefuelCount() const { return _save.Read().RefuelCount; }

    void IncreaseChestsCount() { Add(_save.Edit().ChestsCount, 1); }
    void IncreaseSecondsSpent() { Add(_save.Edit().SecondsSpent, 1); }
    void IncreaseHammerBoosterCount() { Add(_save.Edit().HammerBoosterCount, 1); }
    void IncreaseFlamethrowerBoosterCount() { Add(_save.Edit().FlamethrowerBoosterCount, 1); }
    void IncreaseRefuelCount() { Add(_save.Edit().RefuelCount, 1); }

private:
    SceneSaveState& FillInSceneState() override { return _save.FillIn(); }
    void ResetSave() override { _save.Edit() = ExpeditionSceneSaveState(); }
    static void Add(int& counter, int amount);

    SaveRecord<ExpeditionSceneSaveState> _save;
};

} // namespace Game
