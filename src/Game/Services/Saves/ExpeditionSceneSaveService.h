#pragma once

#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Saves/SceneSaveService.h"

namespace Game {

/// What was destroyed in the expedition that is under way, and the counters of that run.
class ExpeditionSceneSaveService final : public SceneSaveService {
public:
    static constexpr std::string_view SaveId = PrefsKeys::EXPEDITION_SCENE;

    ExpeditionSceneSaveService(CustomPrefs& customPrefs, const LevelConfig& level);

    ExpeditionSceneSaveState& SceneState() override { return _state; }

    bool GetRewardWasDoubled() const { return _state.WasRewardDoubled; }
    void SetRewardWasDoubled(bool wasDoubled);

    const tsl::ordered_map<std::string, int>& GetRewards() const { return _state.CollectedRewards; }
    /// Adds to what was collected under the key.
    void UpdateRewardValue(const std::string& key, int value) { Add(_state.CollectedRewards[key], value); }

    /// -1 until it is set.
    float GetGasAmount() const { return _state.GasAmount; }
    void SetGasAmount(float gasAmount);

    int GetChestsCount() const { return _state.ChestsCount; }
    int64_t GetSecondsSpent() const { return _state.SecondsSpent; }
    int GetHammerBoosterCount() const { return _state.HammerBoosterCount; }
    int GetFlamethrowerBoosterCount() const { return _state.FlamethrowerBoosterCount; }
    int GetRefuelCount() const { return _state.RefuelCount; }

    void IncreaseChestsCount() { Add(_state.ChestsCount, 1); }
    void IncreaseSecondsSpent() { Add(_state.SecondsSpent, 1); }
    void IncreaseHammerBoosterCount() { Add(_state.HammerBoosterCount, 1); }
    void IncreaseFlamethrowerBoosterCount() { Add(_state.FlamethrowerBoosterCount, 1); }
    void IncreaseRefuelCount() { Add(_state.RefuelCount, 1); }

private:
    void LoadSaves() override;
    void ResetSave() override;
    void WriteSave() override;

    void Add(int& counter, int amount);

    CustomPrefs& _customPrefs;
    ExpeditionSceneSaveState _state;
};

} // namespace Game
