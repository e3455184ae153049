#pragma once

#include "KorvaneServices/Nakama/ApiSocialRecords.h"
#include "KorvaneServices/Nakama/IKVSMethodExecutor.h"

namespace KorvaneServices {

class GroupModel;
struct ApiGroupUserList;

/// How a group presents itself, besides its name.
struct GroupProfile {
    OptionalText Description;
    OptionalText AvatarUrl;
    OptionalText LangTag;
};

/// Turns each call of the game server's client into a request of the backend client, and the answer into the client's
/// records. Beyond what `Client` asks for, it covers the rest of the game server's API.
class NakamaMethodExecutor : public Nakama::IKVSMethodExecutor {
public:
    using CallOptions = Nakama::CallOptions;
    using GameCenterIdentity = Nakama::GameCenterIdentity;
    using IClient = Nakama::IClient;
    using Page = Nakama::Page;
    using SessionPtr = Nakama::SessionPtr;
    using SessionVars = Nakama::SessionVars;
    using SignInOptions = Nakama::SignInOptions;
    using Texts = Nakama::Texts;

    static NakamaMethodExecutor& Instance();

    Engine::Task<Nakama::ApiSession> AuthenticateCustomAsync(IClient& client, std::string id, SignInOptions signIn,
                                                             CallOptions options) override;
    Engine::Task<Nakama::ApiSession> AuthenticateDeviceAsync(IClient& client, std::string id, SignInOptions signIn,
                                                             CallOptions options) override;
    Engine::Task<Nakama::ApiSession> AuthenticateGameCenterAsync(IClient& client, GameCenterIdentity identity,
                                                                 SignInOptions signIn, CallOptions options) override;
    Engine::Task<Nakama::ApiSession> AuthenticateGoogleAsync(IClient& client, std::string token, SignInOptions signIn,
                                                             CallOptions options) override;
    Engine::Task<> SessionLogoutAsync(IClient& client, std::string authToken, std::string refreshToken,
                                      CallOptions options) override;
    Engine::Task<Nakama::ApiSession> SessionRefreshAsync(IClient& client, SessionPtr session, SessionVars vars,
                                                         CallOptions options) override;

    Engine::Task<> DeleteStorageObjectsAsync(IClient& client, SessionPtr session,
                                             std::vector<Nakama::ApiDeleteStorageObjectId> ids,
                                             CallOptions options) override;
    Engine::Task<Nakama::ApiStorageObjects> ReadStorageObjectsAsync(IClient& client, SessionPtr session,
                                                                    std::vector<Nakama::ApiReadStorageObjectId> ids,
                                                                    CallOptions options) override;
    Engine::Task<Nakama::ApiStorageObjectAcks>
    WriteStorageObjectsAsync(IClient& client, SessionPtr session, std::vector<Nakama::ApiWriteStorageObject> objects,
                             CallOptions options) override;
    Engine::Task<Nakama::ApiStorageObjectList> NakamaListStorageObjectsAsync(IClient& client, SessionPtr session,
                                                                             std::string collection, int limit,
                                                                             OptionalText cursor,
                                                                             CallOptions options) override;

    Engine::Task<> DeleteAccountAsync(IClient& client, SessionPtr session, CallOptions options) override;
    Engine::Task<Nakama::ApiUsers> GetUsersAsync(IClient& client, SessionPtr session, OptionalTexts ids,
                                                 OptionalTexts usernames, OptionalTexts facebookIds,
                                                 CallOptions options) override;
    Engine::Task<> UpdateAccountAsync(IClient& client, SessionPtr session, Nakama::AccountUpdate update,
                                      CallOptions options) override;

    // The other ways of signing in, and binding them to an account.

    Engine::Task<Nakama::ApiSession> AuthenticateAppleAsync(IClient& client, std::string token, SignInOptions signIn,
                                                            CallOptions options = {});
    Engine::Task<Nakama::ApiSession> AuthenticateEmailAsync(IClient& client, std::string email, std::string password,
                                                            SignInOptions signIn, CallOptions options = {});
    Engine::Task<Nakama::ApiSession> AuthenticateFacebookAsync(IClient& client, std::string token, bool importFriends,
                                                               SignInOptions signIn, CallOptions options = {});
    Engine::Task<Nakama::ApiSession> AuthenticateSteamAsync(IClient& client, std::string token, bool importFriends,
                                                            SignInOptions signIn, CallOptions options = {});

    Engine::Task<> LinkAppleAsync(IClient& client, SessionPtr session, std::string token, CallOptions options = {});
    Engine::Task<> LinkCustomAsync(IClient& client, SessionPtr session, std::string id, CallOptions options = {});
    Engine::Task<> LinkDeviceAsync(IClient& client, SessionPtr session, std::string id, CallOptions options = {});
    Engine::Task<> LinkEmailAsync(IClient& client, SessionPtr session, std::string email, std::string password,
                                  CallOptions options = {});
    Engine::Task<> LinkFacebookAsync(IClient& client, SessionPtr session, std::string token,
                                     std::optional<bool> importFriends, CallOptions options = {});
    Engine::Task<> LinkGameCenterAsync(IClient& client, SessionPtr session, GameCenterIdentity identity,
                                       CallOptions options = {});
    Engine::Task<> LinkGoogleAsync(IClient& client, SessionPtr session, std::string token, CallOptions options = {});
    Engine::Task<> LinkSteamAsync(IClient& client, SessionPtr session, std::string token, bool sync,
                                  CallOptions options = {});

