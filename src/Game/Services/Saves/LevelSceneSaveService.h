#pragma once

#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/Services/Saves/SceneSaveService.h"

namespace Game {

/// What was destroyed in the prison, over the whole life of the game.
class LevelSceneSaveService final : public SceneSaveService {
public:
    static constexpr std::string_view SaveId = PrefsKeys::LEVEL_SCENE;

    LevelSceneSaveService(CustomPrefs& customPrefs, const LevelConfig& level)
        : SceneSaveService(level), _customPrefs(customPrefs)
    {
    }

    LevelSceneSaveState& SceneState() override { return _state; }

private:
    void LoadSaves() override { _state = _customPrefs.GetObject<LevelSceneSaveState>(SaveId); }
    void ResetSave() override { _state = LevelSceneSaveState(); }
    void WriteSave() override { _customPrefs.SetObject(SaveId, _state); }

    CustomPrefs& _customPrefs;
    LevelSceneSaveState _state;
};

} // namespace Game
