/*
 * Turns a share of time into a share of the way. `Eased` first settles both ends, then picks one
 * of the "in" curves and uses it directly or mirrored through `Out` or `InOut`. The flash eases
 * first fold time into three passes. The curves expect a `t` from 0 to 1, and the mirrors keep to
 * that range.
 */
#include "Engine/Animation/Ease.h"

#include <cmath>
#include <numbers>

namespace Engine {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;

// Each family is given by its "in" form; "out" and "in-out" are mirrored from that.

float Sine(float t)
{
    return 1 - std::cos(t * Pi / 2);
}
float Quad(float t)
{
    return t * t;
}
float Cubic(float t)
{
    return t * t * t;
}
float Quart(float t)
{
    return Quad(Quad(t));
}
float Quint(float t)
{
    return Quart(t) * t;
}
// At 0 this is 2^-10, about 0.001, so the exact 0 at the start comes from `Eased`.
float Expo(float t)
{
    return std::exp2(10 * (t - 1));
}
float Circ(float t)
{
    return 1 - std::sqrt(1 - t * t);
}

// Swings on both sides of 0 before it arrives: at 0.85 it is half a period from the end, which
// gives about -0.35.
float Elastic(float t)
{
    constexpr float Period = 0.3f;
    return Expo(t) * std::cos((t - 1) * 2 * Pi / Period);
}

// Dips to about -0.1 near t = 0.42 before it rises to 1.
float Back(float t)
{
    constexpr float TenPercentOvershoot = 1.70158f;
    return t * t * ((TenPercentOvershoot + 1) * t - TenPercentOvershoot);
}

// Half an arc of the full height, and three whole ones, each half as wide as the one before.
float Bounce(float t)
{
    // Measured backwards from the end, in half widths of the large arc: 1 + 1 + 0.5 + 0.25 = 2.75.
    // At t = 0.5, x is 1.375 and the second arc gives 0.25 - 0.0156 = 0.234.
    const float x = (1 - t) * 2.75f;
    const auto arc = [x](float middle, float halfWidth) { return Quad(halfWidth) - Quad(x - middle); };
    if (x < 1)
        return arc(0, 1);
    if (x < 2)
        return arc(1.5f, 0.5f);
    return x < 2.5f ? arc(2.25f, 0.25f) : arc(2.625f, 0.125f);
}

float Out(float (*in)(float), float t)
{
    return 1 - in(1 - t);
}
// Each half is the curve at half size. With `Quad`, 0.25 gives 0.125 and 0.75 gives 0.875.
float InOut(float (*in)(float), float t)
{
    return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}
// Reaches 1 at a third of the time, is back at 0 at two thirds, and ends at 1.
float ThereBackAndThere(float t)
{
    return std::abs(std::abs(3 * t - 1) - 1);
}

} // namespace

// `Unset`, `AnimationCurve` and numbers without a case of their own fall to the default,
// `OutQuad`.
float Eased(Ease ease, float t)
{
    if (t <= 0)
        return 0;
    if (t >= 1)
        return 1;

    using enum Ease;
    // clang-format off
    switch (ease) {
    case Linear:       return t;
    case InSine:       return Sine(t);
    case OutSine:      return Out(Sine, t);
    case InOutSine:    return InOut(Sine, t);
    case InQuad:       return Quad(t);
    case OutQuad:      return Out(Quad, t);
    case InOutQuad:    return InOut(Quad, t);
    case InCubic:      return Cubic(t);
    case OutCubic:     return Out(Cubic, t);
    case InOutCubic:   return InOut(Cubic, t);
    case InQuart:      return Quart(t);
    case OutQuart:     return Out(Quart, t);
    case InOutQuart:   return InOut(Quart, t);
    case InQuint:      return Quint(t);
    case OutQuint:     return Out(Quint, t);
    case InOutQuint:   return InOut(Quint, t);
    case InExpo:       return Expo(t);
    case OutExpo:      return Out(Expo, t);
    case InOutExpo:    return InOut(Expo, t);
    case InCirc:       return Circ(t);
    case OutCirc:      return Out(Circ, t);
    case InOutCirc:    return InOut(Circ, t);
    case InElastic:    return Elastic(t);
    case OutElastic:   return Out(Elastic, t);
    case InOutElastic: return InOut(Elastic, t);
    case InBack:       return Back(t);
    case OutBack:      return Out(Back, t);
    case InOutBack:    return InOut(Back, t);
    case InBounce:     return Bounce(t);
    case OutBounce:    return Out(Bounce, t);
    case InOutBounce:  return InOut(Bounce, t);
    case Flash:        return ThereBackAndThere(t);
    case InFlash:      return Quad(ThereBackAndThere(t));
    case OutFlash:     return Out(Quad, ThereBackAndThere(t));
    case InOutFlash:   return InOut(Quad, ThereBackAndThere(t));
    default:           return Out(Quad, t);
    }
    // clang-format on
}

} // namespace Engine
