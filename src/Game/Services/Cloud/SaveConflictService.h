#pragma once

#include "Engine/Records/Dates.h"
#include "Game/Services/Cloud/CloudCopyService.h"
#include "Game/Services/Cloud/ReplacedGame.h"

namespace Game {

class AnalyticsContextService;
class AuthService;
class CloudSavesUIPresenter;
class SessionMetaService;
class SettingsService;
struct SaveConflictResult;

/// Asks the player which of two saved games he wants. They are in conflict when the cloud's copy is news to the one
/// here: see `CloudCopyService`. He is asked only at the start, before the game has read its records.
class SaveConflictService final : public BaseDisposable {
public:
    SaveConflictService(AuthService& auth, CloudCopyService& cloudCopy, SessionMetaService& sessionMeta,
                        CustomPrefs& prefs, CloudSavesUIPresenter& presenter, SettingsService& settings,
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

    /// Returns whether the server has confirmed it.
    Task<bool> ClearCloudPrefsAsync(Nakama::SessionPtr session, CancellationToken token)
    {
        return _cloudCopy.DeleteAsync(session, token);
    }

private:
    enum class RestoreOutcome { Done, Failed, Damaged };

    Task<SaveConflictResult> GetSavesConflictResultAsync(Nakama::SessionPtr session, CancellationToken token);
    Task<> SettleAsync(SaveConflictResult conflict, CancellationToken token);
    Task<> KeepLocalSaveAsync(OffsetTime givenUp, CancellationToken token);
    Task<RestoreOutcome> LoadCloudDataToPrefsAsync(CancellationToken token);
    void ReloadRecords();
    SavedTexts LoadLocalSavesByKeys(const std::vector<std::string>& keys) const;

    AuthService& _auth;
    CloudCopyService& _cloudCopy;
    SessionMetaService& _sessionMeta;
    CustomPrefs& _prefs;
    CloudSavesUIPresenter& _presenter;
    SettingsService& _settings;
    AnalyticsContextService& _analyticsContext;
    ReplacedGame _replacedGame{_prefs};
};

} // namespace Game
