/*
 * Decides from the remote configuration and the time of earlier ads whether a place may show one.
 * Start supplies the configuration and the start time, and NoteShown the time of the last ad of
 * each kind.
 */
#include "Lumeno/Local/LocalAds.h"

#include "Engine/Core/Clock.h"

#include <algorithm>

namespace Lumeno {

using Engine::Clock;

namespace {

// With 30 seconds and a moment at 100, this holds until the clock reads 130. A moment that never
// came, or a length of 0, blocks nothing.
bool IsWithin(double seconds, std::optional<double> since)
{
    return since && Clock::RealTime() - *since < seconds;
}

} // namespace

void LocalAds::Start(RemoteConfig config, bool isFirstRun)
{
    _config = std::move(config);
    _isFirstRun = isFirstRun;
    _startedAt = Clock::RealTime();
}

bool LocalAds::IsInterstitialAvailable(std::string_view place) const
{
    if (!IsOn(place))
        return false;
    const RCAdsGroupDTO group = GroupOf(place);
    return !IsWithin(group.skip_after_start, _startedAt) &&
           !(_isFirstRun && IsWithin(group.skip_after_first_app_start, _startedAt)) &&
           !IsWithin(group.skip_after_interstitial, _lastInterstitial) &&
           !IsWithin(group.skip_after_rewarded, _lastRewarded);
}

void LocalAds::NoteShown(bool rewarded)
{
    (rewarded ? _lastRewarded : _lastInterstitial) = Clock::RealTime();
}

bool LocalAds::IsOn(std::string_view place) const
{
    if (!_config)
        return false;
    const RCAdsPlaceDTO* listed = _config->findAdsPlace(place);
    return !listed || listed->status != ADS_PLACE_STATUS_OFF;
}

// Needs a configuration, so IsOn is asked first. A group that isn't found gives the default limits
// of RCAdsGroupDTO.
RCAdsGroupDTO LocalAds::GroupOf(std::string_view place) const
{
    const RCAdsPlaceDTO* listed = _config->findAdsPlace(place);
    const auto group =
        std::ranges::find(_config->ads_groups, listed ? listed->group : "default", &RCAdsGroupDTO::group);
    return group != _config->ads_groups.end() ? *group : RCAdsGroupDTO();
}

} // namespace Lumeno