    Engine::Task<> UnlinkAppleAsync(IClient& client, SessionPtr session, std::string token, CallOptions options = {});
    Engine::Task<> UnlinkCustomAsync(IClient& client, SessionPtr session, std::string id, CallOptions options = {});
    Engine::Task<> UnlinkDeviceAsync(IClient& client, SessionPtr session, std::string id, CallOptions options = {});
    Engine::Task<> UnlinkEmailAsync(IClient& client, SessionPtr session, std::string email, std::string password,
                                    CallOptions options = {});
    Engine::Task<> UnlinkFacebookAsync(IClient& client, SessionPtr session, std::string token,
                                       CallOptions options = {});
    Engine::Task<> UnlinkGameCenterAsync(IClient& client, SessionPtr session, GameCenterIdentity identity,
                                         CallOptions options = {});
    Engine::Task<> UnlinkGoogleAsync(IClient& client, SessionPtr session, std::string token, CallOptions options = {});
    Engine::Task<> UnlinkSteamAsync(IClient& client, SessionPtr session, std::string token, CallOptions options = {});

    Engine::Task<Nakama::ApiAccount> GetAccountAsync(IClient& client, SessionPtr session, CallOptions options = {});
    Engine::Task<Nakama::ApiStorageObjectList> ListUsersStorageObjectsAsync(IClient& client, SessionPtr session,
                                                                            std::string collection, std::string userId,
                                                                            Page page, CallOptions options = {});

    // Other players. These are in NakamaMethodExecutorSocial.cpp.

    Engine::Task<> AddFriendsAsync(IClient& client, SessionPtr session, OptionalTexts ids, OptionalTexts usernames,
                                   CallOptions options = {});
    Engine::Task<> BlockFriendsAsync(IClient& client, SessionPtr session, OptionalTexts ids, OptionalTexts usernames,
                                     CallOptions options = {});
    Engine::Task<> DeleteFriendsAsync(IClient& client, SessionPtr session, OptionalTexts ids, OptionalTexts usernames,
                                      CallOptions options = {});
    Engine::Task<Nakama::ApiFriendList> ListFriendsAsync(IClient& client, SessionPtr session, std::optional<int> state,
                                                         Page page, CallOptions options = {});

    Engine::Task<> DeleteNotificationsAsync(IClient& client, SessionPtr session, Texts ids, CallOptions options = {});
    Engine::Task<Nakama::ApiNotificationList> ListNotificationsAsync(IClient& client, SessionPtr session, Page page,
                                                                     CallOptions options = {});

    Engine::Task<> AddGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, Texts ids,
                                      CallOptions options = {});
    Engine::Task<> BanGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, Texts ids,
                                      CallOptions options = {});
    Engine::Task<> JoinGroupAsync(IClient& client, SessionPtr session, std::string groupId, CallOptions options = {});
    Engine::Task<> LeaveGroupAsync(IClient& client, SessionPtr session, std::string groupId, CallOptions options = {});
    Engine::Task<> DeleteGroupAsync(IClient& client, SessionPtr session, std::string groupId, CallOptions options = {});
    Engine::Task<GroupModel> NakamaCreateGroupAsync(IClient& client, SessionPtr session, std::string name,
                                                    GroupProfile profile, bool open, int maxCount,
                                                    CallOptions options = {});
    Engine::Task<> NakamaUpdateGroupAsync(IClient& client, SessionPtr session, std::string groupId, OptionalText name,
                                          GroupProfile profile, bool open, CallOptions options = {});
    Engine::Task<> NakamaPromoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, Texts ids,
                                                CallOptions options = {});
    Engine::Task<> NakamaDemoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId,
                                               Texts usernames, CallOptions options = {});
    Engine::Task<> NakamaKickGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, Texts ids,
                                             CallOptions options = {});
    Engine::Task<Nakama::ApiGroupList> NakamaListGroupsAsync(IClient& client, SessionPtr session, OptionalText name,
                                                             Page page, OptionalText langTag,
                                                             std::optional<int> members, std::optional<bool> open,
                                                             CallOptions options = {});
    Engine::Task<ApiGroupUserList> NakamaListGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId,
                                                             std::optional<int> state, Page page,
                                                             CallOptions options = {});
    Engine::Task<Nakama::ApiUserGroupList> NakamaListUserGroupsAsync(IClient& client, SessionPtr session,
                                                                     std::string userId, std::optional<int> state,
                                                                     Page page, CallOptions options = {});

    Engine::Task<Nakama::ApiLeaderboardRecordList>
    ListLeaderboardRecordsAsync(IClient& client, SessionPtr session, std::string leaderboardId, OptionalTexts ownerIds,
                                std::optional<int64_t> expiry, Page page, CallOptions options = {});
    Engine::Task<Nakama::ApiLeaderboardRecordList>
    ListLeaderboardRecordsAroundOwnerAsync(IClient& client, SessionPtr session, std::string leaderboardId,
                                           std::string userId, std::optional<int64_t> expiry, Page page,
                                           CallOptions options = {});
    Engine::Task<Nakama::ApiLeaderboardRecord> WriteLeaderboardRecordAsync(IClient& client, SessionPtr session,
                                                                           std::string leaderboardId, int64_t score,
                                                                           int64_t subScore, OptionalText metadata,
                                                                           Nakama::ApiOperator apiOperator,
                                                                           CallOptions options = {});

    Engine::Task<Nakama::ApiChannelMessageList> NakamaListChannelMessagesAsync(IClient& client, SessionPtr session,
                                                                               std::string channelId, Page page,
                                                                               bool forward, CallOptions options = {});
};

} // namespace KorvaneServices
