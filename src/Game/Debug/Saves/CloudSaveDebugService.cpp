/*
 * Manages named saves in the cloud. Every save lives in an account of its own, and one shared
 * library account lists them: the key is the short name, the value a `DebugSaveData` with the
 * account's id. Uploading fills the account before listing it, and deleting goes the other way
 * round, so an interruption doesn't leave a listed name without its data. Sessions come from
 * `AuthDebugService`, and `Check` drops one after a failed request.
 */
#include "Game/Debug/Saves/CloudSaveDebugService.h"

#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Debug/DebugSettings.h"
#include "Game/Debug/Saves/AuthDebugService.h"
#include "Game/Debug/Saves/DebugPrefs.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/CloudSaveService.h"
#include "Game/Services/Saves/CustomPrefs.h"

namespace Game {

using namespace CloudSaveHelper;

namespace {

// Returns nothing for text that doesn't parse or an id without the prefix. Callers then skip the
// entry.
std::optional<DebugSaveData> ReadEntry(const std::string& saveName, const std::string& text)
{
    try {
        const auto entry = FromJson<DebugSaveData>(text, saveName);
        // Any other id would have us read, or delete, an account that is no save.
        if (entry.FullSaveName.starts_with(CloudSaveDebugService::CUSTOM_SAVES_PREFIX))
            return entry;
    } catch (const JsonError&) {
    }
    Log::Warning("The entry '{}' of the library names no save.", saveName);
    return std::nullopt;
}

} // namespace

CloudSaveDebugService::CloudSaveDebugService(AuthDebugService& authDebug, const AuthService& auth, CustomPrefs& prefs,
                                             CloudSaveService& cloudSave, const DebugSettings& settings)
    : _authDebug(authDebug),
      _prefs(prefs),
      _cloudSave(cloudSave),
      _collection(auth.CloudFeatures().Collection),
      _libraryId(settings.saveLibrary)
{
}

Task<bool> CloudSaveDebugService::UploadCustomSaveToCloud(std::string saveName, CancellationToken token)
{
    const Nakama::SessionPtr library = co_await SignInToLibraryAsync(token);
    if (!library)
        co_return false;
    // The save "day5" gets the account `CUSTOM_SAVES_PREFIX` + "day5", but is listed under the
    // plain key "day5".
    const DebugSaveData entry{CUSTOM_SAVES_PREFIX + saveName};
    const Task<bool> uploading = UploadUserSavesToCloud(entry.FullSaveName, token);
    const bool isUploaded = co_await uploading;
    // Nothing is listed unless the account is whole. A new name whose upload failed halfway thus
    // doesn't show up in the list.
    if (!isUploaded)
        co_return false;

    const auto listing = WriteStorageObjectsAsync(
        _authDebug.Client(), library, {{.Collection = _collection, .Key = saveName, .Value = ToJson(entry)}}, token);
    const StorageWriteResult listed = co_await listing;
    co_return Check(listed.Result, _libraryId);
}

// Makes the account mirror the local prefs: keys with text are written, the others are deleted
// there. The result is true only if both steps worked.
Task<bool> CloudSaveDebugService::UploadUserSavesToCloud(std::string userId, CancellationToken token)
{
    const auto signingIn = _authDebug.GetSessionForCustomUserAsync(userId, token);
    const Nakama::SessionPtr session = co_await signingIn;
    if (!session)
        co_return false;

    std::vector<Nakama::WriteStorageObject> objects;
    std::vector<std::string> absentKeys;
    for (const std::string& key : AllKeys()) {
        // An absent key and an empty text are treated alike, as nothing to store.
        if (std::string text = _prefs.GetString(key); !text.empty())
            objects.push_back({.Collection = _collection, .Key = key, .Value = std::move(text)});
        else
            absentKeys.push_back(key);
    }

    const auto writing = WriteStorageObjectsAsync(_authDebug.Client(), session, std::move(objects), token);
    const StorageWriteResult written = co_await writing;
    bool isWhole = written.Result;
    // What an earlier game of this name has left there would mix with this one.
    if (isWhole && !absentKeys.empty()) {
        // Deletion waits for a successful write, so a failed write doesn't also cost the account
        // its older keys.
        const auto deleting =
            DeleteStorageObjectsAsync(_authDebug.Client(), session, IdsOf(absentKeys, _collection), token);
        isWhole = co_await deleting;
    }
    // The account is needed just for this upload, so its session is ended whether or not the
    // upload worked. If the logout fails the session stays cached, and `Check` still forgets it
    // after a failed upload.
    const Task<> leaving = _authDebug.ClearCachedSession(userId);
    co_await leaving;
    co_return Check(isWhole, userId);
}

// Nothing means that the library couldn't be read, while an empty map means that it holds no valid
// saves.
Task<std::optional<CloudSaveDebugService::Saves>> CloudSaveDebugService::LoadCustomSavesList(CancellationToken token)
{
    const Nakama::SessionPtr library = co_await SignInToLibraryAsync(token);
    if (!library)
        co_return std::nullopt;

    std::vector<Nakama::ApiStorageObject> objects;
    try {
        const auto listing = ListStorageObjectsAsync(_authDebug.Client(), library, _collection, token);
        objects = co_await listing;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception&) {
        // Listing reports failure by throwing, so the session is forgotten here and not through
        // `Check`. The next attempt signs in again.
        _authDebug.ForgetSession(_libraryId);
        co_return std::nullopt;
    }

    Saves saves;
    for (const Nakama::ApiStorageObject& object : objects) {
        const std::string name = object.Key.value_or("");
        // One broken entry is logged and left out, and the rest of the list still loads.
        if (const std::optional<DebugSaveData> entry = ReadEntry(name, object.Value.value_or("")))
            saves[name] = *entry;
    }
    co_return saves;
}

// Replaces the local prefs with those of a named save. Returns false, with the prefs untouched, if
// the save can't be read, holds nothing, or the preferences are already frozen.
Task<bool> CloudSaveDebugService::ApplyCustomSave(std::string fullSaveName, CancellationToken token)
{
    const auto signingIn = _authDebug.GetSessionForCustomUserAsync(fullSaveName, token);
    const Nakama::SessionPtr session = co_await signingIn;
    if (!session)
        co_return false;
    const auto reading = ReadStorageObjectsAsync(_authDebug.Client(), session, AllKeys(), _collection, token);
    const std::optional<SavedTexts> texts = co_await reading;

    Preferences& preferences = Preferences::Current();
    // `Check` comes first because it must see a failed read, and because `texts` may be
    // dereferenced only after it has passed.
    if (!Check(texts.has_value(), fullSaveName) || texts->empty() || preferences.IsFrozen())
        co_return false;
    // Stopped only once the data is at hand, so a failed load leaves the regular saving running.
    // It must precede the change of the prefs, or the loaded state could be sent to the player's
    // own cloud save.
    _cloudSave.StopWorking();
    ApplyStorageObjectsToPrefs(*texts, _prefs);
    _prefs.DeleteKey(DebugPrefs::SAVE_FILE_TO_LOAD_KEY); // a snapshot that was chosen earlier would win
    // Freezing comes last, since the lines above still change the prefs. A further call is then
    // turned away by the `IsFrozen` check.
    preferences.Freeze();
    co_return true;
}

// A name that isn't listed counts as deleted, so repeating a deletion succeeds.
Task<bool> CloudSaveDebugService::DeleteCustomSaveFromCloud(std::string saveName, CancellationToken token)
{
    const Nakama::SessionPtr library = co_await SignInToLibraryAsync(token);
    if (!library)
        co_return false;
    const std::vector<std::string> keys(1, saveName);
    // The entry is read before it is removed, because it holds the id of the account to delete.
    const auto reading = ReadStorageObjectsAsync(_authDebug.Client(), library, keys, _collection, token);
    const std::optional<SavedTexts> found = co_await reading;
    if (!Check(found.has_value(), _libraryId))
        co_return false;
    if (!found->contains(saveName))
        co_return true;

    // Unlisting goes first. If the account then can't be deleted, it is left over unseen, but no
    // listed name points to a missing save.
    const auto unlisting = DeleteStorageObjectsAsync(_authDebug.Client(), library, IdsOf(keys, _collection), token);
    const bool isUnlisted = co_await unlisting;
    if (!Check(isUnlisted, _libraryId))
        co_return false;
    const std::optional<DebugSaveData> entry = ReadEntry(saveName, found->at(saveName));
    // An entry that names no save is still unlisted, but no account is touched for it.
    if (entry) {
        const Task<> deleting = DeleteAccountAsync(entry->FullSaveName, token);
        // A failure here is only logged, and the result stays true because the name is gone from
        // the library.
        co_await deleting;
    }
    co_return true;
}

Task<> CloudSaveDebugService::DeleteAccountAsync(std::string userId, CancellationToken token)
{
    const auto signingIn = _authDebug.GetSessionForCustomUserAsync(userId, token);
    const Nakama::SessionPtr session = co_await signingIn;
    if (!session)
        co_return;
    try {
        const Task<> deleting = _authDebug.Client().DeleteAccountAsync(session, token);
        co_await deleting;
        // The session is useless once its account is gone. Without this, a new save of the same
        // name could be handed the old session from the cache.
        _authDebug.ForgetSession(userId);
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception&) {
        Log::Warning("The account '{}' is no longer listed, but could not be deleted.", userId);
    }
}

// Null means that no library is set or that signing in failed; only the first is logged here.
Task<Nakama::SessionPtr> CloudSaveDebugService::SignInToLibraryAsync(CancellationToken token)
{
    if (_libraryId.empty()) {
        Log::Warning("There is no library of named saves: WARDEN_SAVE_LIBRARY is not set.");
        co_return nullptr;
    }
    const auto signingIn = _authDebug.GetSessionForCustomUserAsync(_libraryId, token);
    co_return co_await signingIn;
}

/// A token can die before its time, as when the server is restarted. So the attempt after a failure signs in anew.
bool CloudSaveDebugService::Check(bool hasWorked, const std::string& userId)
{
    // Passes the outcome through, so that callers can test and clean up in one expression.
    if (!hasWorked)
        _authDebug.ForgetSession(userId);
    return hasWorked;
}

} // namespace Game
