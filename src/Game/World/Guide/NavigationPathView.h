#pragma once

#include "Engine/Records/Curve.h"
#include "Engine/Scene/Component.h"
#include "Game/World/Guide/NavigationPath.h"

#include <memory>

namespace Engine {
class QuadView;
class Template;
} // namespace Engine

namespace Game {

/// One mark of the guide path. It fades toward both ends of the path, and swells when a pulse passes.
class NavigationMarker final : public Component {
public:
    /// How far along a path of that length it lies.
    void SetDistances(float travelDistance, float fullDistance);
    float TravelDistance() const { return _travelDistance; }

    /// From 0, outside the pulses, to 1.
    void SetWaveValue(float waveValue);

private:
    float Alpha(float waveValue) const;

    Ref<SceneObject> _scaleRoot;
    Ref<QuadView> _sprite;
    float _defaultAlpha = 0.6f;
    float _maxAlpha = 1;
    float _startFadeDistance = 3;
    float _goalFadeDistance = 3;
    float _scalingValue = 2;

    float _travelDistance = 0;
    float _fullDistance = 0;

    BOOST_DESCRIBE_CLASS(NavigationMarker, (Component), (), (),
                         (_scaleRoot, _sprite, _defaultAlpha, _maxAlpha, _startFadeDistance, _goalFadeDistance,
                          _scalingValue))
};

/// Lays marks along a path, and lets pulses of light run over them toward its end.
class NavigationPathView final : public Component {
public:
    /// Once a frame.
    void UpdatePathView(float length, std::span<const PathSegment> path);

private:
    void UpdateMarkers(float length, std::span<const PathSegment> path);
    void UpdateWaves(float length);
    NavigationMarker& MarkerAt(size_t index);
    float WaveValueAt(float distanceToGoal) const;

    std::shared_ptr<const Template> _markerTemplate;
    /// Between two marks.
    float _spawnDistance = 1;
    float _waveSpeed = 5;
    float _waveInterval = 1;
    float _waveLenght = 6;
    /// The strength across a pulse, from -1 at its tail to 1 at its head.
    Curve _waveCurve;

    /// Counted from the goal, so that they lie still while the player walks.
    std::vector<Ref<NavigationMarker>> _markers;
    /// How far the middle of each pulse has still to go.
    std::vector<float> _waves;
    float _secondsToNextWave = 0;

    BOOST_DESCRIBE_CLASS(NavigationPathView, (Component), (), (),
                         (_markerTemplate, _spawnDistance, _waveSpeed, _waveInterval, _waveLenght, _waveCurve))
};

} // namespace Game
