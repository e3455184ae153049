#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct HttpHeader {
    std::string name;
    std::string value;

    bool operator==(const HttpHeader&) const = default;
};

/// In their order on the wire. A name may come several times.
using HttpHeaders = std::vector<HttpHeader>;

struct HttpRequest {
    std::string method = "GET";
    /// "http" or "https", escaped already. It goes out as it stands.
    std::string url;
    /// The client adds "Host", "Accept-Encoding" and what describes the body's length and packing; no content type.
    HttpHeaders headers;
    std::optional<std::string> body;
    /// Packs the body on its way, off the main thread.
    bool gzipBody = false;
    /// Of the wall clock, from looking up the name to the last byte.
    std::chrono::milliseconds timeout = std::chrono::seconds(15);
};

struct HttpResponse {
    int status = 0;
    /// The server's words for the status, or the usual ones if it gave none.
    std::string reason;
    HttpHeaders headers;
    /// Unpacked.
    std::string body;
};

/// Compares ASCII letters without regard to case, as HTTP does with names.
bool SameName(std::string_view a, std::string_view b);

/// The value of the first header of that name.
std::optional<std::string> FindHeader(const HttpHeaders& headers, std::string_view name);

/// These throw `std::invalid_argument` for what would break out of its line. The error never quotes a header's value.
void CheckHeaders(const HttpHeaders& headers);
void CheckMethod(std::string_view method);

/// "Not Found" for 404. Empty for a status without a name.
std::string_view StandardReason(int status);

} // namespace Engine
