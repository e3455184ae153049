/*
 * Bakes hand-written keys into plain keyframes, one channel at a time. The eased way between two
 * keys is sampled 60 times a second, so the shape of an ease ends up in the keyframes themselves.
 */
#include "Engine/Animation/PoseKey.h"

#include <stdexcept>

namespace Engine {
namespace {

constexpr float SamplesPerSecond = 60;

Keyframes<Vector3> Bake(const std::vector<PoseKey>& keys, std::optional<Vector3> PoseKey::*channel)
{
    Keyframes<Vector3> baked;
    for (const PoseKey& key : keys) {
        // A key without this channel is passed over, so the way runs from the last key that had
        // it.
        if (!(key.*channel))
            continue;
        const Vector3 end = *(key.*channel);
        if (!baked.IsEmpty()) {
            const float startTime = baked.times.back();
            const Vector3 start = baked.values.back();
            // Keys at 0 and 2 seconds give 120 samples: the loop adds 1 to 119, and the key itself
            // is the last. Equal values need nothing in between.
            const int samples = start == end ? 0 : static_cast<int>((key.At - startTime) * SamplesPerSecond);
            for (int sample = 1; sample < samples; ++sample) {
                const float share = static_cast<float>(sample) / static_cast<float>(samples);
                baked.times.push_back(Lerp(startTime, key.At, share));
                baked.values.push_back(Lerp(start, end, Eased(key.Ease, share)));
            }
        }
        baked.times.push_back(key.At);
        baked.values.push_back(end);
    }
    return baked;
}

} // namespace

NodeTrack BakeTrack(const std::vector<PoseKey>& keys)
{
    if (!std::ranges::is_sorted(keys, {}, &PoseKey::At))
        throw std::runtime_error("Keys must stand in the order of their times");

    NodeTrack track{.position = Bake(keys, &PoseKey::Position), .scale = Bake(keys, &PoseKey::Scale)};
    // Baked as angles and only then turned into quaternions: 0 and 360 degrees are the same
    // rotation, so the turn would be lost between them.
    const Keyframes<Vector3> angles = Bake(keys, &PoseKey::Rotation);
    track.rotation.times = angles.times;
    for (const Vector3& degrees : angles.values)
        track.rotation.values.push_back(Euler(degrees));
    return track;
}

} // namespace Engine
