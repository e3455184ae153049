#pragma once

#include "Engine/Records/Dates.h"
#include "Game/Services/Cloud/CloudSaveHelper.h"
#include "Game/Services/Cloud/ReplacedGame.h"

namespace Game {

class AnalyticsContextService;
class AuthService;
class CloudSavesUIPresenter;
class SessionMetaService;
class SettingsService;
struct SaveConflictResult;

/// Sees to it that neither of two saved games replaces the other unasked. They are in conflict when the cloud's copy
/// holds what the one here has not seen. The player is asked only at the start, before the game has read its records.
class SaveConflictService final : public BaseDisposable {
public:
    SaveConflictService(AuthService& auth, SessionMetaService& sessionMeta, CustomPrefs& prefs,
                        CloudSavesUIPresenter& presenter, SettingsService& settings,
                        AnalyticsContextService& analyticsContext);

    /// Done when there is no conflict, or none can be seen, or the player has settled it: by keeping the local save,
    /// which deletes the cloud's copy, or by loading that copy. The session is null when offline. Before all that, if
    /// the last start was with a game from the cloud and came to nothing, the player gets back the one he had, and is
    /// told.
    Task<> CheckSavesConflictAsync(Nakama::SessionPtr session, CancellationToken token);

    /// From the loading of a game until `NotifyGameStarted`: if the start fails, the next one brings back the earlier
    /// game.
    bool IsLoadedGameOnTrial() const { return _replacedGame.IsOnTrial(); }
    void NotifyGameStarted() { _replacedGame.EndTrial(); }

    /// Whether an upload may overwrite the cloud's copy: another device may have written there since the last one. A
    /// conflict that it finds waits for the next start. It makes up for a deletion that has failed after Keep. A game
    /// that is about to enter the cloud is stamped, and goes up whole.
    Task<bool> PrepareUploadAsync(Nakama::SessionPtr session, CancellationToken token);

    /// Returns whether the server has confirmed it.
    Task<bool> ClearCloudPrefsAsync(Nakama::SessionPtr session, CancellationToken token);

private:
    enum class RestoreOutcome { Done, Failed, Damaged };

    Task<SaveConflictResult> GetSavesConflictResultAsync(Nakama::SessionPtr session, CancellationToken token);
    Task<> SettleAsync(SaveConflictResult conflict, CancellationToken token);
    Task<> KeepLocalSaveAsync(OffsetTime givenUp, CancellationToken token);
    Task<RestoreOutcome> LoadCloudDataToPrefsAsync(CancellationToken token);
    void ReloadRecords();
    Task<bool> FreeCloudCopyAsync(Nakama::SessionPtr session, CancellationToken token);

    Task<std::optional<SavedTexts>> ReadCloudAsync(Nakama::SessionPtr session, std::vector<std::string> keys,
                                                   CancellationToken token);
    SavedTexts LoadLocalSavesByKeys(const std::vector<std::string>& keys) const;

    AuthService& _auth;
    SessionMetaService& _sessionMeta;
    CustomPrefs& _prefs;
    CloudSavesUIPresenter& _presenter;
    SettingsService& _settings;
    AnalyticsContextService& _analyticsContext;
    ReplacedGame _replacedGame{_prefs};
    /// The stamp of the copy that the player did not want, from Keep until it is deleted.
    std::optional<OffsetTime> _givenUp;
};

} // namespace Game
