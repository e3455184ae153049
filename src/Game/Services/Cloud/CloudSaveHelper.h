#pragma once

#include "Game/Base/Prelude.h"
#include "KorvaneServices/Nakama/Client.h"

namespace Game {

class CustomPrefs;

/// The texts of save records, by key.
using SavedTexts = std::map<std::string, std::string, std::less<>>;

struct StorageWriteResult {
    bool Result = false;
    /// Of the error. It is the server's own, and may repeat secrets: see `AuthService::MaskSecrets`.
    std::string Message;

    bool operator==(const StorageWriteResult&) const = default;
};

/// Saves as storage objects of the game server, one for each key. Each request is sent once.
namespace CloudSaveHelper {

/// Keys that the server does not hold are left out. None after any error.
Task<std::optional<SavedTexts>> ReadStorageObjectsAsync(Nakama::Client& client, Nakama::SessionPtr session,
                                                        std::vector<std::string> keys, std::string collection,
                                                        CancellationToken token);

Task<StorageWriteResult> WriteStorageObjectsAsync(Nakama::Client& client, Nakama::SessionPtr session,
                                                  std::vector<Nakama::WriteStorageObject> writeObjects,
                                                  CancellationToken token);

/// All pages. This one passes errors on.
Task<std::vector<Nakama::ApiStorageObject>> ListStorageObjectsAsync(Nakama::Client& client, Nakama::SessionPtr session,
                                                                    std::string collection, CancellationToken token);

/// Returns whether the server has confirmed it.
Task<bool> DeleteStorageObjectsAsync(Nakama::Client& client, Nakama::SessionPtr session,
                                     std::vector<Nakama::StorageObjectId> objectsToDelete, CancellationToken token);

/// Each of `PrefsKeys::Keys` gets its text, or is deleted if there is none, as are `PrefsKeys::DeviceKeys`. No key
/// becomes dirty.
void ApplyStorageObjectsToPrefs(const SavedTexts& loadedObjects, CustomPrefs& prefs);

/// Takes the dirty keys. Those without a text are dropped.
std::vector<Nakama::WriteStorageObject> ConstructWriteObjectsFromPrefsAndClear(CustomPrefs& prefs,
                                                                               const std::string& collection);

/// `PrefsKeys::Keys`
std::vector<std::string> AllKeys();
std::vector<Nakama::StorageObjectId> IdsOf(const std::vector<std::string>& keys, const std::string& collection);

} // namespace CloudSaveHelper
} // namespace Game
