#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Escapes a text so that it can stand as one segment of a path, or as one value of a query (RFC 3986): "a/b c" gives
/// "a%2Fb%20c". What is in `alsoKept` stays as it is, like letters, digits and "-_.~".
std::string PercentEncode(std::string_view text, std::string_view alsoKept = "");

/// "example.org:443", or "[::1]:443". Throws `std::invalid_argument` for what is no host name, address or port.
std::string HostAndPort(std::string_view host, int port);

/// The server that an address names.
struct UrlOrigin {
    /// "http" or "https".
    std::string scheme;
    /// Without the brackets of an IPv6 address.
    std::string host;
    int port = 0;
};

/// Without a port, it is that of the scheme. None for what is no absolute HTTP address.
std::optional<UrlOrigin> ParseOrigin(const std::string& url);

} // namespace Engine
