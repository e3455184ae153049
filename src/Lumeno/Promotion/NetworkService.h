#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Engine/Net/HttpMessage.h"

namespace Engine {
class HttpClient;
}

namespace Lumeno {

/// The SDK's web requests. They never fail: what went wrong is in the result.
class NetworkService final : public Engine::BaseDisposable {
public:
    static constexpr int UsualRedirectLimit = 5;

    struct Result {
        std::string body;
        /// Empty on success.
        std::string error;
    };

    NetworkService();
    ~NetworkService() override;

    Engine::Task<Result> GetAsString(std::string url, int timeoutSeconds, int redirectLimit = UsualRedirectLimit);
    Engine::Task<Result> GetAsByteArray(std::string url, int timeoutSeconds);
    Engine::Task<Result> Post(std::string url, std::string json, int timeoutSeconds);

private:
    Engine::Task<Result> Send(const char* method, Engine::HttpRequest request, int redirectLimit);

    Engine::Owned<Engine::HttpClient> _http;
};

} // namespace Lumeno
