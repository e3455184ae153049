/*
 * Names the settings for music, sounds and haptics, counted from zero.
 */
#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

enum class SettingsType { Music, Sounds, Haptic };
BOOST_DESCRIBE_ENUM(SettingsType, Music, Sounds, Haptic)

} // namespace Game
