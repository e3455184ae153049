#pragma once

#include "Lumeno/LumenoGameConfig.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Lumeno {

/// The `status` of a place that shows no ads.
inline constexpr std::string_view ADS_PLACE_STATUS_OFF = "off";

struct RCAdsPlaceDTO {
    std::string place;
    std::string group;
    std::string status;
    std::string type;
};
BOOST_DESCRIBE_STRUCT(RCAdsPlaceDTO, (), (place, group, status, type))

/// How often the places of a group show ads. Times are in seconds.
struct RCAdsGroupDTO {
    std::string group;
    int skip_after_start = 0;
    int skip_after_first_app_start = 0;
    int skip_after_interstitial = 0;
    int skip_after_rewarded = 0;
    int skip_period_duration = 0;
    int skip_period_limit = 0;
    int force_impression_every = 0;
};
BOOST_DESCRIBE_STRUCT(RCAdsGroupDTO, (),
                      (group, skip_after_start, skip_after_first_app_start, skip_after_interstitial,
                       skip_after_rewarded, skip_period_duration, skip_period_limit, force_impression_every))

struct RCAdsSettingsDTO {
    int maxsdk_enabled = 0;
    int banner_disabled = 0;
    int banner_bg_padding = 0;
    int lm_interstitial_popup_enabled = 0;
    int lm_interstitial_popup_delay = 0;
    int inplay_ads_count = 0;
    int inplay_refresh_timeout = 0;
    std::string maxsdk_interstitial_id;
    std::string maxsdk_rewarded_id;
    std::string inplay_id;
};
BOOST_DESCRIBE_STRUCT(RCAdsSettingsDTO, (),
                      (maxsdk_enabled, banner_disabled, banner_bg_padding, lm_interstitial_popup_enabled,
                       lm_interstitial_popup_delay, inplay_ads_count, inplay_refresh_timeout, maxsdk_interstitial_id,
                       maxsdk_rewarded_id, inplay_id))

struct RCRuntimeDTO {
    int timestamp = 0;
    std::string country;
    /// 1 marks a debug user.
    int debug = 0;
    int segment = 0;
    std::string hash;
    int fps_tag_min_rate = 0;
    int fps_tag_min_spikes = 0;
    int fps_tag_enabled = 0;
    int fps_optimisation_enable = 0;
    int disable_rc_v2 = 0;
    int disable_new_interstitial_ads = 0;
    int disable_live_request = 0;
    int lm_performance_service_enabled = 0;
    int lm_age_verification_enabled = 0;
    int disable_local_notifications = 0;
    int lm_ofw_type = 0;
    int lm_ofw_reward_popup_disable = 0;
};
BOOST_DESCRIBE_STRUCT(RCRuntimeDTO, (),
                      (timestamp, country, debug, segment, hash, fps_tag_min_rate, fps_tag_min_spikes, fps_tag_enabled,
                       fps_optimisation_enable, disable_rc_v2, disable_new_interstitial_ads, disable_live_request,
                       lm_performance_service_enabled, lm_age_verification_enabled, disable_local_notifications,
                       lm_ofw_type, lm_ofw_reward_popup_disable))

/// What the publisher can change without an update.
struct RemoteConfig {
    std::vector<RCAdsPlaceDTO> ads_places;
    std::vector<RCAdsGroupDTO> ads_groups;
    RCAdsSettingsDTO ads_settings;
    RCRuntimeDTO runtime;
    LumenoGameConfig game_settings;

    /// Null for a place that is not listed.
    const RCAdsPlaceDTO* findAdsPlace(std::string_view place) const;
};
BOOST_DESCRIBE_STRUCT(RemoteConfig, (), (ads_places, ads_groups, ads_settings, runtime, game_settings))

} // namespace Lumeno
