#pragma once

#include "Game/Data/Saved/SessionMetaSave.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// Keeps the record "SessionData". Making it counts a session.
class SessionMetaService {
public:
    explicit SessionMetaService(CustomPrefs& customPrefs);

    OffsetTime CloudSaveRequest() const { return _save.Read().CloudSaveRequest; }
    /// `EmptyVersion` if it is unknown.
    Version ApplicationVersion() const;

    /// Call it again after a restore from the cloud has replaced the record.
    void LoadSaveAndUpdateSessionsCount();
    void NotifyWillTryToMakeCloudSave();
    void SaveApplicationVersion(const Version& version);

private:
    SaveRecord<SessionMetaSave> _save;
};

} // namespace Game
