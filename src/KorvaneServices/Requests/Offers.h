#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"
#include "KorvaneServices/Http/HashedResponse.h"

// Offers and live events that the backend makes up for one player.

namespace KorvaneServices {

struct Event {
    /// Set by the response.
    OptionalText Hash;
    OptionalText Id;
    /// Of the definition from which it was made.
    OptionalText EventId;
    std::optional<UnixTime> StartAt;
    std::optional<UnixTime> ExpireAt;
    std::optional<int> EventType;
    int Version = 0;
    JsonValue CustomDataJson;
    OptionalText ABGroup;
};
KVS_RECORD(Event, (Hash, "Hash"), (Id, "id"), (EventId, "event_id"), (StartAt, "started_at"), (ExpireAt, "expire_at"),
           (EventType, "event_type"), (Version, "version"), (CustomDataJson, "custom_data"), (ABGroup, "ab_group"))

struct Offer {
    /// Set by the response.
    OptionalText Hash;
    OptionalText Id;
    OptionalText PublicationId;
    std::optional<UnixTime> StartAt;
    std::optional<UnixTime> ExpireAt;
    int DurationSeconds = 0;
    std::optional<int> Priority;
    std::optional<int> OfferType;
    int Version = 0;
    OptionalText ProductId;
    OptionalText DiscountProductId;
    OptionalText DiscountValue;
    /// Goes back with the analytics.
    OptionalText TrackingPayload;
    JsonValue Loot;
    JsonValue CustomDataJson;
    OptionalText ABGroup;
    OptionalTexts Tags;

    std::chrono::seconds Duration() const { return std::chrono::seconds(DurationSeconds); }
};
KVS_RECORD(Offer, (Hash, "Hash"), (Id, "id"), (PublicationId, "uniqueId"), (StartAt, "start"), (ExpireAt, "expireAt"),
           (DurationSeconds, "duration"), (Priority, "priority"), (OfferType, "offerType"), (Version, "version"),
           (ProductId, "productId"), (DiscountProductId, "discountProductId"), (DiscountValue, "discountValue"),
           (TrackingPayload, "extra"), (Loot, "loot"), (CustomDataJson, "customData"), (ABGroup, "abGroup"),
           (Tags, "tags"))

struct GenerateEventsResponse : HashedResponse<Event> {
    const auto& Events() const { return Result; }
};

struct GenerateOffersResponse : HashedResponse<Offer> {
    const auto& Offers() const { return Result; }
};

struct GenerateEventsRequest : SessionRequest<GenerateEventsResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/events/generate").Needs("Versions");
    OptionalList<int> Versions;
    OptionalText ABGroup;
};
KVS_RECORD(GenerateEventsRequest, (Versions, "version"), (ABGroup, "abGroup"))

struct GenerateOffersRequest : SessionRequest<GenerateOffersResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/offers/generate").Needs("Versions");
    OptionalList<int> Versions;
    OptionalText DeviceId;
    OptionalText Idfa;
    OptionalText ABGroup;
};
KVS_RECORD(GenerateOffersRequest, (Versions, "version"), (DeviceId, "deviceId"), (Idfa, "idfa"), (ABGroup, "abGroup"))

struct ResetDevOffersRequest : SessionRequest<> {
    static constexpr Route route = Get("api/{AppKey}/v1/offers/reset");
};

struct ResetUserEventsRequest : SessionRequest<> {
    static constexpr Route route = Delete("api/{AppKey}/v1/user_events");
};

} // namespace KorvaneServices
