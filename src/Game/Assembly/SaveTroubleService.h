#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Task.h"
#include "Game/Base/ILevelStarter.h"

namespace Game {

class UIRoots;
class UIService;

/// Tells the player in words when something is wrong with his saves, and stops nothing: on a line above everything
/// while they can't be written, and in a popup once their file was found damaged or lost.
class SaveTroubleService final : public BaseDisposable, public IInitializable, public ILevelStarter {
public:
    SaveTroubleService(UIService& ui, const UIRoots& roots) : _ui(ui), _roots(roots) {}

    void Initialize() override { WatchSavingAsync().Forget(); }
    void StartLevel() override;

private:
    Task<> WatchSavingAsync();
    void Tell(std::string_view key, std::string_view titleKey, std::string_view descriptionKey,
              const std::string& parameter);
    Task<> CountAsToldSoon(std::string_view key);

    UIService& _ui;
    const UIRoots& _roots;
};

} // namespace Game
