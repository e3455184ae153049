#pragma once

#include "Engine/Core/Completion.h"
#include "Engine/Net/HttpMessage.h"
#include "Engine/Net/Mailbox.h"

#include <unordered_map>

namespace Engine {

struct HttpOutcome;

/// Sends HTTP requests, any number at a time, from one thread of its own, which starts with the first of them.
/// Connections stay open for later requests. Servers are always verified, and redirections are not followed.
class HttpClient final : public BaseDisposable {
public:
    /// Of an answer's body, unpacked.
    static constexpr size_t LargestAnswer = 32 << 20;

    HttpClient();
    ~HttpClient() override;

    /// Gives the answer, whatever its status, in a later frame; answers come in their order of arrival.
    /// Fails with `TimeoutError`, with `NetError`, or with `std::invalid_argument` for a request that can't be sent.
    /// Cancelling breaks the transfer off.
    Task<HttpResponse> SendAsync(HttpRequest request, CancellationToken token = {});

private:
    class Worker;

    void OnDispose() override;
    void Finish(uint64_t id, HttpOutcome outcome);

    Mailbox _mailbox;
    std::unique_ptr<Worker> _worker;
    std::unordered_map<uint64_t, Completion<HttpResponse>> _waiting;
    uint64_t _lastId = 0;
};

} // namespace Engine
