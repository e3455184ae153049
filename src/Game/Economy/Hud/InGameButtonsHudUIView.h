#pragma once

#include "Game/Services/Screens/UiItemBase.h"

namespace Game {

/// The frame of the HUD. Each child is the root of the `HudRootType` whose name it bears.
class InGameButtonsHudUIView final : public UiItemBase {
    BOOST_DESCRIBE_CLASS(InGameButtonsHudUIView, (UiItemBase), (), (), ())
};

} // namespace Game
