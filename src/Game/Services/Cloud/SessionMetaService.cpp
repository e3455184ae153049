#include "Game/Services/Cloud/SessionMetaService.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Services/Saves/DeviceKeys.h"

HalvexTools::Version Engine::StoredForm<HalvexTools::Version>::Read(const std::string& text)
{
    if (const auto version = HalvexTools::Version::TryParse(text))
        return *version;
    throw std::invalid_argument("'" + text + "' is no version, such as 1.18.3.");
}

namespace Game {
namespace {

// A later year could not be read back.
constexpr UtcTime LatestStamp = std::chrono::sys_days(std::chrono::year(9999) / 12 / 31);

} // namespace

SessionMetaService::SessionMetaService(CustomPrefs& customPrefs)
    : _prefs(customPrefs), _save(customPrefs, PrefsKeys::SESSION), _cloudCopy(customPrefs, PrefsKeys::CLOUD_COPY)
{
    LoadSaveAndUpdateSessionsCount();
}

Version SessionMetaService::ApplicationVersion() const
{
    return _save.Read().ApplicationVersion.value_or(ApplicationVersionCheckTool::EmptyVersion);
}

void SessionMetaService::LoadSaveAndUpdateSessionsCount()
{
    _save.Reload();
    int& sessions = _save.Edit().Sessions;
    sessions = SaturatingAdd(sessions, 1);

    // A game that has just come from the cloud, or from a version that did not keep this.
    _cloudCopy.Reload();
    if (!_prefs.HasKey(PrefsKeys::CLOUD_COPY))
        _cloudCopy.FillIn().Seen = CloudSaveRequest();
}

void SessionMetaService::Stamp()
{
    const UtcTime last = std::max(CloudSaveRequest(), _cloudCopy.Read().Seen).utc;
    const UtcTime next = std::max(Clock::UtcNow(), last + UtcTime::duration(1));
    _save.Edit().CloudSaveRequest = {.utc = std::min(next, LatestStamp)};
}

void SessionMetaService::NotifyWillTryToMakeCloudSave()
{
    _cloudCopy.Edit().Sent = CloudSaveRequest();
    Stamp();
}

// The record's own stamp may be there too: an upload can be quicker than the disk, and the game be killed just then.
bool SessionMetaService::IsNews(OffsetTime stamp) const
{
    const CloudCopySaveData& known = _cloudCopy.Read();
    return stamp > known.Seen && stamp != known.Sent && stamp != CloudSaveRequest();
}

void SessionMetaService::NotifyCloudCopySeen(OffsetTime stamp)
{
    if (stamp != _cloudCopy.Read().Seen)
        _cloudCopy.Edit().Seen = stamp;
}

void SessionMetaService::SaveApplicationVersion(const Version& version)
{
    _save.Edit().ApplicationVersion = version;
}

} // namespace Game
