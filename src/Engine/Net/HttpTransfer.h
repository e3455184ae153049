#pragma once

// Private to this folder.

#include "Engine/Net/HttpMessage.h"

#include <curl/curl.h>

#include <memory>

namespace Engine {

/// How a transfer has ended.
struct HttpOutcome {
    enum class Kind { Answered, TimedOut, Failed };

    Kind kind = Kind::Answered;
    HttpResponse response;
    std::string problem;
};

/// One request on its way, and the answer as far as it has come. It lives on the client's thread.
class HttpTransfer {
public:
    HttpTransfer(HttpRequest request, const std::string& trustedRoots);
    HttpTransfer(const HttpTransfer&) = delete;

    CURL* Handle() const { return _handle.get(); }

    HttpOutcome TakeOutcome(CURLcode result);

private:
    template <class Value>
    void Set(CURLoption option, Value value);
    void SetMethodAndBody();
    void SetHeaders();
    void AddHeaderLine(const std::string& line);
    void SetReceivers();

    /// These return whether to go on.
    bool ReceiveHeaderLine(std::string_view line);
    bool ReceiveBody(std::string_view bytes);
    void ReceiveStatusLine(std::string_view line);

    HttpRequest _request;
    HttpResponse _response;
    size_t _headerBytes = 0;
    bool _headersComplete = false;
    std::string _refusal;
    char _error[CURL_ERROR_SIZE] = "";
    std::unique_ptr<curl_slist, void (*)(curl_slist*)> _headerLines{nullptr, curl_slist_free_all};
    std::unique_ptr<CURL, void (*)(CURL*)> _handle{curl_easy_init(), curl_easy_cleanup};
};

} // namespace Engine
