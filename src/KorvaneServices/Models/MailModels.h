#pragma once

#include "KorvaneServices/Models/Modelling.h"
#include "KorvaneServices/Requests/Mail.h"

namespace KorvaneServices {

/// A letter as it was when it was fetched.
class LetterModel : public MailLetter {
public:
    explicit LetterModel(const MailLetter& letter)
        : MailLetter(letter), Extra(letter.Extra ? Engine::ToJsonValue(*letter.Extra) : JsonValue())
    {
    }

    /// These two throw if the letter has none.
    template <class T>
    std::shared_ptr<T> GetDeserializedAttachment(const Engine::ReadSettings& settings = {}) const
    {
        return _attachment.Get<T>(Present(Attachment, "Attachment"), settings);
    }

    template <class T>
    std::shared_ptr<T> GetDeserializedMetadata(const Engine::ReadSettings& settings = {}) const
    {
        return _metadata.Get<T>(Present(Metadata, "Metadata"), settings);
    }

    /// For the analytics: `Extra` as it was when this was first asked for. Empty without one.
    const std::string& TrackingPayload() const
    {
        if (!_trackingPayload)
            _trackingPayload = Extra.IsNull() ? "" : Engine::ToJson(Extra);
        return *_trackingPayload;
    }

    /// Where the letter comes from, as a tree.
    JsonValue Extra;

private:
    static const JsonValue& Present(const JsonValue& json, std::string_view name)
    {
        if (json.IsNull())
            throw ArgumentNullException(name);
        return json;
    }

    DeserializedOnce _attachment;
    DeserializedOnce _metadata;
    mutable OptionalText _trackingPayload;
};

struct FetchLettersResult {
    FetchLettersResult(const OptionalList<MailLetter>& letters, OptionalText hash)
        : Letters(ModelsOf<LetterModel>(Required(letters, "letters"))), Hash(std::move(hash))
    {
    }

    /// In the server's order.
    std::vector<LetterModel> Letters;
    /// The same as long as no letter changes.
    OptionalText Hash;
};

} // namespace KorvaneServices
