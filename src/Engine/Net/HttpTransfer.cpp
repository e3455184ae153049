/*
 * Turns one request into a curl handle, gathers the answer through callbacks and sorts the end of
 * the transfer into an outcome. The constructor prepares the handle but sends nothing; whoever
 * runs it passes curl's result to TakeOutcome. In between, curl hands over header lines and
 * unpacked body bytes, and a receiver that gets too much leaves its reason in _refusal and breaks
 * off. The handle points into this object, which must therefore stay in place while the handle is
 * in use.
 */
#include "Engine/Net/HttpTransfer.h"

#include "Engine/Net/Gzip.h"
#include "Engine/Net/HttpClient.h"

#include <fmt/core.h>

#include <algorithm>
#include <charconv>
#include <cstdlib>

namespace Engine {
namespace {

// Holds for the whole transfer, interim answers included, as _headerBytes is never reset.
constexpr size_t LargestHeaders = 256 << 10;
constexpr int SwitchingProtocols = 101;

std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view Blanks = " \t\r\n";
    const size_t first = text.find_first_not_of(Blanks);
    return first == std::string_view::npos ? "" : text.substr(first, text.find_last_not_of(Blanks) + 1 - first);
}

/// A stray carriage return becomes a blank (RFC 9110), or a value that is sent back, like an entity tag, would be
/// refused every time.
std::string HeaderValue(std::string_view text)
{
    std::string value(Trimmed(text));
    std::ranges::replace(value, '\r', ' ');
    return value;
}

/// "example.org:443" of "https://user@example.org:443/path?query".
std::string_view ServerOf(std::string_view url)
{
    if (const size_t scheme = url.find("://"); scheme != std::string_view::npos)
        url.remove_prefix(scheme + 3);
    // The path goes first, as an '@' in it would be taken for the end of the user's name. Without
    // an '@', npos + 1 is 0 and the whole text stays.
    url = url.substr(0, url.find_first_of("/?#"));
    return url.substr(url.find('@') + 1);
}

/// The user's proxy is used, but can't reach this machine for us.
std::string HostsWithoutProxy()
{
    const char* chosen = std::getenv("no_proxy") ? std::getenv("no_proxy") : std::getenv("NO_PROXY");
    // For curl "*" means every host only when it stands alone, so it must not be joined to the
    // list below.
    if (chosen && std::string_view(chosen) == "*")
        return chosen;
    // The option replaces what curl would read from the environment, so the user's own list is
    // joined on.
    return std::string("localhost,127.0.0.1,::1,") + (chosen ? chosen : "");
}

} // namespace

HttpTransfer::HttpTransfer(HttpRequest request, const std::string& trustedRoots) : _request(std::move(request))
{
    Set(CURLOPT_URL, _request.url.c_str());
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_PATH_AS_IS, 1L);
    Set(CURLOPT_HTTP_VERSION, static_cast<long>(CURL_HTTP_VERSION_1_1));
    Set(CURLOPT_NOPROXY, HostsWithoutProxy().c_str());
    // A proxy's reply to CONNECT would otherwise reach ReceiveHeaderLine as if the server had sent
    // it.
    Set(CURLOPT_SUPPRESS_CONNECT_HEADERS, 1L);
    Set(CURLOPT_TIMEOUT_MS, static_cast<long>(_request.timeout.count()));
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_QUICK_EXIT, 1L); // a name server that hangs holds up neither the other transfers nor the program's end

    Set(CURLOPT_SSL_VERIFYPEER, 1L);
    Set(CURLOPT_SSL_VERIFYHOST, 2L);
    Set(CURLOPT_SSLVERSION, static_cast<long>(CURL_SSLVERSION_TLSv1_2));
    if (!trustedRoots.empty()) {
        curl_blob roots{const_cast<char*>(trustedRoots.data()), trustedRoots.size(), CURL_BLOB_COPY};
        Set(CURLOPT_CAINFO_BLOB, &roots);
        // Without this a default directory could add the system's roots to the given ones.
        Set(CURLOPT_CAPATH, static_cast<const char*>(nullptr));
    }

    // Packing the body adds a header, so this comes before SetHeaders.
    SetMethodAndBody();
    SetHeaders();
    SetReceivers();
}

template <class Value>
void HttpTransfer::Set(CURLoption option, Value value)
{
    if (const CURLcode result = curl_easy_setopt(Handle(), option, value))
        throw std::runtime_error(fmt::format("The request could not be prepared: {}", curl_easy_strerror(result)));
}

void HttpTransfer::SetMethodAndBody()
{
    const std::string& method = _request.method;
    // This changes just the word in the request line. HEAD needs the next option too, or curl
    // would wait for a body that never comes.
    Set(CURLOPT_CUSTOMREQUEST, method.c_str());
    if (method == "HEAD")
        Set(CURLOPT_NOBODY, 1L);

    if (_request.body && _request.gzipBody) {
        _request.body = Gzip(*_request.body);
        _request.headers.push_back({"Content-Encoding", "gzip"});
    }
    // Some servers refuse these three without a length.
    if (!_request.body && (method == "POST" || method == "PUT" || method == "PATCH"))
        _request.body.emplace();
    if (_request.body) {
        // Without the size, curl would measure the body with strlen and stop at the first NUL. It
        // doesn't copy the bytes either, so _request must keep them unchanged.
        Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_request.body->size()));
        Set(CURLOPT_POSTFIELDS, _request.body->data());
    }
}

