#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The colours of the bars above stations.
struct ProductionRoomContent {
    struct ColorSettings {
        Color ColorBase;
        Color ColorLight;

        BOOST_DESCRIBE_CLASS(ColorSettings, (), (ColorBase, ColorLight), (), ())
    };

    /// While a station can work, and while it cannot.
    ColorSettings GoodColor;
    ColorSettings BadColor;
    ColorSettings InProgressColor;
};
BOOST_DESCRIBE_STRUCT(ProductionRoomContent, (), (GoodColor, BadColor, InProgressColor))

} // namespace Game
