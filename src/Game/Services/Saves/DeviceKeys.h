#pragma once

#include "Engine/Storage/Preferences.h"
#include "Game/Base/Prelude.h"

#include <array>
#include <string_view>

namespace Game::PrefsKeys {

inline constexpr std::string_view CLOUD_COPY = "CloudCopy";
inline constexpr std::string_view MAIL_CLAIMS = "MailClaims";

/// The records that belong to the game in hand, and never leave this device. A game that replaces it starts without
/// them.
inline constexpr std::array DeviceKeys = {CLOUD_COPY,
                                          MAIL_CLAIMS,
                                          Preferences::RestoredCopyKey,
                                          Preferences::DamagedFileKey,
                                          Preferences::LostFileKey,
                                          Preferences::ReplacedFileKey};

/// The version of the saves, for those whose session tells none.
inline constexpr std::string_view APP_VERSION = "ApplicationVersion";

} // namespace Game::PrefsKeys
