/*
 * Spaces markers evenly along a path, counted back from the goal, and runs waves over them. In
 * each update the markers are laid first, because the waves and the fading both work from the
 * distances set there. Markers are made when first needed and afterwards only switched off, so
 * their number follows the longest path so far.
 */
#include "Game/World/Guide/NavigationPathView.h"

#include "Engine/Core/Clock.h"
#include "Engine/Render/QuadView.h"
#include "Engine/Scene/Template.h"

#include <algorithm>
#include <ranges>

namespace Game {

void NavigationMarker::SetDistances(float travelDistance, float fullDistance)
{
    _travelDistance = travelDistance;
    _fullDistance = fullDistance;
}

void NavigationMarker::SetWaveValue(float waveValue)
{
    _scaleRoot->SetLocalScale(Vector3(Lerp(1.f, _scalingValue, waveValue)));
    _sprite->SetAlpha(Alpha(waveValue));
}

float NavigationMarker::Alpha(float waveValue) const
{
    // The wave lifts the alpha from the default to the maximum, and near an end the lower of this
    // and the ramp wins. With the default values, a marker 1.5 from the start is held to 0.5, even
    // on a wave's crest.
    float alpha = Lerp(_defaultAlpha, _maxAlpha, waveValue);
    if (_travelDistance <= _startFadeDistance)
        alpha = std::min(alpha, _maxAlpha * InverseLerp(0, _startFadeDistance, _travelDistance));
    if (const float fadeFrom = _fullDistance - _goalFadeDistance; _travelDistance >= fadeFrom)
        alpha = std::min(alpha, _maxAlpha * (1 - InverseLerp(fadeFrom, _fullDistance, _travelDistance)));
    return alpha;
}

void NavigationPathView::UpdatePathView(float length, std::span<const PathSegment> path)
{
    UpdateMarkers(length, path);
    UpdateWaves(length);
}

void NavigationPathView::UpdateMarkers(float length, std::span<const PathSegment> path)
{
    size_t used = 0;
    float markerToGoal = 0;
    float segmentToGoal = 0;
    for (const PathSegment& segment : path | std::views::reverse) {
        // The distance carries over from segment to segment, so the spacing ignores their borders.
        // With a spacing of 1, a last segment of 0.7 and one of 0.9 before it, the second marker
        // lies a third of the way into the latter. A segment without length gets no marker, which
        // keeps it away from the division and the rotation.
        for (; markerToGoal < segmentToGoal + segment.Lenght; markerToGoal += _spawnDistance) {
            const float share = InverseLerp(0, segment.Lenght, markerToGoal - segmentToGoal);
            NavigationMarker& marker = MarkerAt(used++);
            marker.Object().SetPose({Lerp(segment.To, segment.From, share), LookRotation(segment.To - segment.From)});
            marker.Object().SetActive(true);
            marker.SetDistances(length - markerToGoal, length);
        }
        segmentToGoal += segment.Lenght;
    }
    for (const Ref<NavigationMarker>& unused : _markers | std::views::drop(used))
        unused->Object().SetActive(false);
}

void NavigationPathView::UpdateWaves(float length)
{
    _secondsToNextWave -= Clock::Delta();
    if (_secondsToNextWave <= 0) {
        _secondsToNextWave = _waveInterval;
        std::erase_if(_waves, [](float toGo) { return toGo <= 0; });
        // The middle starts half a wave before the path, so that the head enters first: a path of
        // 10 and a wave of 6 give 13.
        _waves.push_back(length + _waveLenght / 2);
    }
    for (float& toGo : _waves)
        toGo -= _waveSpeed * Clock::Delta();

    for (const Ref<NavigationMarker>& marker : _markers)
        marker->SetWaveValue(WaveValueAt(length - marker->TravelDistance()));
}

NavigationMarker& NavigationPathView::MarkerAt(size_t index)
{
    // Holds only if indices are asked for in order from 0, as `UpdateMarkers` does; an index
    // beyond the size would not be filled.
    if (index == _markers.size())
        _markers.push_back(Instantiate<NavigationMarker>(*this, _markerTemplate, Object()));
    return *_markers[index];
}

float NavigationPathView::WaveValueAt(float distanceToGoal) const
{
    float strongest = 0;
    for (const float toGo : _waves) {
        // With a wave 6 long whose middle is 5 from the goal, a marker at 3.5 gets 0.5, and one at
        // 2 gets 1, which is already outside. Where waves overlap, the strongest counts, not the
        // sum.
        const float acrossWave = (toGo - distanceToGoal) / (_waveLenght / 2);
        if (std::abs(acrossWave) < 1)
            strongest = std::max(strongest, _waveCurve.Evaluate(acrossWave));
    }
    return strongest;
}

} // namespace Game
