#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

// What the game hands to the game server's client, and gets from it. A list that the server has left out is empty.

namespace Nakama {

using OptionalText = std::optional<std::string>;
using Texts = std::vector<std::string>;
using OptionalTexts = std::optional<Texts>;
/// What a sign-in puts into its session.
using SessionVars = std::optional<std::map<std::string, std::string>>;

struct ApiSession {
    bool Created = false;
    OptionalText RefreshToken;
    OptionalText Token;
};

/// One of the player's own objects, in whatever version.
struct StorageObjectId {
    std::string Collection;
    std::string Key;
};

/// It overwrites what is there, and only its owner may read and write it.
struct WriteStorageObject {
    std::string Collection;
    std::string Key;
    std::string Value;

    static constexpr int PermissionRead = 1;
    static constexpr int PermissionWrite = 1;
};

struct ApiDeleteStorageObjectId {
    OptionalText Collection;
    OptionalText Key;
    OptionalText Version;
};

struct ApiReadStorageObjectId {
    OptionalText Collection;
    OptionalText Key;
    OptionalText UserId;
};

struct ApiWriteStorageObject {
    OptionalText Collection;
    OptionalText Key;
    int PermissionRead = 0;
    int PermissionWrite = 0;
    OptionalText Value;
    OptionalText Version;
};

struct ApiStorageObject {
    OptionalText Collection;
    OptionalText CreateTime;
    OptionalText Key;
    int PermissionRead = 0;
    int PermissionWrite = 0;
    OptionalText UpdateTime;
    OptionalText UserId;
    OptionalText Value;
    OptionalText Version;
};

struct ApiStorageObjects {
    std::vector<ApiStorageObject> Objects;
};

struct ApiStorageObjectList {
    /// Absent or empty on the last page.
    OptionalText Cursor;
    std::vector<ApiStorageObject> Objects;
};

struct ApiStorageObjectAck {
    OptionalText Collection;
    OptionalText Key;
    OptionalText UserId;
    OptionalText Version;
};

struct ApiStorageObjectAcks {
    std::vector<ApiStorageObjectAck> Acks;
};

struct ApiUser {
    OptionalText AppleId;
    OptionalText AvatarUrl;
    OptionalText CreateTime;
    OptionalText DisplayName;
    int EdgeCount = 0;
    OptionalText FacebookId;
    OptionalText FacebookInstantGameId;
    OptionalText GamecenterId;
    OptionalText GoogleId;
    OptionalText Id;
    OptionalText LangTag;
    OptionalText Location;
    OptionalText Metadata;
    bool Online = false;
    OptionalText SteamId;
    OptionalText Timezone;
    OptionalText UpdateTime;
    OptionalText Username;
    int64_t Rating = 0;
    int64_t Level = 0;
    std::map<std::string, int> ResorceRequestHelpCount;
    bool IsCheater = false;
};

struct ApiUsers {
    std::vector<ApiUser> Users;
};

struct ApiAccountDevice {
    OptionalText Id;
    std::map<std::string, std::string> Vars;
};

struct ApiAccount {
    OptionalText CustomId;
    std::vector<ApiAccountDevice> Devices;
    OptionalText DisableTime;
    OptionalText Email;
    std::optional<ApiUser> User;
    OptionalText VerifyTime;
    OptionalText Wallet;
};

/// What is absent stays as it is.
struct AccountUpdate {
    OptionalText Username;
    OptionalText DisplayName;
    OptionalText AvatarUrl;
    OptionalText LangTag;
    OptionalText Location;
    OptionalText Timezone;
};

/// What Game Center gives a player to prove who he is.
struct GameCenterIdentity {
    std::string BundleId;
    std::string PlayerId;
    std::string PublicKeyUrl;
    std::string Salt;
    std::string Signature;
    std::string Timestamp;
};

/// What all kinds of signing in have in common.
struct SignInOptions {
    /// For an account that is made. Without one, the server makes a name up.
    OptionalText Username;
    /// Whether to make the account if there is none.
    bool Create = true;
    SessionVars Vars;
};

} // namespace Nakama
