/*
 * Escapes text for addresses, and builds and takes apart the part that names a server. Escaping
 * also serves as a check: a text that comes out unchanged held only allowed characters. Parsing is
 * left to curl, whose results are narrowed to HTTP and HTTPS.
 */
#include "Engine/Net/Url.h"

#include <curl/curl.h>
#include <fmt/core.h>

#include <memory>
#include <stdexcept>

namespace Engine {
namespace {

bool IsUnreserved(char c)
{
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' || c == '_' ||
           c == '.' || c == '~';
}

/// Empty if the address has no such part.
std::string PartOf(CURLU* address, CURLUPart part)
{
    char* text = nullptr;
    // On failure the pointer stays null, which gives the empty text.
    curl_url_get(address, part, &text, CURLU_DEFAULT_PORT);
    const std::unique_ptr<char, void (*)(void*)> owned(text, curl_free);
    return text ? text : "";
}

} // namespace

std::string PercentEncode(std::string_view text, std::string_view alsoKept)
{
    constexpr std::string_view Digits = "0123456789ABCDEF";
    std::string encoded;
    encoded.reserve(text.size());
    for (const char c : text) {
        // A signed char above 127 would give a negative index. As unsigned, 0xC3 splits into 12
        // and 3, which gives "%C3".
        const auto byte = static_cast<unsigned char>(c);
        if (IsUnreserved(c) || alsoKept.find(c) != std::string_view::npos)
            encoded += c;
        else
            encoded += {'%', Digits[byte >> 4], Digits[byte & 15]};
    }
    return encoded;
}

std::string HostAndPort(std::string_view host, int port)
{
    if (host.empty() || PercentEncode(host, ":") != host)
        throw std::invalid_argument(fmt::format("'{}' is no host name or address", PercentEncode(host, ":/@ ")));
    if (port < 1 || port > 65535)
        throw std::invalid_argument(fmt::format("{} is no port: ports go from 1 to 65535", port));
    // The host comes without a port, so a colon can only belong to an IPv6 address.
    const bool isIpv6 = host.find(':') != std::string_view::npos;
    return isIpv6 ? fmt::format("[{}]:{}", host, port) : fmt::format("{}:{}", host, port);
}

std::optional<UrlOrigin> ParseOrigin(const std::string& url)
{
    const std::unique_ptr<CURLU, void (*)(CURLU*)> address(curl_url(), curl_url_cleanup);
    if (curl_url_set(address.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK)
        return std::nullopt;

    UrlOrigin origin{PartOf(address.get(), CURLUPART_SCHEME), PartOf(address.get(), CURLUPART_HOST)};
    if (origin.scheme != "http" && origin.scheme != "https")
        return std::nullopt;
    // "[::1]" becomes "::1", the form that `HostAndPort` takes.
    std::erase_if(origin.host, [](char c) { return c == '[' || c == ']'; });
    // An address without a port still yields a number here, 80 or 443, because `PartOf` asks curl
    // for the default.
    origin.port = std::stoi(PartOf(address.get(), CURLUPART_PORT));
    return origin;
}

} // namespace Engine
