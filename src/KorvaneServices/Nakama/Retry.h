#pragma once

#include "Engine/Core/CancellationToken.h"

#include <optional>
#include <random>
#include <string_view>
#include <vector>

namespace Nakama {

/// One planned wait, in milliseconds: the longest that it might have been, and what was drawn.
struct Retry {
    int ExponentialBackoff = 0;
    int JitterBackoff = 0;
};

using Jitter = std::function<int(const std::vector<Retry>& retries, int retryDelay, std::minstd_rand& random)>;
using RetryListener = std::function<void(int numRetry, const Retry& retry)>;

namespace RetryJitter {

/// Anything from 0 to the delay.
int FullJitter(const std::vector<Retry>& retries, int retryDelay, std::minstd_rand& random);

} // namespace RetryJitter

struct RetryConfiguration {
    /// Of the first wait. It doubles with each.
    int BaseDelayMs = 0;
    /// In all, the first included.
    int MaxAttempts = 0;
    /// May be empty.
    Nakama::RetryListener RetryListener;
    Nakama::Jitter Jitter = RetryJitter::FullJitter;

    static RetryConfiguration Disabled() { return {-1, -1}; }
};

/// The waits of one call so far. The same key draws the same fractions.
struct RetryHistory {
    RetryHistory(std::string_view jitterHashKey, RetryConfiguration configuration,
                 Engine::CancellationToken userCancelToken);

    RetryConfiguration Configuration;
    std::vector<Retry> Retries;
    Engine::CancellationToken UserCancelToken;
    std::minstd_rand Random;
};

/// The last argument of every call. Mostly it is just a token, and the call is sent once.
struct CallOptions {
    CallOptions(Engine::CancellationToken canceller = {}) : Canceller(canceller) {}
    CallOptions(Nakama::RetryConfiguration retries, Engine::CancellationToken canceller = {})
        : RetryConfiguration(std::move(retries)), Canceller(canceller)
    {
    }

    std::optional<Nakama::RetryConfiguration> RetryConfiguration;
    Engine::CancellationToken Canceller;
};

} // namespace Nakama
