#include "Game/Services/Cloud/CloudCopyService.h"

#include "Engine/Core/Waits.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/RecordIn.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Saves/DeviceKeys.h"

namespace Game {

CloudCopyService::CloudCopyService(AuthService& auth, SessionMetaService& sessionMeta, CustomPrefs& prefs)
    : _auth(auth), _sessionMeta(sessionMeta), _prefs(prefs), _known(prefs, PrefsKeys::CLOUD_COPY)
{
    Reload();
}

void CloudCopyService::Reload()
{
    _known.Reload();
    // A game that has just come from the cloud, or from a version that did not keep this.
    if (!_prefs.HasKey(PrefsKeys::CLOUD_COPY))
        _known.FillIn().Seen = _sessionMeta.CloudSaveRequest();
}

// The record's own stamp may be there too: an upload can be quicker than the disk, and the game be killed just then.
bool CloudCopyService::IsNews(OffsetTime stamp) const
{
    const CloudCopySaveData& known = _known.Read();
    return stamp > known.Seen && stamp != known.Sent && stamp != _sessionMeta.CloudSaveRequest();
}

// An upload leaves the game with a later stamp than the copy's. One that was never in the cloud has none.
bool CloudCopyService::HasSentNothingSinceLoad() const
{
    const OffsetTime stamp = _sessionMeta.CloudSaveRequest();
    return stamp != OffsetTime() && stamp == _known.Read().Seen;
}

Task<std::optional<std::vector<Nakama::WriteStorageObject>>>
CloudCopyService::TakeUploadAsync(Nakama::SessionPtr session, CancellationToken token)
{
    const Task<bool> making = MakeRoomAsync(session, token);
    const bool hasRoom = co_await making;
    if (!hasRoom)
        co_return std::nullopt;

    // This game enters the cloud, for the first time or after Keep or Load. Else it would go up with the stamp "never",
    // or that of the copy. Another device would see no news, and write its keys among these.
    const bool isNewThere = _sessionMeta.CloudSaveRequest() <= _known.Read().Seen;
    if (isNewThere)
        _sessionMeta.NotifyWillTryToMakeCloudSave(_known.Read().Seen);

    // Only here are all records of one moment, so that a balance and what it paid for travel together.
    co_await Next(FramePoint::Commit);
    if (isNewThere)
        Preferences::Current().Flush(); // whoever is killed right after the upload must know this stamp for his own
    auto upload = CloudSaveHelper::ConstructWriteObjectsFromPrefsAndClear(_prefs, _auth.CloudFeatures().Collection);

    // The next stamp comes after the texts were taken: an upload carries that of the attempt before it. So a device
    // that starts again never finds the cloud ahead of itself.
    _known.Edit().Sent = _sessionMeta.CloudSaveRequest();
    _sessionMeta.NotifyWillTryToMakeCloudSave(_known.Read().Seen);
    co_return upload;
}

Task<bool> CloudCopyService::MakeRoomAsync(Nakama::SessionPtr session, CancellationToken token)
{
    const auto reading = ReadAsync(session, {std::string(PrefsKeys::SESSION)}, token);
    const std::optional<SavedTexts> cloud = co_await reading;
    if (!cloud)
        co_return false;
    const auto copy = RecordIn<SessionMetaSave>(*cloud, PrefsKeys::SESSION);
    if (copy && copy->CloudSaveRequest != _givenUp && IsNews(copy->CloudSaveRequest))
        co_return false;

    if (_givenUp) {
        // Keys that have no text here would stay, and a later restore would mix two games.
        const Task<bool> deleting = DeleteAsync(session, token);
        const bool isDeleted = co_await deleting;
        if (!isDeleted)
            co_return false;
    }

    if (copy || _givenUp)
        _known.Edit().Seen = _givenUp ? *_givenUp : copy->CloudSaveRequest;
    if (!copy || _givenUp)
        _prefs.MarkKeysDirty(PrefsKeys::Keys);
    _givenUp.reset();
    co_return true;
}

Task<std::optional<SavedTexts>> CloudCopyService::ReadAsync(Nakama::SessionPtr session, std::vector<std::string> keys,
                                                            CancellationToken token)
{
    std::optional<SavedTexts> texts;
    if (session) {
        const auto reading = CloudSaveHelper::ReadStorageObjectsAsync(_auth.Client(), session, std::move(keys),
                                                                      _auth.CloudFeatures().Collection, token);
        texts = co_await reading;
    }
    co_return texts;
}

Task<bool> CloudCopyService::DeleteAsync(Nakama::SessionPtr session, CancellationToken token)
{
    auto ids = CloudSaveHelper::IdsOf(CloudSaveHelper::AllKeys(), _auth.CloudFeatures().Collection);
    return CloudSaveHelper::DeleteStorageObjectsAsync(_auth.Client(), session, std::move(ids), token);
}

} // namespace Game
