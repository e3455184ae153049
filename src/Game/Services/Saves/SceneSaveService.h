#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/ILevelStateFixer.h"
#include "Game/Base/Prelude.h"
#include "Game/Data/Saved/SceneSaveState.h"

namespace Game {

struct LevelConfig;

/// Remembers which objects of the mode's level are destroyed.
class SceneSaveService : public BaseDisposable, public ILevelStateFixer {
public:
    int Priority() const final { return 10; }

    /// Lengthens the mask if the level has grown. That is written with the next change.
    void FixState() final;

    /// These two throw for an index that the level does not have, and before `FixState`.
    void SetDestroyed(int bitIndex);
    bool IsDestroyed(int bitIndex) const { return SceneState().DestroyedObjectsMask.IsSet(bitIndex); }

    virtual const SceneSaveState& SceneState() const = 0;
    /// Don't keep the reference.
    virtual SceneSaveState& EditSceneState() = 0;

    /// Starts over.
    void ClearSave();
    /// Writes the scene with this frame, changed or not.
    void Save() { EditSceneState(); }

protected:
    explicit SceneSaveService(const LevelConfig& level);

private:
    virtual SceneSaveState& FillInSceneState() = 0;
    virtual void ResetSave() = 0;

    void FitMask();

    size_t _requiredBitmaskLength;
};

} // namespace Game
