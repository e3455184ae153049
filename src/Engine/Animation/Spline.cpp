/*
 * Lays a smooth curve through points and measures it in short straight pieces. `At` looks up a
 * distance in that table and turns it back into a curve parameter, which makes the pace even
 * though the points are not evenly spaced.
 */
#include "Engine/Animation/Spline.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {
namespace {

constexpr int SamplesBetweenPoints = 10;

} // namespace

Spline::Spline(std::vector<Vector3> points) : _points(std::move(points)), _distances{0}
{
    if (_points.empty())
        throw std::invalid_argument("A path needs at least one point");
    // A point that stands twice would make the spline swing out and come back.
    _points.erase(std::unique(_points.begin(), _points.end()), _points.end());

    Vector3 previous = _points.front();
    // Three points give 20 samples, and with the leading 0 there are 21 distances.
    for (size_t sample = 1; sample <= (_points.size() - 1) * SamplesBetweenPoints; ++sample) {
        const Vector3 point = AtParameter(static_cast<float>(sample) / SamplesBetweenPoints);
        _distances.push_back(_distances.back() + glm::distance(std::exchange(previous, point), point));
    }
}

Vector3 Spline::At(float share) const
{
    const float distance = std::max(0.f, share) * _distances.back();
    const auto after = std::ranges::upper_bound(_distances, distance);
    // Also the way out for a single point, whose only distance is 0. `AtParameter` needs two.
    if (after == _distances.end())
        return _points.back();
    const auto before = after - 1;
    // Halfway between samples 12 and 13 is 12.5, so the parameter is 1.25.
    const float sample = static_cast<float>(before - _distances.begin()) + InverseLerp(*before, *after, distance);
    return AtParameter(sample / SamplesBetweenPoints);
}

Vector3 Spline::AtParameter(float parameter) const
{
    const size_t last = _points.size() - 1;
    // Keeps the very end in the last stretch: with three points, parameter 2 gives stretch 1 and
    // `t` 1.
    const size_t i = std::min(static_cast<size_t>(parameter), last - 1);
    const Vector3 from = _points[i];
    const Vector3 to = _points[i + 1];
    // At an inner point both stretches use the same slope, so the curve has no kink there.
    const Vector3 leaving = i == 0 ? to - from : (to - _points[i - 1]) / 2.f;
    const Vector3 arriving = i + 1 == last ? to - from : (_points[i + 2] - from) / 2.f;

    const float t = parameter - static_cast<float>(i);
    const float rest = 1 - t;
    return Lerp(from, to, t * t * (3 - 2 * t)) + leaving * (t * rest * rest) - arriving * (t * t * rest);
}

} // namespace Engine
