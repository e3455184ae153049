#pragma once

#include "Engine/Records/Dates.h"
#include "Game/Data/Saved/CloudCopySaveData.h"
#include "Game/Services/Cloud/CloudSaveHelper.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

class AuthService;
class SessionMetaService;

/// The copy of the game in the cloud, and whether an upload may replace it. Each copy bears the stamp of its record
/// "SessionData". One that is later than this game knows is news: another device has played since.
///
/// | The copy | An upload |
/// |---|---|
/// | can't be read | waits for the next round |
/// | is news | waits for the next start, which asks the player |
/// | was given up by the player | goes out with all keys, once the copy is deleted |
/// | is gone | goes out with all keys |
/// | is known | goes out with what has changed |
class CloudCopyService final : public BaseDisposable {
public:
    CloudCopyService(AuthService& auth, SessionMetaService& sessionMeta, CustomPrefs& prefs);

    /// After the records of another game have replaced those here.
    void Reload();

    /// Whether a copy with that stamp holds what this game has not seen, whichever clock was right.
    bool IsNews(OffsetTime stamp) const;
    /// Whether this game has come from the cloud, and no upload has followed, in whatever run.
    bool HasSentNothingSinceLoad() const;
    /// The player keeps his own game. The copy with that stamp is news no more, and makes room when it can.
    void GiveUp(OffsetTime stamp) { _givenUp = stamp; }

    /// What is to be uploaded now, or none if the upload has to wait: see above. Its keys are no longer dirty.
    Task<std::optional<std::vector<Nakama::WriteStorageObject>>> TakeUploadAsync(Nakama::SessionPtr session,
                                                                                 CancellationToken token);
    /// The first step of that, which deletes a copy that was given up. Returns false if the upload has to wait.
    Task<bool> MakeRoomAsync(Nakama::SessionPtr session, CancellationToken token);

    /// None after an error, or without a session.
    Task<std::optional<SavedTexts>> ReadAsync(Nakama::SessionPtr session, std::vector<std::string> keys,
                                              CancellationToken token);
    /// Returns whether the server has confirmed it.
    Task<bool> DeleteAsync(Nakama::SessionPtr session, CancellationToken token);

private:
    AuthService& _auth;
    SessionMetaService& _sessionMeta;
    CustomPrefs& _prefs;
    /// The stamps that this game knows, beside its own.
    SaveRecord<CloudCopySaveData> _known;
    /// Until that copy is deleted.
    std::optional<OffsetTime> _givenUp;
};

} // namespace Game
