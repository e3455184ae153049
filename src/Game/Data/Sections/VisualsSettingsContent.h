#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

enum class ShadowMode { Off, SoftLowRes, HardHighRes };
BOOST_DESCRIBE_ENUM(ShadowMode, Off, SoftLowRes, HardHighRes)

/// The section "VisualsSettings": how the game is drawn until a debug option says otherwise.
struct VisualsSettingsContent {
    bool OutlineEnabled = false;
    ShadowMode Shadows = ShadowMode::Off;
};
BOOST_DESCRIBE_STRUCT(VisualsSettingsContent, (), (OutlineEnabled, Shadows))

} // namespace Game
