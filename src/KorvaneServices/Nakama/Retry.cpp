#include "KorvaneServices/Nakama/Retry.h"

#include <cmath>

namespace Nakama {

int RetryJitter::FullJitter(const std::vector<Retry>&, int retryDelay, std::minstd_rand& random)
{
    return static_cast<int>(std::lrint(std::uniform_real_distribution()(random) * retryDelay));
}

RetryHistory::RetryHistory(std::string_view jitterHashKey, RetryConfiguration configuration,
                           Engine::CancellationToken userCancelToken)
    : Configuration(std::move(configuration)),
      UserCancelToken(userCancelToken),
      Random(std::hash<std::string_view>()(jitterHashKey))
{
}

} // namespace Nakama
