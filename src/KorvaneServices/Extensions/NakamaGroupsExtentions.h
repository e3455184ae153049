/*
 * Awaitable calls for finding, creating, changing and leaving groups and for managing their
 * members, with the structs that carry their longer argument lists. GroupSearch and
 * AcceptableGroupSearch feed the two searches, and GroupSettings serves both creation and update,
 * with name and size passed separately. Calls that add several users report refusals for each user
 * in AddGroupUsersExclusivelyResult, while the single-user form reports its refusal as a failure
 * of the Task.
 */
#pragma once

#include "KorvaneServices/Models/GroupModels.h"
#include "KorvaneServices/Nakama/IClient.h"

/// Groups, through the publisher's API.
namespace Nakama::NakamaGroupsExtentions {

// Used by the two search structs; the member and user group listings take their limit from the
// caller.
inline constexpr int DefaultLimit = 50;

/// What is absent does not narrow the search.
struct GroupSearch {
    OptionalText Name;
    OptionalText Subname;
    OptionalText LangTag;
    std::optional<int> Size;
    std::optional<bool> Open;
    std::optional<bool> IsFull;
    std::optional<bool> HasFilters;
    // Not sent as it is: the request gets what its Filters() returns.
    KorvaneServices::GroupFiltersQuery Query;
    int Limit = DefaultLimit;
    OptionalText Cursor;
    std::optional<bool> CheckUsersGroups;
    std::optional<bool> ShuffleGroups;
    // An absent list and an empty one are different values, and each is passed on unchanged.
    OptionalTexts GroupIds;
};

// A narrower set of criteria than GroupSearch, but with several language tags instead of one.
// Fields left empty are still handed to the request as empty optionals.
struct AcceptableGroupSearch {
    OptionalText Name;
    OptionalTexts LangTags;
    int Limit = DefaultLimit;
    OptionalText Cursor;
    KorvaneServices::GroupFiltersQuery Query;
};

/// Besides its name and size.
struct GroupSettings {
    OptionalText Description;
    OptionalText AvatarUrl;
    OptionalText LangTag;
    std::optional<bool> Open;
    // Unlike the fields above it is not a std::optional, and both creation and update copy it into
    // their request whatever it holds.
    KorvaneServices::JsonObject Metadata;
    // Creation reads only the filters to set; an update also reads the filters to remove.
    KorvaneServices::GroupFiltersModifier Filters;
};

// An empty map means that the response listed no errors, including when it had no error map at
// all. Adding can succeed for some users and not for others, so look at the map even when the Task
// completes.
struct AddGroupUsersExclusivelyResult {
    /// For each user who was not added, the reason.
    KorvaneServices::TextMap Errors;
};

Engine::Task<KorvaneServices::ListGroupsResult> ListGroupsExAsync(IClient& client, SessionPtr session,
                                                                  GroupSearch search, CallOptions options = {});
Engine::Task<KorvaneServices::ListGroupsResult>
ListAcceptableGroupsAsync(IClient& client, SessionPtr session, AcceptableGroupSearch search, CallOptions options = {});
// limit and cursor have no defaults; pass std::nullopt as cursor when there is none. state is a
// number here, not a GroupUserState.
Engine::Task<KorvaneServices::ApiGroupUserList> ListGroupUsersExAsync(IClient& client, SessionPtr session,
                                                                      std::string groupId, bool onlyMembers,
                                                                      std::optional<int> state, int limit,
                                                                      OptionalText cursor, CallOptions options = {});
// Lists by user rather than by group. With std::nullopt as state, no state is written into the
// request.
Engine::Task<KorvaneServices::ListUserGroupsResult>
ListUserGroupsExAsync(IClient& client, SessionPtr session, std::string userId,
                      std::optional<KorvaneServices::GroupUserState> state, std::optional<int> limit,
                      OptionalText cursor, CallOptions options = {});

// exclusive has three forms, true, false and absent, and is sent as given.
Engine::Task<KorvaneServices::GroupModel> CreateGroupExAsync(IClient& client, SessionPtr session, std::string name,
                                                             int size, GroupSettings group,
                                                             std::optional<bool> exclusive, CallOptions options = {});
// The same as CreateGroupExAsync with exclusive set to true.
Engine::Task<KorvaneServices::GroupModel> CreateGroupExclusivelyAsync(IClient& client, SessionPtr session,
                                                                      std::string name, int size, GroupSettings group,
                                                                      CallOptions options = {});
/// What is absent stays as it is.
Engine::Task<KorvaneServices::GroupModel> UpdateGroupExAsync(IClient& client, SessionPtr session, std::string groupId,
                                                             OptionalText name, std::optional<int> size,
                                                             GroupSettings group, CallOptions options = {});
// Replaces nothing but metadata in what it sends; to change other settings too, use
// UpdateGroupExAsync.
Engine::Task<> WriteGroupMetadataAsync(IClient& client, SessionPtr session, std::string groupId,
                                       KorvaneServices::JsonObject metadata, CallOptions options = {});

Engine::Task<> JoinGroupExclusivelyAsync(IClient& client, SessionPtr session, std::string groupId,
                                         CallOptions options = {});
Engine::Task<> LeaveGroupExclusiveAsync(IClient& client, SessionPtr session, std::string groupId,
                                        CallOptions options = {});
// Takes only the id that is sent as GroupId, with no second id for another group.
Engine::Task<> ChangeUserGroupAsync(IClient& client, SessionPtr session, std::string groupId, CallOptions options = {});

// Refusals of single users do not throw here; they are returned in Errors, keyed by user id.
Engine::Task<AddGroupUsersExclusivelyResult> AddGroupUsersExclusivelyAsync(IClient& client, SessionPtr session,
                                                                           std::string groupId, Texts userIds,
                                                                           CallOptions options = {});
/// Fails with the server's reason if he was not added.
Engine::Task<> AddGroupUserExclusivelyAsync(IClient& client, SessionPtr session, std::string groupId,
                                            std::string userId, CallOptions options = {});
// Repeated ids are sent once, and their order is not kept.
Engine::Task<> PromoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, int state, Texts ids,
                                      CallOptions options = {});
// Converts the state to its number and calls the int overload, so both send the same request.
Engine::Task<> PromoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId,
                                      KorvaneServices::GroupUserState state, Texts ids, CallOptions options = {});
// Treats ids as PromoteGroupUsersAsync does: duplicates are dropped before sending.
Engine::Task<> DemoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, int state, Texts ids,
                                     CallOptions options = {});
Engine::Task<> DemoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId,
                                     KorvaneServices::GroupUserState state, Texts ids, CallOptions options = {});
Engine::Task<> TransferSuperadminRightsAsync(IClient& client, SessionPtr session, std::string groupId,
                                             std::string userId, CallOptions options = {});
// postMoreInfoToChat must be given explicitly, if only as std::nullopt. Repeated user ids are not
// removed here, unlike when promoting or demoting.
Engine::Task<> KickGroupUsersExAsync(IClient& client, SessionPtr session, std::string groupId, Texts userIds,
                                     std::optional<bool> postMoreInfoToChat, CallOptions options = {});

} // namespace Nakama::NakamaGroupsExtentions
