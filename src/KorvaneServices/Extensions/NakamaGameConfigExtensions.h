#pragma once

#include "KorvaneServices/Nakama/NakamaCall.h"
#include "KorvaneServices/Requests/Configuration.h"

/// Configurations that the backend keeps by id. They need no session, and give none where the server says "null".
namespace Nakama::NakamaGameConfigExtensions {

template <class T>
Engine::Task<std::optional<T>> GetCustomGameConfigAsync(IClient& client, std::string id, CallOptions options = {})
{
    const KorvaneServices::GetCustomGameConfigRequest<T> request{.ID = std::move(id)};
    return KorvaneServices::NakamaCall(client, nullptr, options).Read(request, [](const auto& response) {
        return response.Config();
    });
}

inline Engine::Task<OptionalText> GetCustomGameConfigJsonAsync(IClient& client, std::string id,
                                                               CallOptions options = {})
{
    const KorvaneServices::GetCustomGameConfigRequest<> request{.ID = std::move(id)};
    return KorvaneServices::NakamaCall(client, nullptr, options).Read(request, [](const auto& response) {
        return response.Json() == "null" ? OptionalText() : response.Json();
    });
}

} // namespace Nakama::NakamaGameConfigExtensions
