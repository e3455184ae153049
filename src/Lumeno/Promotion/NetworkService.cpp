#include "Lumeno/Promotion/NetworkService.h"

#include "Engine/Core/Cancelled.h"
#include "Engine/Net/HttpClient.h"

#include <fmt/core.h>

namespace Lumeno {

using namespace Engine;

namespace {

/// Where the answer sends its reader on to. Empty if nowhere.
std::string RedirectionOf(const HttpResponse& response, const std::string& from)
{
    const std::string location =
        response.status / 100 == 3 ? FindHeader(response.headers, "Location").value_or("") : "";
    if (location.starts_with("//"))
        return from.substr(0, from.find("//")) + location;
    if (location.starts_with('/'))
        return from.substr(0, from.find_first_of("/?", from.find("//") + 2)) + location;
    return location;
}

} // namespace

NetworkService::NetworkService() : _http(*this, Make<HttpClient>()) {}

NetworkService::~NetworkService() = default;

Task<NetworkService::Result> NetworkService::GetAsString(std::string url, int timeoutSeconds, int redirectLimit)
{
    return Send("GetAsString", {.url = std::move(url), .timeout = std::chrono::seconds(timeoutSeconds)}, redirectLimit);
}

Task<NetworkService::Result> NetworkService::GetAsByteArray(std::string url, int timeoutSeconds)
{
    return Send("GetAsByteArray", {.url = std::move(url), .timeout = std::chrono::seconds(timeoutSeconds)},
                UsualRedirectLimit);
}

Task<NetworkService::Result> NetworkService::Post(std::string url, std::string json, int timeoutSeconds)
{
    return Send("Post",
                {.method = "POST",
                 .url = std::move(url),
                 .headers = {{"Content-Type", "application/json"}},
                 .body = std::move(json),
                 .timeout = std::chrono::seconds(timeoutSeconds)},
                0);
}

Task<NetworkService::Result> NetworkService::Send(const char* method, HttpRequest request, int redirectLimit)
{
    Result result;
    try {
        HttpResponse response;
        do {
            const Task<HttpResponse> sending = _http->SendAsync(request);
            response = co_await sending;
            request.url = RedirectionOf(response, request.url);
        } while (!request.url.empty() && redirectLimit-- > 0);

        if (response.status / 100 == 2)
            result.body = std::move(response.body);
        else
            result.error = fmt::format("Request failed. Error status code: {}.", response.status);
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception& error) {
        result.error = fmt::format("NetworkService {} method exception: {}.", method, error.what());
    }
    co_return result;
}

} // namespace Lumeno
