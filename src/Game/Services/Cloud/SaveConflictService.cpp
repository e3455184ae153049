/*
 * Finds out whether the server holds a game that this device does not know, and lets the player
 * decide which one to go on with. A loaded game that did not get through its start is first
 * exchanged for the one it had replaced. Then a few records are compared, and a conflict ends in
 * Keep, which gives up the server's copy, or in Restore, which reads all records and writes them
 * over the local ones. Whenever the prefs have been exchanged, the services that depend on them
 * are made to reload.
 */
#include "Game/Services/Cloud/SaveConflictService.h"

#include "Game/Base/PlayTestEnvironment.h"
#include "Game/Data/Saved/TutorialState.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/CloudSavesUIPresenter.h"
#include "Game/Services/Cloud/RecordIn.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/Services/Settings/SettingsService.h"

namespace Game {
namespace {

using ApplicationVersionCheckTool::EmptyVersion;

/// What the player sees of a saved game.
std::vector<std::string> SummaryKeys()
{
    // Enough to compare and to show two games. The full set is read only after the player has
    // chosen Restore.
    return {std::string(PrefsKeys::SESSION), std::string(PrefsKeys::INVENTORY), std::string(PrefsKeys::PRISON_LEVEL)};
}

Version VersionOf(const SessionMetaSave& session)
{
    return session.ApplicationVersion.value_or(EmptyVersion);
}

bool CanBeLoaded(const SessionMetaSave& session)
{
    // An equal version will do: 1.4.0 loads saves of 1.3.9 and 1.4.0, but not of 1.5.0.
    return ApplicationVersionCheckTool::GetCurrentVersion() >= VersionOf(session);
}

/// Without one, a copy would be loaded as a new game. Those of older versions have it under the older key, which is
/// migrated only after loading.
bool HasTutorial(const SavedTexts& cloud)
{
    const auto lines = RecordIn<TutorialState>(cloud, PrefsKeys::TUTORIALS);
    const auto oldLine = RecordIn<LineState>(cloud, PrefsKeys::TUTORIALS_OLD);
    // A record that can be read but holds no lines or segments counts as none.
    return (lines && !lines->LineStates.empty()) || (oldLine && !oldLine->SegmentStates.empty());
}

ConflictedSaveState CreateSaveState(OffsetTime saveDateTime, Version version, const SavedTexts& texts)
{
    // A record that is missing or can't be read is replaced by a default one, so the popup can
    // still be shown.
    return {.SaveDateTime = saveDateTime,
            .Inventory = RecordIn<InventorySaveData>(texts, PrefsKeys::INVENTORY).value_or(InventorySaveData()),
            .PrisonLevel = RecordIn<PrisonLevelData>(texts, PrefsKeys::PRISON_LEVEL).value_or(PrisonLevelData()),
            .Version = version};
}

} // namespace

SaveConflictService::SaveConflictService(AuthService& auth, CloudCopyService& cloudCopy,
                                         SessionMetaService& sessionMeta, CustomPrefs& prefs,
                                         CloudSavesUIPresenter& presenter, SettingsService& settings,
                                         AnalyticsContextService& analyticsContext)
    : _auth(auth),
      _cloudCopy(cloudCopy),
      _sessionMeta(sessionMeta),
      _prefs(prefs),
      _presenter(presenter),
      _settings(settings),
      _analyticsContext(analyticsContext)
{
}

Task<> SaveConflictService::CheckSavesConflictAsync(Nakama::SessionPtr session, CancellationToken token)
{
    // Comes before the comparison, which has to see the game that will be played. `BringBack` runs
    // only while a trial is open. If it finds nothing usable, the loaded game stays and is
    // compared like any other.
    if (IsLoadedGameOnTrial() && _replacedGame.BringBack()) {
        ReloadRecords();
        Log::Warning("The game from the cloud did not start. The one that it had replaced is back.");
        co_await _presenter.ShowReplacedGameIsBackAsync(token);
    }

    const Task<SaveConflictResult> comparing = GetSavesConflictResultAsync(session, token);
    const SaveConflictResult result = co_await comparing;
    if (result.Type == SaveConflictType::Conflict) {
        // A play test keeps the local game without asking, since the popups wait for a click.
        const Task<> settling = PlayTestEnvironment::IsRunning
                                    ? KeepLocalSaveAsync(result.ServerSaveState.SaveDateTime, token)
                                    : SettleAsync(result, token);
        co_await settling;
    }
}

Task<SaveConflictResult> SaveConflictService::GetSavesConflictResultAsync(Nakama::SessionPtr session,
                                                                          CancellationToken token)
{
    SaveConflictResult result;
    const auto reading = _cloudCopy.ReadAsync(session, SummaryKeys(), token);
    const std::optional<SavedTexts> cloud = co_await reading;
    // The type is still `NotConnected` here, so the caller asks nothing and the game goes on with
    // the local save.
    if (!cloud)
        co_return result;

    const auto copy = RecordIn<SessionMetaSave>(*cloud, PrefsKeys::SESSION);
    result.Type = SaveConflictType::NoConflict;
    // A cloud without a readable session record is no conflict. Otherwise the time of the copy's
    // upload request decides, not a comparison of what the two games contain.
    if (copy && _cloudCopy.IsNews(copy->CloudSaveRequest)) {
        const Version current = ApplicationVersionCheckTool::GetCurrentVersion();
        result.Type = SaveConflictType::Conflict;
        result.CanApplyServerSave = CanBeLoaded(*copy);
        result.ServerSaveState = CreateSaveState(copy->CloudSaveRequest, VersionOf(*copy), *cloud);
        // The local side gets the running version rather than the one in its record, and its own
        // last request as the date.
        result.LocalSaveState =
            CreateSaveState(_sessionMeta.CloudSaveRequest(), current, LoadLocalSavesByKeys(SummaryKeys()));
    }
    co_return result;
}

Task<> SaveConflictService::SettleAsync(SaveConflictResult conflict, CancellationToken token)
{
    // Only Keep or a completed restore leads out. After a failed one the player is told why and is
    // asked again, with the same summary as before.
    while (true) {
        const Task<SaveConflictDecision> asking = _presenter.ShowSaveConflictUIAsync(conflict, token);
        const SaveConflictDecision decision = co_await asking;
        if (decision == SaveConflictDecision::Keep) {
            co_await KeepLocalSaveAsync(conflict.ServerSaveState.SaveDateTime, token);
            co_return;
        }
        const RestoreOutcome outcome = co_await LoadCloudDataToPrefsAsync(token);
        if (outcome == RestoreOutcome::Done)
            co_return;
        const Task<> telling = outcome == RestoreOutcome::Damaged ? _presenter.ShowCloudSaveIsDamagedAsync(token)
                                                                  : _presenter.ShowRestoreFailedAsync(token);
        co_await telling;
    }
}

// Both answers ask for the session again: the player may have thought for longer than a token lasts.

Task<> SaveConflictService::KeepLocalSaveAsync(OffsetTime givenUp, CancellationToken token)
{
    // Done before the session is requested, so the decision is passed on even if there is none.
    // The time is that of the copy which the player was shown.
    _cloudCopy.GiveUp(givenUp);
    const Nakama::SessionPtr session = co_await _auth.GetCachedOrCreateNewSessionAsync(false);
    if (session) {
        // If this fails, the next upload tries again.
        const Task<bool> making = _cloudCopy.MakeRoomAsync(session, token);
        co_await making;
    }
}

Task<SaveConflictService::RestoreOutcome> SaveConflictService::LoadCloudDataToPrefsAsync(CancellationToken token)
{
    const Nakama::SessionPtr session = co_await _auth.GetCachedOrCreateNewSessionAsync(false);
    const auto reading = _cloudCopy.ReadAsync(session, CloudSaveHelper::AllKeys(), token);
    const std::optional<SavedTexts> cloud = co_await reading;
    // Every upload holds this record. Without it the answer is no saved game, and would only wipe the one here. And a
    // newer version may have uploaded since the player was asked.
    const auto saved = cloud ? RecordIn<SessionMetaSave>(*cloud, PrefsKeys::SESSION) : std::nullopt;
    if (!saved || !CanBeLoaded(*saved))
        co_return RestoreOutcome::Failed;
    // The tutorial is not part of the summary, so this can only be found out now that all keys
    // have been read. The refusals down to here leave the local game untouched.
    if (!HasTutorial(*cloud))
        co_return RestoreOutcome::Damaged;

    // Must come before the next call, which overwrites or deletes the records to be kept. Nothing
    // is awaited from here on, so the exchange and the reload take place in one frame.
    _replacedGame.KeepAside();
    CloudSaveHelper::ApplyStorageObjectsToPrefs(*cloud, _prefs);
    ReloadRecords();
    co_return RestoreOutcome::Done;
}

// Needed after a restore and after a rollback alike: both change the prefs without going through
// these services.
void SaveConflictService::ReloadRecords()
{
    _sessionMeta.LoadSaveAndUpdateSessionsCount();
    _cloudCopy.Reload();
    _settings.Reload();
    _analyticsContext.Reload();
}

SavedTexts SaveConflictService::LoadLocalSavesByKeys(const std::vector<std::string>& keys) const
{
    SavedTexts texts;
    // An empty text does no harm here, as `RecordIn` treats it like a missing key.
    for (const std::string& key : keys)
        texts[key] = _prefs.GetString(key);
    return texts;
}

} // namespace Game
