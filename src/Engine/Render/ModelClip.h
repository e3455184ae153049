#pragma once

#include "Engine/Core/Math.h"

#include <algorithm>
#include <string>
#include <vector>

namespace Engine {

/// Values at rising times, in seconds.
template <class T>
struct Keyframes {
    std::vector<float> times;
    std::vector<T> values;

    bool IsEmpty() const { return times.empty(); }

    /// Of keyframes that are not empty. The first and the last value hold beyond their times.
    T At(float time) const
    {
        const size_t next = std::ranges::upper_bound(times, time) - times.begin();
        if (next == 0 || next == times.size())
            return next == 0 ? values.front() : values.back();
        return Lerp(values[next - 1], values[next], InverseLerp(times[next - 1], times[next], time));
    }
};

/// How one node of a model moves, relative to its parent. What has no keyframes is left as it is.
struct NodeTrack {
    /// Its index in `Model::Nodes`.
    int node = 0;
    Keyframes<Vector3> position;
    Keyframes<Quaternion> rotation;
    Keyframes<Vector3> scale;
};

/// A movement that comes with a model: "Walk", "Open".
struct ModelClip {
    std::string name;
    float duration = 0;
    std::vector<NodeTrack> tracks;
};

} // namespace Engine
