#pragma once

#include "Game/Data/Saved/CloudCopySaveData.h"
#include "Game/Data/Saved/SessionMetaSave.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// Keeps the record "SessionData", and knows by its stamps which copy in the cloud is of this game. Making it counts a
/// session.
class SessionMetaService {
public:
    explicit SessionMetaService(CustomPrefs& customPrefs);

    OffsetTime CloudSaveRequest() const { return _save.Read().CloudSaveRequest; }
    /// `EmptyVersion` if it is unknown.
    Version ApplicationVersion() const;

    /// Call it again after a restore from the cloud has replaced the record.
    void LoadSaveAndUpdateSessionsCount();
    void SaveApplicationVersion(const Version& version);

    /// Gives the record a stamp that is later than any that this game has had or seen, wherever the clock stands.
    void Stamp();
    /// Call it when the texts of an upload have been taken. It stamps the record for the next one.
    void NotifyWillTryToMakeCloudSave();

    /// Whether a copy with that stamp holds what this game has not seen. It does not matter whose clock was right.
    bool IsNews(OffsetTime stamp) const;
    /// Of a copy that is no news, or that the player has given up.
    void NotifyCloudCopySeen(OffsetTime stamp);
    /// Whether other devices could tell this game from that copy.
    bool IsLaterThanCloudCopy() const { return CloudSaveRequest() > _cloudCopy.Read().Seen; }

private:
    CustomPrefs& _prefs;
    SaveRecord<SessionMetaSave> _save;
    SaveRecord<CloudCopySaveData> _cloudCopy;
};

} // namespace Game
