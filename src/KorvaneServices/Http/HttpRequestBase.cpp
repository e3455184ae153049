/*
 * Gives each request its own id when it is made and fills in its settings. Nothing is checked
 * here, so a bad host or header shows only when the message is built.
 */
#include "KorvaneServices/Http/HttpRequestBase.h"

#include "Engine/Core/Random.h"

namespace KorvaneServices {

HttpRequestBase::HttpRequestBase() : RequestId(Engine::Random::NewGuid()) {}

void HttpRequestBase::SetServerInfo(std::string scheme, std::string host, int port, std::string serverKey)
{
    ServerInfo = {
        .Host = std::move(host), .Port = port, .Scheme = std::move(scheme), .ServerKey = std::move(serverKey)};
}

void HttpRequestBase::AddCustomHeader(std::string name, std::string value)
{
    // A name that is added twice is kept twice.
    CustomHeaders.push_back({std::move(name), std::move(value)});
}

bool HttpRequestBase::IsValidHttpResponseCode(int status) const
{
    return (status >= 200 && status <= 299) || status == 304;
}

} // namespace KorvaneServices
