#include "Game/Services/Cloud/SessionMetaService.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Services/Saves/CustomPrefs.h"

HalvexTools::Version Engine::StoredForm<HalvexTools::Version>::Read(const std::string& text)
{
    if (const auto version = HalvexTools::Version::TryParse(text))
        return *version;
    throw std::invalid_argument("'" + text + "' is no version, such as 1.18.3.");
}

namespace Game {

SessionMetaService::SessionMetaService(CustomPrefs& customPrefs) : _customPrefs(customPrefs)
{
    LoadSaveAndUpdateSessionsCount();
}

Version SessionMetaService::ApplicationVersion() const
{
    return _save.ApplicationVersion.value_or(ApplicationVersionCheckTool::EmptyVersion);
}

void SessionMetaService::LoadSaveAndUpdateSessionsCount()
{
    _save = _customPrefs.GetObject<SessionMetaSave>(PrefsKeys::SESSION);
    _save.Sessions = SaturatingAdd(_save.Sessions, 1);
    Save();
}

void SessionMetaService::NotifyWillTryToMakeCloudSave()
{
    _save.CloudSaveRequest = {.utc = Clock::UtcNow()};
    Save();
}

void SessionMetaService::SaveApplicationVersion(const Version& version)
{
    _save.ApplicationVersion = version;
    Save();
}

void SessionMetaService::Save()
{
    _customPrefs.SetObject(PrefsKeys::SESSION, _save);
}

} // namespace Game
