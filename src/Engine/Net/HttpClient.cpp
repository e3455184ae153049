/*
 * Sends HTTP requests through libcurl on a thread of its own and hands the answers back as tasks.
 * SendAsync notes a completion under a new id and gives the worker an order; the worker drives the
 * transfers and reports each outcome, which travels through the mailbox to Finish. Whichever takes
 * the id out of `_waiting` first, Finish or the end of SendAsync, settles the request. `_waiting`
 * has no lock, so the worker's thread must not touch it.
 */
#include "Engine/Net/HttpClient.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Waits.h"
#include "Engine/Net/HttpTransfer.h"
#include "Engine/Net/NetError.h"
#include "Engine/Net/TrustedRoots.h"

#include <map>
#include <mutex>
#include <thread>

namespace Engine {

/// The thread, and the transfers that it drives. It takes its orders from a list.
class HttpClient::Worker {
public:
    using Report = std::function<void(uint64_t id, HttpOutcome outcome)>;

    /// `report` is called on the worker's thread.
    explicit Worker(Report report) : _report(std::move(report)) {}

    ~Worker()
    {
        // Stopping is an order like the others, so `_stopping` changes on the worker's own thread.
        // The join follows when `_thread` is destroyed.
        Give([this] { _stopping = true; });
    }

    void Start(uint64_t id, HttpRequest request)
    {
        // The order's `outstanding` lives until Run has gone through the whole batch. By then
        // Begin has made the one in Running, so there is no gap between them.
        Give([this, id, request = std::move(request), roots = TrustedRoots::Replacement(),
              outstanding = BackgroundWork()]() mutable { Begin(id, std::move(request), roots); });
    }

    void BreakOff(uint64_t id)
    {
        Give([this, id] { Remove(id); });
    }

private:
    struct Running {
        Running(HttpRequest request, const std::string& roots) : transfer(std::move(request), roots) {}

        // Declared before the transfer, so that it is released after it.
        BackgroundWork outstanding;
        HttpTransfer transfer;
    };

    static CURLM* NewMulti()
    {
        static const CURLcode initialised = curl_global_init(CURL_GLOBAL_DEFAULT);
        CURLM* multi = initialised == CURLE_OK ? curl_multi_init() : nullptr;
        if (!multi)
            throw NetError("The HTTP library could not be started");
        return multi;
    }

    void Give(std::function<void()> order)
    {
        {
            const std::scoped_lock lock(_mutex);
            _orders.push_back(std::move(order));
        }
        // A wakeup that comes before the poll makes the next poll return at once, so an order is
        // not left lying until the sleep ends.
        curl_multi_wakeup(_multi.get());
    }

    std::vector<std::function<void()>> TakeOrders()
    {
        const std::scoped_lock lock(_mutex);
        // Orders run after the lock is released, so a slow one does not hold up Give.
        return std::exchange(_orders, {});
    }

    void Run()
    {
        constexpr int LongestSleepMs = 60'000; // an order or a transfer's own timer ends it earlier
        while (!_stopping) {
            curl_multi_poll(_multi.get(), nullptr, 0, LongestSleepMs, nullptr);
            for (const auto& order : TakeOrders())
                order();
            int count = 0;
            curl_multi_perform(_multi.get(), &count);
            while (const CURLMsg* done = curl_multi_info_read(_multi.get(), &count))
                End(done->easy_handle, done->data.result);
        }
        // Transfers that are still running leave the multi handle here without a report, before
        // either is freed.
        while (!_running.empty())
            Remove(_running.begin()->first);
    }

    void Begin(uint64_t id, HttpRequest request, const std::string& roots)
    {
        try {
            const Running& running = _running.try_emplace(id, std::move(request), roots).first->second;
            if (const CURLMcode result = curl_multi_add_handle(_multi.get(), running.transfer.Handle()))
                throw NetError(curl_multi_strerror(result));
        } catch (const std::exception& error) {
            _report(id, {HttpOutcome::Kind::Failed, {}, error.what()});
            // The handle never joined the multi handle, so erasing is enough. If the transfer's
            // constructor threw, there is no entry and this does nothing.
            _running.erase(id);
        }
    }

    void End(CURL* handle, CURLcode result)
    {
        auto& [id, running] =
            *std::ranges::find(_running, handle, [](const auto& entry) { return entry.second.transfer.Handle(); });
        _report(id, running.transfer.TakeOutcome(result));
        Remove(id);
    }

    void Remove(uint64_t id)
    {
        // The id may be gone already, if a transfer ends just before its BreakOff arrives. The
        // extracted node keeps the easy handle alive until it is detached.
        if (const auto removed = _running.extract(id))
            curl_multi_remove_handle(_multi.get(), removed.mapped().transfer.Handle());
    }

    const Report _report;
    const std::unique_ptr<CURLM, CURLMcode (*)(CURLM*)> _multi{NewMulti(), curl_multi_cleanup};

    std::mutex _mutex;
    std::vector<std::function<void()>> _orders;

    // Only the thread touches these two.
    std::map<uint64_t, Running> _running;
    bool _stopping = false;

    std::jthread _thread{[this] { Run(); }}; // last, so that it starts last and is joined first
};

HttpClient::HttpClient() = default;
HttpClient::~HttpClient() = default;

Task<HttpResponse> HttpClient::SendAsync(HttpRequest request, CancellationToken token)
{
    Token().ThrowIfCancelled();
    token.ThrowIfCancelled();
    CheckMethod(request.method);
    CheckHeaders(request.headers);
    // No time left counts as a timeout, and nothing is sent.
    if (request.timeout.count() <= 0)
        throw TimeoutError();

    if (!_worker)
        _worker = std::make_unique<Worker>([this, mailbox = _mailbox](uint64_t id, HttpOutcome outcome) {
            // This runs on the worker's thread, so it only posts and leaves the client's state to
            // Finish.
            const auto mail = std::make_shared<HttpOutcome>(std::move(outcome));
            mailbox.Post([this, id, mail] { Finish(id, std::move(*mail)); });
        });

    const uint64_t id = ++_lastId;
    const Task<HttpResponse> answer = _waiting[id].GetTask();
    const ScopeExit breakOffIfCancelled([&] {
        // After an answer Finish has already taken the entry, and nothing happens. If it is still
        // there, the wait ended early and the transfer is broken off.
        if (_waiting.extract(id))
            _worker->BreakOff(id);
    });
    _worker->Start(id, std::move(request));
    co_return co_await answer;
}

void HttpClient::Finish(uint64_t id, HttpOutcome outcome)
{
    // The entry goes before the completion is settled, so a resumed SendAsync finds nothing to
    // break off. An outcome that comes after a cancellation has no entry and is dropped.
    const auto waiting = _waiting.extract(id);
    if (!waiting)
        return;
    const Completion<HttpResponse>& answer = waiting.mapped();
    switch (outcome.kind) {
    case HttpOutcome::Kind::Answered: return answer.Complete(std::move(outcome.response));
    case HttpOutcome::Kind::TimedOut: return answer.Fail(std::make_exception_ptr(TimeoutError(outcome.problem)));
    case HttpOutcome::Kind::Failed: return answer.Fail(std::make_exception_ptr(NetError(outcome.problem)));
    }
}

void HttpClient::OnDispose()
{
    // The mailbox closes first, as the worker may go on reporting until its thread has been joined
    // by the reset.
    _mailbox.Close();
    _worker.reset();
}

} // namespace Engine
