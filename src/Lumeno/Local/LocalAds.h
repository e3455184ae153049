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

    /// Asking counts as showing, for on the desktop the game shows its own overlay instead and never reports that. An
    /// ad that was found stays ready for a moment.
    bool TryReserveInterstitial(std::string_view place);
    bool IsRewardedAvailable(std::string_view place) const { return IsOn(place); }

    void NoteRewardedShown();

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
