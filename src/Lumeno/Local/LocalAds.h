#pragma once

#include "Lumeno/RemoteConfig.h"

#include <optional>

namespace Lumeno {

/// Which ads a tester would get, by the remote configuration: none for a place that is "off", a rewarded one at any
/// time, and interstitials as often as the place's group allows. A place that is not listed is in the group "default".
class LocalAds {
public:
    /// There are no ads before this.
    void Start(RemoteConfig config, bool isFirstRun);

    bool IsInterstitialAvailable(std::string_view place) const;
    bool IsRewardedAvailable(std::string_view place) const { return IsOn(place); }

    /// Starts the pause after it.
    void NoteShown(bool rewarded);

private:
    bool IsOn(std::string_view place) const;
    RCAdsGroupDTO GroupOf(std::string_view place) const;

    std::optional<RemoteConfig> _config;
    bool _isFirstRun = false;
    double _startedAt = 0;
    std::optional<double> _lastInterstitial;
    std::optional<double> _lastRewarded;
};

} // namespace Lumeno
