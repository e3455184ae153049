#pragma once

#include "Game/Data/Saved/SessionMetaSave.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// Keeps the record "SessionData": the stamp of the last upload, the sessions, and the version of the saves. Making it
/// counts a session.
class SessionMetaService {
public:
    explicit SessionMetaService(CustomPrefs& customPrefs);

    OffsetTime CloudSaveRequest() const { return _save.Read().CloudSaveRequest; }
    /// `EmptyVersion` if it is unknown.
    Version ApplicationVersion() const;

    /// Call it again after a restore from the cloud has replaced the record.
    void LoadSaveAndUpdateSessionsCount();
    void SaveApplicationVersion(const Version& version);

    /// Stamps the record with the time, but always later than before, and than `seen`: wherever the clocks stand, what
    /// follows on a copy has a later stamp. When to call it, only `CloudCopyService` knows.
    void NotifyWillTryToMakeCloudSave(OffsetTime seen);

private:
    SaveRecord<SessionMetaSave> _save;
};

} // namespace Game
