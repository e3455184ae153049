/*
 * Looks up headers and status phrases, and refuses text that could not stand in its place on a
 * line of a request. Names are compared by ASCII letters alone, in the header search too. The
 * checks change nothing: they return quietly or throw, so they belong before the text is written
 * out.
 */
#include "Engine/Net/HttpMessage.h"

#include "Engine/Net/Url.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {
namespace {

using namespace std::string_view_literals;

constexpr std::pair<int, std::string_view> Reasons[] = {
    {100, "Continue"},
    {101, "Switching Protocols"},
    {102, "Processing"},
    {103, "Early Hints"},
    {200, "OK"},
    {201, "Created"},
    {202, "Accepted"},
    {203, "Non-Authoritative Information"},
    {204, "No Content"},
    {205, "Reset Content"},
    {206, "Partial Content"},
    {207, "Multi-Status"},
    {208, "Already Reported"},
    {226, "IM Used"},
    {300, "Multiple Choices"},
    {301, "Moved Permanently"},
    {302, "Found"},
    {303, "See Other"},
    {304, "Not Modified"},
    {305, "Use Proxy"},
    {307, "Temporary Redirect"},
    {308, "Permanent Redirect"},
    {400, "Bad Request"},
    {401, "Unauthorized"},
    {402, "Payment Required"},
    {403, "Forbidden"},
    {404, "Not Found"},
    {405, "Method Not Allowed"},
    {406, "Not Acceptable"},
    {407, "Proxy Authentication Required"},
    {408, "Request Timeout"},
    {409, "Conflict"},
    {410, "Gone"},
    {411, "Length Required"},
    {412, "Precondition Failed"},
    {413, "Request Entity Too Large"},
    {414, "Request-Uri Too Long"},
    {415, "Unsupported Media Type"},
    {416, "Requested Range Not Satisfiable"},
    {417, "Expectation Failed"},
    {421, "Misdirected Request"},
    {422, "Unprocessable Entity"},
    {423, "Locked"},
    {424, "Failed Dependency"},
    {426, "Upgrade Required"},
    {428, "Precondition Required"},
    {429, "Too Many Requests"},
    {431, "Request Header Fields Too Large"},
    {451, "Unavailable For Legal Reasons"},
    {500, "Internal Server Error"},
    {501, "Not Implemented"},
    {502, "Bad Gateway"},
    {503, "Service Unavailable"},
    {504, "Gateway Timeout"},
    {505, "Http Version Not Supported"},
    {506, "Variant Also Negotiates"},
    {507, "Insufficient Storage"},
    {508, "Loop Detected"},
    {510, "Not Extended"},
    {511, "Network Authentication Required"},
};

// Unlike `std::tolower`, this doesn't depend on the locale, and a negative char passes through
// unchanged.
char Lower(char c)
{
    return c >= 'A' && c <= 'Z' ? c - 'A' + 'a' : c;
}

void CheckToken(std::string_view text, const char* what)
{
    // The marks are those a token may hold besides what PercentEncode leaves alone. Text that
    // comes back unchanged is a token, while "A: 1" changes and is refused.
    const std::string printable = PercentEncode(text, "!#$%&'*+^`|");
    // An empty text equals its escaped form, so it needs a test of its own. Quoting the escaped
    // form keeps line breaks out of the message.
    if (text.empty() || printable != text)
        throw std::invalid_argument("'" + printable + "' is no " + what);
}

} // namespace

bool SameName(std::string_view a, std::string_view b)
{
    // Ranges of different length are unequal, so a mere prefix doesn't match.
    return std::ranges::equal(a, b, {}, Lower, Lower);
}

std::optional<std::string> FindHeader(const HttpHeaders& headers, std::string_view name)
{
    for (const HttpHeader& header : headers)
        if (SameName(header.name, name))
            return header.value;
    return std::nullopt;
}

void CheckHeaders(const HttpHeaders& headers)
{
    for (const auto& [name, value] : headers) {
        CheckToken(name, "header name");
        // The sv suffix counts the NUL in; as a plain C string the set would end before it.
        if (value.find_first_of("\r\n\0"sv) != std::string::npos)
            throw std::invalid_argument("The value of the header '" + name + "' holds a line break or NUL");
    }
}

void CheckMethod(std::string_view method)
{
    CheckToken(method, "HTTP method");
}

std::string_view StandardReason(int status)
{
    // The views point to literals, so they outlive the call.
    for (const auto& [known, reason] : Reasons)
        if (known == status)
            return reason;
    return {};
}

} // namespace Engine
