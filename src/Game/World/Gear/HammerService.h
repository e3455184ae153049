#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Services/Saves/GlobalSaveService.h"

namespace Game {

/// The one way to change the hammer's level, which stands in `GlobalSaveService::ToolSaveData`.
class HammerService final : public BaseDisposable {
public:
    explicit HammerService(GlobalSaveService& saves) : _saves(saves) {}

    /// 0 is the stick. A save may hold any level, also one that the content does not list.
    int Level() const { return std::max(_saves.ToolSaveData().HammerLevel, 0); }

    /// Saves and tells it, even if the level is no higher than before.
    void UpgradeHammerToLevel(int level)
    {
        _saves.UpgradeHammerLevel(level);
        _onHammerLevelUpdated.Emit();
    }

    const Subject<>& OnHammerLevelUpdated() const { return _onHammerLevelUpdated; }

private:
    GlobalSaveService& _saves;
    Subject<> _onHammerLevelUpdated{*this};
};

} // namespace Game
