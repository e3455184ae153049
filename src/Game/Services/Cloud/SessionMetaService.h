#pragma once

#include "Game/Data/Saved/SessionMetaSave.h"

namespace Game {

class CustomPrefs;

/// Keeps the record "SessionData". Making it counts a session, and every change is written at once.
class SessionMetaService {
public:
    explicit SessionMetaService(CustomPrefs& customPrefs);

    OffsetTime CloudSaveRequest() const { return _save.CloudSaveRequest; }
    /// `EmptyVersion` if it is unknown.
    Version ApplicationVersion() const;

    /// Call it again after a restore from the cloud has replaced the record.
    void LoadSaveAndUpdateSessionsCount();
    void NotifyWillTryToMakeCloudSave();
    void SaveApplicationVersion(const Version& version);

private:
    void Save();

    CustomPrefs& _customPrefs;
    SessionMetaSave _save;
};

} // namespace Game
