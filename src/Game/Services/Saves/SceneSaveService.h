#pragma once

#include "Game/Base/ILevelStateFixer.h"
#include "Game/Data/Saved/SceneSaveState.h"
#include "Game/Services/Saves/DeferredSave.h"

namespace Game {

class CustomPrefs;
struct LevelConfig;

/// Remembers which objects of the mode's level are destroyed. Changes are written at the end of their frame.
class SceneSaveService : public BaseDisposable, public ILevelStateFixer {
public:
    int Priority() const final { return 10; }

    /// Loads the scene, and lengthens its mask if the level has grown.
    void FixState() final;

    /// These two throw for an index that the level does not have, and before `FixState`.
    void SetDestroyed(int bitIndex);
    bool IsDestroyed(int bitIndex) { return SceneState().DestroyedObjectsMask.IsSet(bitIndex); }

    virtual SceneSaveState& SceneState() = 0;
    /// For changes made through `SceneState`.
    void MarkDirty() { _save.MarkDirty(); }

    /// Starts over. These two write at once.
    void ClearSave();
    void Save() { _save.SaveNow(); }

protected:
    explicit SceneSaveService(const LevelConfig& level);

private:
    virtual void LoadSaves() = 0;
    virtual void ResetSave() = 0;
    virtual void WriteSave() = 0;

    void FitMask();

    size_t _requiredBitmaskLength;
    DeferredSave _save{*this, [this] { WriteSave(); }};
};

} // namespace Game