void HttpTransfer::SetHeaders()
{
    // For curl, "Name;" is a header without a value, and "Name:" drops one that it would add by itself.
    for (const auto& [name, value] : _request.headers)
        AddHeaderLine(Trimmed(value).empty() ? name + ";" : name + ": " + value);
    // With a body, curl would by itself add a form's content type, and "Expect: 100-continue" for
    // a large one.
    for (const std::string name : {"Accept", "Content-Type", "Expect"})
        if (!FindHeader(_request.headers, name))
            AddHeaderLine(name + ":");
    // curl keeps the pointer, not a copy; _headerLines is declared before _handle and so is freed
    // after it.
    Set(CURLOPT_HTTPHEADER, _headerLines.get());
    Set(CURLOPT_ACCEPT_ENCODING, "gzip, deflate");
}

void HttpTransfer::AddHeaderLine(const std::string& line)
{
    curl_slist* lines = curl_slist_append(_headerLines.get(), line.c_str());
    if (!lines)
        throw std::bad_alloc();
    // The append returns the head, which is new only for the first line. Resetting to the same
    // head would free the list in use.
    if (!_headerLines)
        _headerLines.reset(lines);
}

void HttpTransfer::SetReceivers()
{
    Set(CURLOPT_ERRORBUFFER, _error);
    Set(CURLOPT_HEADERDATA, this);
    // Returning another number than size makes curl break off with a write error.
    Set<curl_write_callback>(CURLOPT_HEADERFUNCTION, [](char* bytes, size_t, size_t size, void* self) {
        return static_cast<HttpTransfer*>(self)->ReceiveHeaderLine({bytes, size}) ? size : 0;
    });
    Set(CURLOPT_WRITEDATA, this);
    Set<curl_write_callback>(CURLOPT_WRITEFUNCTION, [](char* bytes, size_t, size_t size, void* self) {
        return static_cast<HttpTransfer*>(self)->ReceiveBody({bytes, size}) ? size : 0;
    });
}

bool HttpTransfer::ReceiveHeaderLine(std::string_view line)
{
    _headerBytes += line.size();
    if (_headerBytes > LargestHeaders) {
        _refusal = fmt::format("the answer's headers are larger than {} KiB", LargestHeaders >> 10);
        return false;
    }
    line = Trimmed(line);
    if (line.empty()) {
        // An interim answer such as 100 ends with an empty line too, but the real one is still to
        // come.
        _headersComplete = _response.status >= 200 || _response.status == SwitchingProtocols;
        return _response.status != SwitchingProtocols; // what follows is no HTTP
    }
    if (line.starts_with("HTTP/"))
        ReceiveStatusLine(line);
    else if (const size_t colon = line.find(':'); colon != std::string_view::npos)
        _response.headers.emplace_back(std::string(line.substr(0, colon)), HeaderValue(line.substr(colon + 1)));
    return true;
}

void HttpTransfer::ReceiveStatusLine(std::string_view line)
{
    _response = {}; // an interim answer may have come before
    // Without a blank the rest is empty instead of out of range. "HTTP/1.1 404" gives 404 and the
    // usual "Not Found".
    const std::string_view rest = Trimmed(line.substr(std::min(line.find(' '), line.size())));
    const char* afterStatus = std::from_chars(rest.begin(), rest.end(), _response.status).ptr;
    const std::string_view reason = Trimmed({afterStatus, rest.end()});
    _response.reason = reason.empty() ? StandardReason(_response.status) : reason;
}

bool HttpTransfer::ReceiveBody(std::string_view bytes)
{
    // The bytes are counted after unpacking, so a small packed answer can't grow past the limit.
    if (_response.body.size() + bytes.size() > HttpClient::LargestAnswer) {
        _refusal = fmt::format("the answer is larger than {} MiB", HttpClient::LargestAnswer >> 20);
        return false;
    }
    _response.body += bytes;
    return true;
}

HttpOutcome HttpTransfer::TakeOutcome(CURLcode result)
{
    // A 101 counts as an answer although ReceiveHeaderLine broke it off. The response is moved
    // out, so this works once.
    if (_headersComplete && (result == CURLE_OK || _response.status == SwitchingProtocols))
        return {.response = std::move(_response)};

    const std::string_view server = ServerOf(_request.url);
    if (result == CURLE_OPERATION_TIMEDOUT)
        return {HttpOutcome::Kind::TimedOut, {}, fmt::format("The request to {} has timed out.", server)};

    // A refusal of our own says more than curl's write error, so it wins over it. If curl calls an
    // "http" URL unsupported, it means the answer and not the scheme.
    std::string_view reason = *_error ? _error : curl_easy_strerror(result);
    if (!_refusal.empty())
        reason = _refusal;
    else if (result == CURLE_OK)
        reason = "the answer ends within its headers";
    else if (result == CURLE_UNSUPPORTED_PROTOCOL && _request.url.starts_with("http"))
        reason = "the answer is no HTTP";
    return {HttpOutcome::Kind::Failed, {}, fmt::format("The request to {} has failed: {}", server, reason)};
}

} // namespace Engine
