#include "KorvaneServices/Nakama/NakamaCall.h"

#include "KorvaneServices/Nakama/Client.h"

#include <cmath>
#include <limits>

namespace KorvaneServices {

int NakamaRetrySettings::GetNextRetryInterval()
{
    const Nakama::RetryConfiguration& configuration = _history.Configuration;
    const double doubled = std::ldexp(configuration.BaseDelayMs, static_cast<int>(_history.Retries.size()));
    const int exponential = static_cast<int>(std::clamp<double>(doubled, 0, std::numeric_limits<int>::max()));

    const Nakama::Retry retry{exponential, configuration.Jitter(_history.Retries, exponential, _history.Random)};
    _history.Retries.push_back(retry);
    if (configuration.RetryListener)
        configuration.RetryListener(static_cast<int>(_history.Retries.size()), retry);
    return retry.JitterBackoff;
}

Engine::Task<> NakamaSessionRefreshProvider::Refresh(std::shared_ptr<Session> session)
{
    const auto refreshing = _client->SessionRefreshAsync(KVSConvert::ToNakamaSession(session));
    const Nakama::SessionPtr refreshed = co_await refreshing;
    session->Refresh(refreshed->AuthToken(), refreshed->RefreshToken());
}

void Util::SetNakamaCommonParameters(HttpRequestBase& request, Nakama::IClient* client,
                                     const Nakama::SessionPtr& session, const Nakama::CallOptions& options)
{
    if (client)
        request.SetServerInfo(client->Scheme(), client->Host(), client->Port(), client->ServerKey());
    else
        request.ServerInfo.emplace();

    if (options.RetryConfiguration) {
        Nakama::RetryHistory history(session ? session->AuthToken() : "null", *options.RetryConfiguration,
                                     options.Canceller);
        request.RetrySettings = std::make_shared<NakamaRetrySettings>(std::move(history));
    }
    request.SessionRefreshProvider = std::make_shared<NakamaSessionRefreshProvider>(client);
    request.CancellationToken = options.Canceller;
    request.Timeout = std::chrono::seconds(client ? client->Timeout() : Nakama::Client::DefaultTimeout);
}

Engine::Task<> NakamaCall::Drop(ResponseTask running)
{
    co_await running;
}

} // namespace KorvaneServices
