/*
 * Fills two sections of the debug menu and forwards each press to a save presenter or a cloud
 * service. The values are lambdas that ask `_auth`, so they can follow a change of session. The
 * coroutine behind the clearing button first stops the regular saving, then gets a session, then
 * clears the stored data with it. Its button forgets the task, so the coroutine reports its own
 * failures in the log.
 */
#include "Game/Debug/Options/SaveOptions.h"

#include "Engine/Core/Log.h"
#include "Engine/Net/Url.h"
#include "Engine/Window/Clipboard.h"
#include "Game/Debug/Saves/CloudSavesDebugUIPresenter.h"
#include "Game/Debug/Saves/DebugPrefsUIPresenter.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/CloudSaveService.h"
#include "Game/Services/Cloud/SaveConflictService.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "KorvaneServices/Nakama/Client.h"

namespace Game {

void SaveDebuggerOptions::Describe(OptionList& list)
{
    list.In("Saves");
    list.Button("CreateSave", [this] { _presenter.CreateSave(); });
    list.Button("LoadSave", [this] { _presenter.LoadSave(); });
}

void CloudSaveDebuggerOptions::Describe(OptionList& list)
{
    list.In("Cloud Save", 0).Value("Server", [this] { return Server(); });
    list.In("Cloud Save User Id", 1).Value("UserId", [this] { return UserId().empty() ? "OFFLINE" : UserId(); });
    list.In("Cloud Save User Id", 2).Button("Copy", [this] {
        if (!UserId().empty())
            Clipboard::SetText(UserId());
    });

    list.In("Cloud Save", 3);
    list.Button("SaveChangesToCloud", [this] { _cloudSave.SetForceDebugSaveSignal(); });
    list.Button("SaveFullStateToCloud", [this] {
        // The marking has to come before the signal, so that the forced save finds all of
        // `PrefsKeys::Keys` dirty and not just what changed lately.
        _prefs.MarkKeysDirty(PrefsKeys::Keys);
        _cloudSave.SetForceDebugSaveSignal();
    });
    list.Button("StopSendingSavesAndClearCloudSave", [this] { StopSendingSavesAndClearCloudSave().Forget(); });

    list.In("Cloud Save", 4);
    list.Button("CreateCustomSave", [this] { _presenter.CreateSave(); });
    list.Button("LoadCustomSave", [this] { _presenter.LoadSave(); });
}

std::string CloudSaveDebuggerOptions::Server() const
{
    if (!_auth.HasServer())
        return "none";
    const Nakama::Client& client = _auth.Client();
    std::string host = HostAndPort(client.Host(), client.Port());
    if (client.Port() == (client.Scheme() == "https" ? 443 : 80))
        host.erase(host.rfind(':'));
    return fmt::format("{}://{}/", client.Scheme(), host);
}

std::string CloudSaveDebuggerOptions::UserId() const
{
    return _auth.CachedSession() ? _auth.CachedSession()->UserId() : "";
}

Task<> CloudSaveDebuggerOptions::StopSendingSavesAndClearCloudSave()
{
    // Saving stops first, or a save sent during the waits below could fill the cloud again. It
    // stays stopped when no session is found or the clearing fails.
    _cloudSave.StopWorking();
    const Nakama::SessionPtr session = co_await _auth.GetCachedOrCreateNewSessionAsync(false);
    if (!session) {
        Log::Warning("The cloud save can't be cleared: nobody is signed in.");
        co_return;
    }
    const Task<bool> clearing = _saveConflict.ClearCloudPrefsAsync(session, Token());
    const bool isCleared = co_await clearing;
    if (!isCleared)
        Log::Warning("The cloud save could not be cleared.");
}

} // namespace Game
