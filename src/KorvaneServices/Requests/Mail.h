#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"
#include "KorvaneServices/Http/HashedResponse.h"

// The player's mailbox.

namespace KorvaneServices {

/// Where a letter comes from.
struct MailLetterExtra {
    OptionalText MailTemplateId;
    OptionalText UserId;
    OptionalText Name;
    OptionalText MailId;

    bool operator==(const MailLetterExtra&) const = default;
};
KVS_RECORD(MailLetterExtra, (MailTemplateId, "mail_id"), (UserId, "uid"), (Name, "name"), (MailId, "id"))

struct MailLetter {
    OptionalText Id;
    OptionalText Title;
    OptionalText Description;
    int64_t Code = 0;
    /// The rewards.
    JsonValue Attachment;
    UtcTime ExpiredAt = Engine::EarliestTime;
    UtcTime CreatedAt = Engine::EarliestTime;
    JsonValue Metadata;
    std::optional<MailLetterExtra> Extra;
    bool Read = false;
    bool Claimed = false;
    /// Set by the response.
    OptionalText Hash;
};
KVS_RECORD(MailLetter, (Id, "id"), (Title, "title"), (Description, "description"), (Code, "code"),
           (Attachment, "attachment"), (ExpiredAt, "expired_at"), (CreatedAt, "created_at"), (Metadata, "metadata"),
           (Extra, "extra"), (Read, "read"), (Claimed, "claimed"), (Hash, "Hash"))

} // namespace KorvaneServices

template <>
inline constexpr Engine::Stored Engine::StoredAs<&KorvaneServices::MailLetter::Metadata> = {
    .name = "metadata", .writtenIf = KorvaneServices::IfPresent<&KorvaneServices::MailLetter::Metadata>};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&KorvaneServices::MailLetter::Extra> = {
    .name = "extra", .writtenIf = KorvaneServices::IfPresent<&KorvaneServices::MailLetter::Extra>};

namespace KorvaneServices {

struct GetMailResponse : HashedResponse<MailLetter> {
    const auto& Letters() const { return Result; }
};

struct GetMailRequest : SessionRequest<GetMailResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/mails/list").Needs("Versions");
    OptionalList<int> Versions;
    std::optional<bool> ForceLocale;
};
KVS_RECORD(GetMailRequest, (Versions, "versions"), (ForceLocale, "force_locale"))

struct ReadLettersRequest : SessionRequest<> {
    static constexpr Route route = Put("api/{AppKey}/v1/mails/read").Needs("IDs");

    struct Body {
        OptionalTexts IDs;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(ReadLettersRequest::Body, (IDs, "ids"))
BOOST_DESCRIBE_STRUCT(ReadLettersRequest, (), (RequestBody))

struct ClaimLettersRequest : SessionRequest<> {
    static constexpr Route route = Put("api/{AppKey}/v1/mails/claimed").Needs("IDs");

    using Body = ReadLettersRequest::Body;

    std::optional<Body> RequestBody;
};
BOOST_DESCRIBE_STRUCT(ClaimLettersRequest, (), (RequestBody))

struct DeleteLettersRequest : SessionRequest<> {
    static constexpr Route route = Delete("api/{AppKey}/v1/mails").Needs("IDs");

    using Body = ReadLettersRequest::Body;

    std::optional<Body> RequestBody;
};
BOOST_DESCRIBE_STRUCT(DeleteLettersRequest, (), (RequestBody))

struct DevResetLettersRequest : SessionRequest<> {
    static constexpr Route route = Get("api/{AppKey}/v1/mails/reset");
};

} // namespace KorvaneServices
