#include "Engine/Net/Url.h"

#include <fmt/core.h>

#include <stdexcept>

namespace Engine {
namespace {

bool IsUnreserved(char c)
{
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' || c == '_' ||
           c == '.' || c == '~';
}

} // namespace

std::string PercentEncode(std::string_view text, std::string_view alsoKept)
{
    constexpr std::string_view Digits = "0123456789ABCDEF";
    std::string encoded;
    encoded.reserve(text.size());
    for (const char c : text) {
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
    const bool isIpv6 = host.find(':') != std::string_view::npos;
    return isIpv6 ? fmt::format("[{}]:{}", host, port) : fmt::format("{}:{}", host, port);
}

} // namespace Engine
