#pragma once

#include "Game/Services/Cloud/CloudSaveHelper.h"

namespace Game {

class AnalyticsContextService;
class AuthService;
class CloudSavesUIPresenter;
class SessionMetaService;
class SettingsService;
struct SaveConflictResult;
struct SessionMetaSave;

/// Sees to it that neither of two saved games replaces the other unasked. They are in conflict when the cloud's copy
/// has a later stamp than the one here. The player is asked only at the start, before the game has read its records.
class SaveConflictService final : public BaseDisposable {
public:
    SaveConflictService(AuthService& auth, SessionMetaService& sessionMeta, CustomPrefs& prefs,
                        CloudSavesUIPresenter& presenter, SettingsService& settings,
                        AnalyticsContextService& analyticsContext);

    /// Done when there is no conflict, or none can be seen, or the player has settled it: by keeping the local save,
    /// which deletes the cloud's copy, or by loading that copy. The session is null when offline.
    Task<> CheckSavesConflictAsync(Nakama::SessionPtr session, CancellationToken token);

    /// Whether an upload may overwrite the cloud's copy. It makes up for what has failed at the start: the check, or
    /// the deletion after Keep. If it finds a conflict, that waits for the next start. A game that is about to enter
    /// the cloud is stamped.
    Task<bool> PrepareUploadAsync(Nakama::SessionPtr session, CancellationToken token);

    /// Returns whether the server has confirmed it.
    Task<bool> ClearCloudPrefsAsync(Nakama::SessionPtr session, CancellationToken token);

private:
    enum class CloudCopy { Unchecked, ToBeDeleted, MayBeOverwritten };

    Task<SaveConflictResult> GetSavesConflictResultAsync(Nakama::SessionPtr session, CancellationToken token);
    Task<> SettleAsync(SaveConflictResult conflict, CancellationToken token);
    Task<> KeepLocalSaveAsync(CancellationToken token);
    Task<bool> LoadCloudDataToPrefsAsync(CancellationToken token);
    Task<bool> FreeCloudCopyAsync(Nakama::SessionPtr session, CancellationToken token);

    Task<std::optional<SavedTexts>> ReadCloudAsync(Nakama::SessionPtr session, std::vector<std::string> keys,
                                                   CancellationToken token);
    std::optional<SessionMetaSave> LaterSessionIn(const SavedTexts& cloud) const;
    SavedTexts LoadLocalSavesByKeys(const std::vector<std::string>& keys) const;

    AuthService& _auth;
    SessionMetaService& _sessionMeta;
    CustomPrefs& _prefs;
    CloudSavesUIPresenter& _presenter;
    SettingsService& _settings;
    AnalyticsContextService& _analyticsContext;
    CloudCopy _cloudCopy = CloudCopy::Unchecked;
    /// From Keep until the upload that follows.
    bool _replacesAnotherGame = false;
};

} // namespace Game
