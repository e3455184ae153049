/*
 * Holds the rows of the settings popup, each tying a kind of setting to its icon and name.
 */
#pragma once

#include "Game/Data/Values/SettingsType.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

/// One row of the settings popup.
struct SettingUIConfig {
    SettingsType Type = SettingsType::Music;
    AssetLink<Sprite> Icon;
    std::string NameKey;
};
// A new field must be listed here too, or code that walks the described members misses it.
BOOST_DESCRIBE_STRUCT(SettingUIConfig, (), (Type, Icon, NameKey))

struct SettingsPopupContent {
    std::vector<SettingUIConfig> SettingTemplates;
};
BOOST_DESCRIBE_STRUCT(SettingsPopupContent, (), (SettingTemplates))

} // namespace Game
