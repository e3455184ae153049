#pragma once

#include "Game/Services/Saves/SaveRecord.h"
#include "Game/Services/Saves/SceneSaveService.h"

namespace Game {

/// What was destroyed in the prison, over the whole life of the game.
class LevelSceneSaveService final : public SceneSaveService {
public:
    static constexpr std::string_view SaveId = PrefsKeys::LEVEL_SCENE;

    LevelSceneSaveService(CustomPrefs& customPrefs, const LevelConfig& level)
        : SceneSaveService(level), _save(customPrefs, SaveId)
    {
    }

    const LevelSceneSaveState& SceneState() const override { return _save.Read(); }
    LevelSceneSaveState& EditSceneState() override { return _save.Edit(); }

private:
    SceneSaveState& FillInSceneState() override { return _save.FillIn(); }
    void ResetSave() override { _save.Edit() = LevelSceneSaveState(); }

    SaveRecord<LevelSceneSaveState> _save;
};

} // namespace Game
