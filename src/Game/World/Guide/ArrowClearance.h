#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Lies on a trigger over which something hovers that no arrow may hide, such as the sign of a pay spot.
class ArrowClearance final : public Component {
public:
    float Height() const { return _height; }

private:
    float _height = 0;
    BOOST_DESCRIBE_CLASS(ArrowClearance, (Component), (), (), (_height))
};

} // namespace Game
