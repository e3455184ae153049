/*
 * Collects frame lengths between Begin and BuildReport and prints them as a table of labels and
 * values. Begin starts a fresh profile, Sample adds a frame while that profile exists, and
 * BuildReport formats both and drops the profile.
 */
#include "Game/Debug/Benchmark/BenchmarkMetricsCollector.h"

#include "Engine/Canvas/Utf8.h"
#include "Engine/Core/Culture.h"
#include "Engine/Core/HeapUse.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>
#include <numeric>

namespace Game {

namespace {

struct Phase {
    const char* label;
    std::vector<FramePoint> points;
};

// The rows of the phase table, in print order. Time at a point that is listed nowhere here shows
// up in no row.
const Phase Phases[] = {
    {"Anim", {FramePoint::Animation}},
    {"AnimEnd", {FramePoint::PreLateUpdate}},
    {"Physics", {FramePoint::Physics}},
    {"Streams", {FramePoint::Input, FramePoint::Tweens, FramePoint::EndOfUpdate, FramePoint::AfterLateUpdate}},
    {"AI", {FramePoint::Navigation}},
    {"Scripts", {FramePoint::Update, FramePoint::LateUpdate, FramePoint::Save, FramePoint::Commit}},
    {"Render", {FramePoint::Camera, FramePoint::Draw}},
};

std::string Row(std::string_view label, double value, int decimals)
{
    std::string text = fmt::format("{:.{}f}", value, decimals);
    if (const size_t point = text.find('.'); point != text.npos)
        text.replace(point, 1, Culture::Current().decimalMark);
    return fmt::format("{:<12}{:>7}\n", label, text);
}

// Needs a sorted list with at least one entry, as an empty one would wrap the index. With 10
// frames, a share of 0.99 gives 8.91 and so index 9, the longest frame.
float Percentile(const std::vector<float>& sorted, float share)
{
    return sorted[static_cast<size_t>(std::nearbyint(static_cast<float>(sorted.size() - 1) * share))];
}

float FramesPerSecond(float frameMs)
{
    // The lower bound keeps a frame of length zero from dividing by zero.
    return 1000 / std::max(frameMs, 0.01f);
}

std::string FrameRows(std::vector<float> frameMs)
{
    // Sorts its own copy, which both the percentiles and the maximum at the back rely on.
    std::ranges::sort(frameMs);
    const float average = std::accumulate(frameMs.begin(), frameMs.end(), 0.f) / static_cast<float>(frameMs.size());
    // The rate comes from the mean length: frames of 10 and 30 ms give 50, not the mean of both
    // rates.
    return Row("fps avg", FramesPerSecond(average), 0) +
           Row("fps 1%low", FramesPerSecond(Percentile(frameMs, 0.99f)), 0) + Row("ms avg", average, 1) +
           Row("ms p50", Percentile(frameMs, 0.5f), 1) + Row("ms p90", Percentile(frameMs, 0.9f), 1) +
           Row("ms p99", Percentile(frameMs, 0.99f), 1) + Row("ms max", frameMs.back(), 1);
}

std::string PhaseRows(const FrameProfile& profile, int64_t frames)
{
    std::string rows = "-- phases ms --\n";
    for (const Phase& phase : Phases) {
        std::chrono::duration<double, std::milli> spent{};
        for (const FramePoint point : phase.points)
            spent += profile.SpentAt(point);
        // An average over the frames: 500 ms in 250 frames print as 2.0.
        rows += Row(phase.label, spent.count() / static_cast<double>(frames), 1);
    }
    return rows;
}

} // namespace

void BenchmarkMetricsCollector::Begin(std::string label)
{
    _label = std::move(label);
    _frameMs.clear();
    _profile = Make<FrameProfile>();
    // Read last, so that making the profile does not count.
    _bytesAtBegin = heapUseOfThisThread.bytes;
}

void BenchmarkMetricsCollector::Sample(float frameSeconds)
{
    if (_profile)
        _frameMs.push_back(frameSeconds * 1000);
}

std::string BenchmarkMetricsCollector::BuildReport()
{
    // Read before the report builds its strings. The division below drops fractions: 1048576 bytes
    // in 100 frames print as 10 KB.
    const int64_t bytes = heapUseOfThisThread.bytes - _bytesAtBegin;
    const int64_t frames = _profile ? std::ssize(_frameMs) : 0;

    std::string report = fmt::format("[ {} ]  ", Utf8::ToUpper(_label));
    if (frames == 0) {
        report += "no frames sampled\n";
    } else {
        // There is no collector of garbage. The rows keep their names, for reports are compared with those of phones.
        report += fmt::format("{} frames\n", frames) + FrameRows(_frameMs) +
                  Row("GC KB/frame", static_cast<double>(bytes / 1024 / frames), 0) + Row("GC collects", 0, 0) +
                  PhaseRows(*_profile, frames);
    }
    // From here on Sample ignores frames, and a second report without a new Begin says that none
    // were sampled.
    _profile.Reset();
    return report + "\n";
}

} // namespace Game
