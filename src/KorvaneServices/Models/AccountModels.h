/*
 * Wraps account data from the server in models that can also read the metadata, which arrives as
 * JSON text, as a type of the caller's choice. Both models keep the text public and pass it to a
 * private helper at each call.
 */
#pragma once

#include "KorvaneServices/Models/Modelling.h"
#include "KorvaneServices/Requests/Account.h"

namespace KorvaneServices {

class ApiUser : public User {
public:
    explicit ApiUser(const std::optional<User>& user) : User(Required(user, "user")) {}

    // The same value as the inherited `GameCenterId`, under the spelling that `ToString` prints.
    const OptionalText& GamecenterId() const { return GameCenterId; }

    template <class T>
    std::shared_ptr<T> GetDeserializedMetadata(const Engine::ReadSettings& settings = {}) const
    {
        return _metadata.Get<T>(Metadata, settings);
    }

    std::string ToString() const;

private:
    DeserializedOnce _metadata;
};

class MergeUserMetadataResult {
public:
    explicit MergeUserMetadataResult(OptionalText json) : ResultMetadataJson(std::move(json)) {}

    template <class T>
    std::shared_ptr<T> GetDeserializedMetadata(const Engine::ReadSettings& settings = {}) const
    {
        return _metadata.Get<T>(ResultMetadataJson, settings);
    }

    OptionalText ResultMetadataJson;

private:
    DeserializedOnce _metadata;
};

using UpdateAccountResult = UpdateCurrentAccountResult;

} // namespace KorvaneServices
