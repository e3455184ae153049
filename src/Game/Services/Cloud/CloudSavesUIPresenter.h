#pragma once

#include "Engine/Core/Task.h"
#include "Game/Services/Cloud/SaveConflictResult.h"

namespace Game {

class UIRoots;

/// The popups of a conflict between saves. They stand above the loading screen, where `UIService` opens nothing.
class CloudSavesUIPresenter final : public BaseDisposable {
public:
    explicit CloudSavesUIPresenter(const UIRoots& uiRoots) : _uiRoots(uiRoots) {}

    /// The only ways out are a confirmed Keep, and a confirmed Restore of a save that this version can load.
    Task<SaveConflictDecision> ShowSaveConflictUIAsync(SaveConflictResult conflict, CancellationToken token);

    // Each is done when the player has read it.

    Task<> ShowRestoreFailedAsync(CancellationToken token);
    Task<> ShowCloudSaveIsDamagedAsync(CancellationToken token);
    Task<> ShowReplacedGameIsBackAsync(CancellationToken token);

private:
    Task<SaveConflictDecision> ShowSaveConflictPopupAsync(SaveConflictResult conflict, CancellationToken token);
    Task<bool> CreateChoiceConfirmationScreenAsync(CancellationToken token);
    Task<> ShowErrorPopupAsync(Version saved, Version running, CancellationToken token);
    Task<> ShowWarningAsync(std::string header, std::string description, CancellationToken token);

    const UIRoots& _uiRoots;
};

} // namespace Game
