/*
 * Moves saved texts between the local prefs and the server's storage, where each pref key is one
 * object in a collection. Reading, writing and deleting turn a server error into a result, while a
 * cancellation is thrown on, so that callers can tell the two apart. For a restore, the texts that
 * were read are applied to the prefs. For an upload, the dirty keys are turned into write objects,
 * and their marks are cleared in the same step.
 */
#include "Game/Services/Cloud/CloudSaveHelper.h"

#include "Engine/Core/Cancelled.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/Services/Saves/DeviceKeys.h"

#include <set>

namespace Game {

Task<std::optional<SavedTexts>>
CloudSaveHelper::ReadStorageObjectsAsync(Nakama::Client& client, Nakama::SessionPtr session,
                                         std::vector<std::string> keys, std::string collection, CancellationToken token)
{
    try {
        const auto reading = client.ReadStorageObjectsAsync(session, IdsOf(keys, collection), token);
        const Nakama::ApiStorageObjects found = co_await reading;
        SavedTexts texts;
        // An object without a key, or a second one with the same key, voids the whole answer. A
        // partial map would be dangerous, since ApplyStorageObjectsToPrefs deletes each key that
        // it does not find. An object without a value counts as an empty text.
        for (const Nakama::ApiStorageObject& object : found.Objects)
            if (!object.Key || !texts.try_emplace(*object.Key, object.Value.value_or("")).second)
                co_return std::nullopt;
        co_return texts;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception&) {
        co_return std::nullopt;
    }
}

Task<StorageWriteResult> CloudSaveHelper::WriteStorageObjectsAsync(Nakama::Client& client, Nakama::SessionPtr session,
                                                                   std::vector<Nakama::WriteStorageObject> writeObjects,
                                                                   CancellationToken token)
{
    StorageWriteResult outcome;
    try {
        const auto writing = client.WriteStorageObjectsAsync(session, std::move(writeObjects), token);
        co_await writing;
        outcome.Result = true;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception& error) {
        // The text may repeat what was sent, so it needs AuthService::MaskSecrets before it is
        // logged.
        outcome.Message = error.what();
    }
    co_return outcome;
}

Task<std::vector<Nakama::ApiStorageObject>> CloudSaveHelper::ListStorageObjectsAsync(Nakama::Client& client,
                                                                                     Nakama::SessionPtr session,
                                                                                     std::string collection,
                                                                                     CancellationToken token)
{
    // The list comes in pages of at most this many: 250 objects take three requests, the last of
    // which brings 50.
    constexpr int PageSize = 100;
    std::vector<Nakama::ApiStorageObject> objects;
    std::set<std::string> cursors;
    std::string cursor;
    do {
        // The empty cursor of the first request is stored too. A cursor seen before would make
        // this loop run without end. This error, like those of the client, goes to the caller, so
        // a list is never returned half full.
        if (!cursors.insert(cursor).second)
            throw std::runtime_error("The server's list of '" + collection + "' leads back to a page that it has sent");
        const auto listing = client.ListStorageObjectsAsync(session, collection, PageSize, cursor, token);
        const Nakama::ApiStorageObjectList page = co_await listing;
        objects.insert(objects.end(), page.Objects.begin(), page.Objects.end());
        cursor = page.Cursor.value_or("");
    } while (!cursor.empty());
    co_return objects;
}

Task<bool> CloudSaveHelper::DeleteStorageObjectsAsync(Nakama::Client& client, Nakama::SessionPtr session,
                                                      std::vector<Nakama::StorageObjectId> objectsToDelete,
                                                      CancellationToken token)
{
    try {
        const Task<> deleting = client.DeleteStorageObjectsAsync(session, std::move(objectsToDelete), token);
        co_await deleting;
        co_return true;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception&) {
        co_return false;
    }
}

void CloudSaveHelper::ApplyStorageObjectsToPrefs(const SavedTexts& loadedObjects, CustomPrefs& prefs)
{
    // The loop runs over the game's own keys, not over the loaded ones. Keys unknown to the game
    // are therefore ignored, and those missing from the copy are deleted, so that no text of the
    // earlier game stays among the new ones.
    for (const std::string_view key : PrefsKeys::Keys) {
        if (const auto loaded = loadedObjects.find(key); loaded != loadedObjects.end())
            prefs.SetString(key, loaded->second);
        else
            prefs.DeleteKey(key);
    }
    // These are deleted whatever the copy holds, since they describe the game that has just been
    // replaced.
    for (const std::string_view key : PrefsKeys::DeviceKeys)
        prefs.DeleteKey(key);
}

std::vector<Nakama::WriteStorageObject>
CloudSaveHelper::ConstructWriteObjectsFromPrefsAndClear(CustomPrefs& prefs, const std::string& collection)
{
    std::vector<Nakama::WriteStorageObject> objects;
    // The marks are gone before anything is sent, so a caller whose upload fails has to mark the
    // keys again. A key with an empty text yields no object, though its mark is cleared as well.
    for (const std::string& key : prefs.GetDirtyKeysAndClear())
        if (std::string text = prefs.GetString(key); !text.empty())
            objects.push_back({.Collection = collection, .Key = key, .Value = std::move(text)});
    return objects;
}

std::vector<std::string> CloudSaveHelper::AllKeys()
{
    return {PrefsKeys::Keys.begin(), PrefsKeys::Keys.end()};
}

std::vector<Nakama::StorageObjectId> CloudSaveHelper::IdsOf(const std::vector<std::string>& keys,
                                                            const std::string& collection)
{
    std::vector<Nakama::StorageObjectId> ids;
    for (const std::string& key : keys)
        ids.push_back({.Collection = collection, .Key = key});
    return ids;
}

} // namespace Game
