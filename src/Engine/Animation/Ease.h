#pragma once

#include <boost/describe/enum.hpp>

namespace Engine {

/// How a tween speeds up and slows down. Content names an ease, or gives its number.
enum class Ease {
    /// What the tween does unless told otherwise: `OutQuad` for a value.
    Unset = 0,
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
    /// These four go there, back, and there again.
    Flash,
    InFlash,
    OutFlash,
    InOutFlash,
    /// In content: the curve that stands beside the ease is meant.
    AnimationCurve = 37,
};
BOOST_DESCRIBE_ENUM(Ease, Unset, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic,
                    InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo,
                    InOutExpo, InCirc, OutCirc, InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack,
                    InOutBack, InBounce, OutBounce, InOutBounce, Flash, InFlash, OutFlash, InOutFlash, AnimationCurve)

/// The share of the way that is done after the share `t` of the time: exactly 0 at 0 and 1 at 1. In between, some
/// eases overshoot.
float Eased(Ease ease, float t);

} // namespace Engine
