#include "Game/Services/Cloud/SaveConflictService.h"

#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"
#include "Game/Base/PlayTestEnvironment.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/CloudSavesUIPresenter.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/Services/Settings/SettingsService.h"

namespace Game {
namespace {

using ApplicationVersionCheckTool::EmptyVersion;

/// What the player sees of a saved game.
std::vector<std::string> SummaryKeys()
{
    return {std::string(PrefsKeys::SESSION), std::string(PrefsKeys::INVENTORY), std::string(PrefsKeys::PRISON_LEVEL)};
}

/// None if it is missing or empty. One that can't be read is logged, and counts as missing.
template <class Record>
std::optional<Record> RecordIn(const SavedTexts& texts, std::string_view key)
{
    const auto text = texts.find(key);
    if (text == texts.end() || text->second.empty())
        return std::nullopt;
    try {
        return FromJson<std::optional<Record>>(text->second, key, ReadSettings::Saves());
    } catch (const JsonError& error) {
        Log::Error("While comparing the saves with the cloud's, a record can't be read. {}", error.what());
        return std::nullopt;
    }
}

Version VersionOf(const SessionMetaSave& session)
{
    return session.ApplicationVersion.value_or(EmptyVersion);
}

bool CanBeLoaded(const SessionMetaSave& session)
{
    return ApplicationVersionCheckTool::GetCurrentVersion() >= VersionOf(session);
}

ConflictedSaveState CreateSaveState(OffsetTime saveDateTime, Version version, const SavedTexts& texts)
{
    return {.SaveDateTime = saveDateTime,
            .Inventory = RecordIn<InventorySaveData>(texts, PrefsKeys::INVENTORY).value_or(InventorySaveData()),
            .PrisonLevel = RecordIn<PrisonLevelData>(texts, PrefsKeys::PRISON_LEVEL).value_or(PrisonLevelData()),
            .Version = version};
}

} // namespace

SaveConflictService::SaveConflictService(AuthService& auth, SessionMetaService& sessionMeta, CustomPrefs& prefs,
                                         CloudSavesUIPresenter& presenter, SettingsService& settings,
                                         AnalyticsContextService& analyticsContext)
    : _auth(auth),
      _sessionMeta(sessionMeta),
      _prefs(prefs),
      _presenter(presenter),
      _settings(settings),
      _analyticsContext(analyticsContext)
{
}

Task<> SaveConflictService::CheckSavesConflictAsync(Nakama::SessionPtr session, CancellationToken token)
{
    const Task<SaveConflictResult> comparing = GetSavesConflictResultAsync(session, token);
    const SaveConflictResult result = co_await comparing;
    if (result.Type == SaveConflictType::NoConflict)
        _cloudCopy = CloudCopy::MayBeOverwritten;
    if (result.Type == SaveConflictType::Conflict) {
        const Task<> settling = PlayTestEnvironment::IsRunning ? KeepLocalSaveAsync(token) : SettleAsync(result, token);
        co_await settling;
    }
}

Task<SaveConflictResult> SaveConflictService::GetSavesConflictResultAsync(Nakama::SessionPtr session,
                                                                          CancellationToken token)
{
    SaveConflictResult result;
    const auto reading = ReadCloudAsync(session, SummaryKeys(), token);
    const std::optional<SavedTexts> cloud = co_await reading;
    if (!cloud)
        co_return result;

    const std::optional<SessionMetaSave> later = LaterSessionIn(*cloud);
    result.Type = later ? SaveConflictType::Conflict : SaveConflictType::NoConflict;
    if (later) {
        const Version current = ApplicationVersionCheckTool::GetCurrentVersion();
        result.CanApplyServerSave = CanBeLoaded(*later);
        result.ServerSaveState = CreateSaveState(later->CloudSaveRequest, VersionOf(*later), *cloud);
        result.LocalSaveState =
            CreateSaveState(_sessionMeta.CloudSaveRequest(), current, LoadLocalSavesByKeys(SummaryKeys()));
    }
    co_return result;
}

Task<> SaveConflictService::SettleAsync(SaveConflictResult conflict, CancellationToken token)
{
    while (true) {
        const Task<SaveConflictDecision> asking = _presenter.ShowSaveConflictUIAsync(conflict, token);
        const SaveConflictDecision decision = co_await asking;
        if (decision == SaveConflictDecision::Keep) {
            co_await KeepLocalSaveAsync(token);
            co_return;
        }
        const bool restored = co_await LoadCloudDataToPrefsAsync(token);
        if (restored)
            co_return;
        co_await _presenter.ShowRestoreFailedAsync(token);
    }
}

// Both answers ask for the session again: the player may have thought for longer than a token lasts.

Task<> SaveConflictService::KeepLocalSaveAsync(CancellationToken token)
{
    _cloudCopy = CloudCopy::ToBeDeleted;
    _replacesAnotherGame = true;
    const Nakama::SessionPtr session = co_await _auth.GetCachedOrCreateNewSessionAsync(false);
    if (session) {
        const Task<bool> deleting = FreeCloudCopyAsync(session, token);
        co_await deleting;
    }
}

Task<bool> SaveConflictService::LoadCloudDataToPrefsAsync(CancellationToken token)
{
    const Nakama::SessionPtr session = co_await _auth.GetCachedOrCreateNewSessionAsync(false);
    const auto reading = ReadCloudAsync(session, CloudSaveHelper::AllKeys(), token);
    const std::optional<SavedTexts> cloud = co_await reading;
    // Every upload holds this record. Without it the answer is no saved game, and would only wipe the one here. And a
    // newer version may have uploaded since the player was asked.
    const auto saved = cloud ? RecordIn<SessionMetaSave>(*cloud, PrefsKeys::SESSION) : std::nullopt;
    if (!saved || !CanBeLoaded(*saved))
        co_return false;

    CloudSaveHelper::ApplyStorageObjectsToPrefs(*cloud, _prefs);
    _sessionMeta.LoadSaveAndUpdateSessionsCount();
    _settings.Reload();
    _analyticsContext.Reload();
    _cloudCopy = CloudCopy::MayBeOverwritten;
    co_return true;
}

Task<bool> SaveConflictService::PrepareUploadAsync(Nakama::SessionPtr session, CancellationToken token)
{
    const Task<bool> freeing = FreeCloudCopyAsync(session, token);
    const bool isFree = co_await freeing;
    if (!isFree)
        co_return false;

    // Else it would go up with the stamp "never", or one older than that of the game it replaces. The next device to
    // start would see no conflict, and write its keys among these.
    if (std::exchange(_replacesAnotherGame, false) || _sessionMeta.CloudSaveRequest() == OffsetTime())
        _sessionMeta.NotifyWillTryToMakeCloudSave();
    co_return true;
}

Task<bool> SaveConflictService::FreeCloudCopyAsync(Nakama::SessionPtr session, CancellationToken token)
{
    bool isFree = true;
    if (_cloudCopy == CloudCopy::ToBeDeleted) {
        // Keys that have no text here would stay, and a later restore would mix two games.
        const Task<bool> deleting = ClearCloudPrefsAsync(session, token);
        isFree = co_await deleting;
    } else if (_cloudCopy == CloudCopy::Unchecked) {
        const auto reading = ReadCloudAsync(session, {std::string(PrefsKeys::SESSION)}, token);
        const std::optional<SavedTexts> cloud = co_await reading;
        isFree = cloud && !LaterSessionIn(*cloud);
    }
    if (isFree)
        _cloudCopy = CloudCopy::MayBeOverwritten;
    co_return isFree;
}

Task<bool> SaveConflictService::ClearCloudPrefsAsync(Nakama::SessionPtr session, CancellationToken token)
{
    auto ids = CloudSaveHelper::IdsOf(CloudSaveHelper::AllKeys(), _auth.CloudFeatures().Collection);
    return CloudSaveHelper::DeleteStorageObjectsAsync(_auth.Client(), session, std::move(ids), token);
}

Task<std::optional<SavedTexts>>
SaveConflictService::ReadCloudAsync(Nakama::SessionPtr session, std::vector<std::string> keys, CancellationToken token)
{
    std::optional<SavedTexts> texts;
    if (session) {
        const auto reading = CloudSaveHelper::ReadStorageObjectsAsync(_auth.Client(), session, keys,
                                                                      _auth.CloudFeatures().Collection, token);
        texts = co_await reading;
    }
    co_return texts;
}

std::optional<SessionMetaSave> SaveConflictService::LaterSessionIn(const SavedTexts& cloud) const
{
    const std::optional<SessionMetaSave> saved = RecordIn<SessionMetaSave>(cloud, PrefsKeys::SESSION);
    return saved && saved->CloudSaveRequest > _sessionMeta.CloudSaveRequest() ? saved : std::nullopt;
}

SavedTexts SaveConflictService::LoadLocalSavesByKeys(const std::vector<std::string>& keys) const
{
    SavedTexts texts;
    for (const std::string& key : keys)
        texts[key] = _prefs.GetString(key);
    return texts;
}

} // namespace Game
