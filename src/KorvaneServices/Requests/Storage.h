#pragma once

#include "KorvaneServices/Common/KorvaneAppInfo.h"
#include "KorvaneServices/Http/ExecuteRequest.h"

// What a player keeps on the game server: JSON texts, by collection and key.

namespace KorvaneServices {

struct StorageObjectIdentifier {
    OptionalText Collection;
    OptionalText Key;
    /// For deleting: only this version.
    OptionalText Version;
    /// For reading: whose object.
    OptionalText UserId;
};
KVS_RECORD(StorageObjectIdentifier, (Collection, "collection"), (Key, "key"), (Version, "version"), (UserId, "user_id"))

struct StorageObjectUpdate {
    OptionalText Collection;
    OptionalText Key;
    OptionalText Value;
    /// The server writes only if it has this version.
    OptionalText Version;
    int PermissionRead = 0;
    int PermissionWrite = 0;
};
KVS_RECORD(StorageObjectUpdate, (Collection, "collection"), (Key, "key"), (Value, "value"), (Version, "version"),
           (PermissionRead, "permission_read"), (PermissionWrite, "permission_write"))

struct StorageObject {
    OptionalText Collection;
    OptionalText Key;
    OptionalText UserId;
    OptionalText Version;
    OptionalText CreateTime;
    int PermissionRead = 0;
    int PermissionWrite = 0;
    OptionalText UpdateTime;
    OptionalText Value;
};
KVS_RECORD(StorageObject, (Collection, "collection"), (Key, "key"), (UserId, "user_id"), (Version, "version"),
           (CreateTime, "create_time"), (PermissionRead, "permission_read"), (PermissionWrite, "permission_write"),
           (UpdateTime, "update_time"), (Value, "value"))

struct StorageObjectCollection {
    /// Where the next page starts. Absent or empty on the last.
    OptionalText Cursor;
    OptionalList<StorageObject> Objects;
};
KVS_RECORD(StorageObjectCollection, (Cursor, "cursor"), (Objects, "objects"))

struct StorageObjectAcknowledgement {
    OptionalText Collection;
    OptionalText Key;
    OptionalText UserId;
    OptionalText Version;
};
KVS_RECORD(StorageObjectAcknowledgement, (Collection, "collection"), (Key, "key"), (UserId, "user_id"),
           (Version, "version"))

struct StorageObjectUpdateAcknowledgements {
    OptionalList<StorageObjectAcknowledgement> Acknowledgements;
};
KVS_RECORD(StorageObjectUpdateAcknowledgements, (Acknowledgements, "acks"))

/// A key that the player holds.
struct StorageDeclaration {
    OptionalText Collection;
    OptionalText Key;
    UtcTime CreateTime = Engine::EarliestTime;
    UtcTime UpdateTime = Engine::EarliestTime;
};
KVS_RECORD(StorageDeclaration, (Collection, "collection"), (Key, "key"), (CreateTime, "create_time"),
           (UpdateTime, "update_time"))

struct StorageDeclarationCollection {
    OptionalText Cursor;
    OptionalList<StorageDeclaration> Declarations;
};
KVS_RECORD(StorageDeclarationCollection, (Cursor, "cursor"), (Declarations, "objects"))

struct GetStorageObjectsResponse : TypedResponse<StorageObjectCollection> {
    const auto& Objects() const { return Result; }
};

struct GetUserStorageDeclarationsResponse : TypedResponse<StorageDeclarationCollection> {
    const auto& Declarations() const { return Result; }
};

struct WriteStorageObjectsResponse : TypedResponse<StorageObjectUpdateAcknowledgements> {
    const auto& Acknowledgments() const { return Result; }
};

struct DeleteAllStorageExceptRequest : SessionRequest<> {
    static constexpr Route route = Delete("api/{AppKey}/v1/storage/except");

    struct Body {
        OptionalList<StorageObjectIdentifier> Exceptions;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(DeleteAllStorageExceptRequest::Body, (Exceptions, "storages"))
BOOST_DESCRIBE_STRUCT(DeleteAllStorageExceptRequest, (), (RequestBody))

struct DeleteStorageObjectsRequest : SessionRequest<> {
    static constexpr Route route = Put("/v2/storage/delete");

    struct Body {
        OptionalList<StorageObjectIdentifier> ObjectIds;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(DeleteStorageObjectsRequest::Body, (ObjectIds, "object_ids"))
BOOST_DESCRIBE_STRUCT(DeleteStorageObjectsRequest, (), (RequestBody))

struct GetStorageCollectionRequest : SessionRequest<GetStorageObjectsResponse> {
    static constexpr Route route = Get("/v2/storage/{Collection}").Needs("Collection");
    std::string Collection;
    OptionalText UserId;
    std::optional<int> Limit;
    OptionalText Cursor;
};
KVS_RECORD(GetStorageCollectionRequest, (Collection, "Collection"), (UserId, "user_id"), (Limit, "limit"),
           (Cursor, "cursor"))

struct GetStorageObjectsRequest : SessionRequest<GetStorageObjectsResponse> {
    static constexpr Route route = Post("/v2/storage");

    using Body = DeleteStorageObjectsRequest::Body;

    std::optional<Body> RequestBody;
};
BOOST_DESCRIBE_STRUCT(GetStorageObjectsRequest, (), (RequestBody))

struct GetUsersStorageCollectionRequest : SessionRequest<GetStorageObjectsResponse> {
    static constexpr Route route = Get("/v2/storage/{Collection}/{UserId}").Needs("Collection", "UserId");
    std::string Collection;
    std::string UserId;
    std::optional<int> Limit;
    OptionalText Cursor;
};
KVS_RECORD(GetUsersStorageCollectionRequest, (Collection, "Collection"), (UserId, "UserId"), (Limit, "limit"),
           (Cursor, "cursor"))

struct GetUserStorageDeclarationsRequest : SessionRequest<GetUserStorageDeclarationsResponse> {
    static constexpr Route route = Post("api/{AppKey}/v1/storage/keys");

    struct Body {
        OptionalText Cursor;
        int Limit = 0;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(GetUserStorageDeclarationsRequest::Body, (Cursor, "cursor"), (Limit, "limit"))
BOOST_DESCRIBE_STRUCT(GetUserStorageDeclarationsRequest, (), (RequestBody))

/// Its query tells of the device, and of the game's progress at the moment when the request is made.
struct WriteStorageObjectsRequest : SessionRequest<WriteStorageObjectsResponse> {
    static constexpr Route route = Put("/v2/storage").Needs("RequestBody");

    struct Body {
        OptionalList<StorageObjectUpdate> Objects;
    };

    std::optional<Body> RequestBody;
    std::string Idfa = KorvaneAppInfo::Instance().Idfa();
    std::string DeviceId = KorvaneAppInfo::Instance().DeviceId();
    std::string AppKey = KorvaneAppInfo::Instance().AppKey();
    std::string BuildVersion = KorvaneAppInfo::Instance().AppVersion();
    int Level = KorvaneAppInfo::Instance().GetLevel();
    int PTime = KorvaneAppInfo::Instance().GetPlayingTime();
};
KVS_RECORD(WriteStorageObjectsRequest::Body, (Objects, "objects"))
KVS_RECORD(WriteStorageObjectsRequest, (RequestBody, "RequestBody"), (Idfa, "idfa"), (DeviceId, "device_id"),
           (AppKey, "app_key"), (BuildVersion, "build_version"), (Level, "level"), (PTime, "ptime"))

} // namespace KorvaneServices
