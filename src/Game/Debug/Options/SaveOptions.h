/*
 * Declares two sets of debug options, one for snapshots on the device and one for the cloud save.
 * Both keep references only, so the presenters and services must outlive them. `Describe` hands
 * out callbacks that capture `this`, so the options object must also live as long as the list can
 * call them.
 */
#pragma once

#include "Engine/Core/Task.h"
#include "Game/Debug/Console/DebugOptions.h"

namespace Game {

class AuthService;
class CloudSaveService;
class CloudSavesDebugUIPresenter;
class CustomPrefs;
class DebugPrefsUIPresenter;
class SaveConflictService;

/// The snapshots on this device.
class SaveDebuggerOptions final : public IDebugOptions {
public:
    explicit SaveDebuggerOptions(DebugPrefsUIPresenter& presenter) : _presenter(presenter) {}

    void Describe(OptionList& list) override;

private:
    DebugPrefsUIPresenter& _presenter;
};

/// The player's own cloud save, and the library of named ones.
class CloudSaveDebuggerOptions final : public BaseDisposable, public IDebugOptions {
public:
    CloudSaveDebuggerOptions(AuthService& auth, CloudSaveService& cloudSave, SaveConflictService& saveConflict,
                             CloudSavesDebugUIPresenter& presenter, CustomPrefs& prefs)
        : _auth(auth), _cloudSave(cloudSave), _saveConflict(saveConflict), _presenter(presenter), _prefs(prefs)
    {
    }

    void Describe(OptionList& list) override;

private:
    // Gives "none" without a server, otherwise scheme and host, with the port only if it isn't the
    // scheme's default.
    std::string Server() const;
    /// Empty without a session.
    std::string UserId() const;
    Task<> StopSendingSavesAndClearCloudSave();

    AuthService& _auth;
    CloudSaveService& _cloudSave;
    SaveConflictService& _saveConflict;
    CloudSavesDebugUIPresenter& _presenter;
    CustomPrefs& _prefs;
};

} // namespace Game
