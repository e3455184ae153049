#pragma once

#include "Engine/Core/Timers.h"

#include <functional>
#include <string_view>

namespace Lumeno {

class ILumenoBridge;

/// Knows whether an ad is ready, and who waits for the one that runs. A second show replaces the waiting callback.
class AdsManager {
public:
    explicit AdsManager(ILumenoBridge& bridge) : _bridge(bridge) {}

    bool IsInterstitialAvailable(std::string_view place, int countdown);
    bool IsRewardedAvailable(std::string_view place);

    /// Who has just asked whether there is an ad has not asked too often by showing it: that answer counts.
    bool ShowInterstitial(std::string_view place, std::function<void()> onClose);
    void ShowRewarded(std::string_view place, std::function<void(bool)> callback);

    void NoteStandInAd(bool rewarded);

    void OnInterstitialClosed();
    void OnRewardedClosed(bool rewarded);

private:
    static constexpr double SecondsBetweenQueries = 0.5;

    /// False if it is too soon, and the last answer stands.
    bool TryQueryInterstitial(std::string_view place, int countdown);
    bool TryQueryRewarded(std::string_view place);
    void AnswerRewarded(bool rewarded);

    ILumenoBridge& _bridge;
    std::function<void()> _interstitialCloseCallback;
    std::function<void(bool)> _rewardedCallback;
    Engine::Throttle _interstitialQueries{SecondsBetweenQueries, Engine::Clock::RealTime};
    Engine::Throttle _rewardedQueries{SecondsBetweenQueries, Engine::Clock::RealTime};
    bool _hasInterstitialAd = false;
    bool _hasRewardedAd = false;
};

} // namespace Lumeno
