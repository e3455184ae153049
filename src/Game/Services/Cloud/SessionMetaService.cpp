#include "Game/Services/Cloud/SessionMetaService.h"

#include "Game/Base/SaturatingMath.h"

HalvexTools::Version Engine::StoredForm<HalvexTools::Version>::Read(const std::string& text)
{
    if (const auto version = HalvexTools::Version::TryParse(text))
        return *version;
    throw std::invalid_argument("'" + text + "' is no version, such as 1.18.3.");
}

namespace Game {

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

void SessionMetaService::NotifyWillTryToMakeCloudSave()
{
    _save.Edit().CloudSaveRequest = {.utc = Clock::UtcNow()};
}

void SessionMetaService::SaveApplicationVersion(const Version& version)
{
    _save.Edit().ApplicationVersion = version;
}

} // namespace Game
