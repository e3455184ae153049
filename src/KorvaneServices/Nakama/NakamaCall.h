#pragma once

// For the executor and the extension calls: what they all do with their request.

#include "KorvaneServices/Http/ExecuteRequest.h"
#include "KorvaneServices/Models/Modelling.h"
#include "KorvaneServices/Nakama/IClient.h"
#include "KorvaneServices/Nakama/KVSConvert.h"

namespace KorvaneServices {

/// Waits that double, each with its jitter.
class NakamaRetrySettings final : public IRetrySettings {
public:
    explicit NakamaRetrySettings(Nakama::RetryHistory history) : _history(std::move(history)) {}

    int AttemptCount() const override { return _history.Configuration.MaxAttempts; }
    int GetNextRetryInterval() override;

private:
    Nakama::RetryHistory _history;
};

class NakamaSessionRefreshProvider final : public ISessionRefreshProvider {
public:
    explicit NakamaSessionRefreshProvider(Engine::Ref<Nakama::IClient> client) : _client(client) {}

    Engine::Task<> Refresh(std::shared_ptr<Session> session) override;

private:
    Engine::Ref<Nakama::IClient> _client;
};

namespace Util {

/// Addresses the request to the client's server. Client and session may be null.
void SetNakamaCommonParameters(HttpRequestBase& request, Nakama::IClient* client, const Nakama::SessionPtr& session,
                               const Nakama::CallOptions& options);

} // namespace Util

/// One call of a client. Its operations send a request, and differ in what they make of the answer:
///
///     return NakamaCall(client, session, options).Converted(GetUsersRequest{.IDs = ids}, KVSConvert::ToNakamaUsers);
class NakamaCall {
public:
    /// The session is null for a call that needs none.
    NakamaCall(Nakama::IClient& client, Nakama::SessionPtr session, Nakama::CallOptions options)
        : _client(client), _session(std::move(session)), _options(std::move(options))
    {
    }

    /// Drops the answer.
    template <class R>
    Engine::Task<> Send(R request) const
    {
        return Drop(Begin(std::move(request)));
    }

    /// Gives what `read` makes of the response.
    template <class R, class Reader>
    auto Read(R request, Reader read) const
    {
        using Response = typename R::Response;
        return Then<std::invoke_result_t<Reader, const Response&>>(
            Begin(std::move(request)),
            [read](const HttpResponseBase& response) { return read(static_cast<const Response&>(response)); });
    }

    /// Gives the conversion of the response's result. An empty answer gives an empty record.
    template <class R, class Result, class To>
    Engine::Task<To> Converted(R request, To (*convert)(const Result&)) const
    {
        return Read(std::move(request),
                    [convert](const auto& response) { return response.Result ? convert(*response.Result) : To(); });
    }

    /// The same, but an empty answer is an `ArgumentNullException`.
    template <class R, class Result, class To>
    Engine::Task<To> ConvertedRequired(R request, To (*convert)(const Result&)) const
    {
        return Read(std::move(request),
                    [convert](const auto& response) { return convert(Required(response.Result, "source")); });
    }

    /// Gives a model of the response's result.
    template <class Model, class R>
    Engine::Task<Model> Modelled(R request) const
    {
        return Read(std::move(request), [](const auto& response) { return Model(response.Result); });
    }

private:
    template <class R>
    ResponseTask Begin(R request) const
    {
        if constexpr (std::derived_from<R, HttpSessionRequest>)
            request.Session = KVSConvert::ToKVSSession(_session);
        Util::SetNakamaCommonParameters(request, &_client, _session, _options);
        return ExecuteAnyRequestAsync(ToAnyRequest(std::move(request)), _options.Canceller);
    }

    template <class T>
    static Engine::Task<T> Then(ResponseTask running, std::function<T(const HttpResponseBase&)> read)
    {
        const std::shared_ptr<HttpResponseBase> response = co_await running;
        co_return read(*response);
    }

    static Engine::Task<> Drop(ResponseTask running);

    Nakama::IClient& _client;
    Nakama::SessionPtr _session;
    Nakama::CallOptions _options;
};

} // namespace KorvaneServices
