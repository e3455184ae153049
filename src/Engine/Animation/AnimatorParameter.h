#pragma once

#include "Engine/Animation/NameHash.h"

#include <boost/describe/enum.hpp>

namespace Engine {

/// What the game tells an animator.
struct AnimatorParameter {
    /// A trigger is a bool that the transition which it sets off clears again.
    enum class Kind { Float, Int, Bool, Trigger };
    BOOST_DESCRIBE_NESTED_ENUM(Kind, Float, Int, Bool, Trigger)

    NameHash name;
    Kind kind = Kind::Float;
    double value = 0;
};

} // namespace Engine
