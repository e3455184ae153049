#pragma once

#include "Game/Services/Cloud/CloudSaveHelper.h"

#include <boost/describe.hpp>

namespace Game {

class AuthDebugService;
class AuthService;
class CloudSaveService;
struct DebugSettings;

/// An entry of the library's index.
struct DebugSaveData {
    /// The id of the account that holds the game.
    std::string FullSaveName;

    bool operator==(const DebugSaveData&) const = default;
};
BOOST_DESCRIBE_STRUCT(DebugSaveData, (), (FullSaveName))

/// A library of whole games on the game server, which testers share. Each lies in an account of its own, and one more
/// account lists their names. The player's account and his cloud save are not touched.
class CloudSaveDebugService final : public BaseDisposable {
public:
    using Saves = std::map<std::string, DebugSaveData>;

    static constexpr const char* CUSTOM_SAVES_PREFIX = "custom_save_";

    CloudSaveDebugService(AuthDebugService& authDebug, const AuthService& auth, CustomPrefs& prefs,
                          CloudSaveService& cloudSave, const DebugSettings& settings);

    /// Replaces a game of that name, whole.
    Task<bool> UploadCustomSaveToCloud(std::string saveName, CancellationToken token);
    /// None if the library can't be reached. An entry that can't be read is logged and left out.
    Task<std::optional<Saves>> LoadCustomSavesList(CancellationToken token);
    /// For the next start. The running game still holds its old records, so nothing is saved or uploaded from then on.
    /// After a failure, or if that game is empty, nothing has changed.
    Task<bool> ApplyCustomSave(std::string fullSaveName, CancellationToken token);
    /// Whether the name is gone from the list. Its account may stay behind.
    Task<bool> DeleteCustomSaveFromCloud(std::string saveName, CancellationToken token);

private:
    Task<Nakama::SessionPtr> SignInToLibraryAsync(CancellationToken token);
    Task<bool> UploadUserSavesToCloud(std::string userId, CancellationToken token);
    Task<> DeleteAccountAsync(std::string userId, CancellationToken token);
    bool Check(bool hasWorked, const std::string& userId);

    AuthDebugService& _authDebug;
    CustomPrefs& _prefs;
    CloudSaveService& _cloudSave;
    const std::string _collection;
    const std::string _libraryId;
};

} // namespace Game
