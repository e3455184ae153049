#include "Game/Services/Cloud/SessionMetaService.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Services/Saves/PrefsKeys.h"

#include <random>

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

// Up to a second. Two devices whose clocks are behind the copy that they both know must not make one stamp, although
// their games may have the same seed.
UtcTime::duration RandomStep()
{
    return UtcTime::duration(1 + std::random_device()() % 1'000'000);
}

} // namespace

SessionMetaService::SessionMetaService(CustomPrefs& customPrefs) : _save(customPrefs, PrefsKeys::SESSION)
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
}

void SessionMetaService::NotifyWillTryToMakeCloudSave(OffsetTime seen)
{
    const UtcTime last = std::max(CloudSaveRequest(), seen).utc;
    const UtcTime now = Clock::UtcNow();
    const UtcTime next = now > last ? now : last + RandomStep();
    _save.Edit().CloudSaveRequest = {.utc = std::min(next, LatestStamp)};
}

void SessionMetaService::SaveApplicationVersion(const Version& version)
{
    _save.Edit().ApplicationVersion = version;
}

} // namespace Game
