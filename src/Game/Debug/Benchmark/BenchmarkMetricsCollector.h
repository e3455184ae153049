#pragma once

#include "Engine/Core/FrameProfile.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/Prelude.h"

#include <string>
#include <vector>

namespace Game {

/// Measures a stretch of frames on the main thread: their lengths, where their time goes, and what they allocate.
class BenchmarkMetricsCollector final : public BaseDisposable {
public:
    void Begin(std::string label);
    /// Once a frame. It counts only between the other two.
    void Sample(float frameSeconds);
    std::string BuildReport();

private:
    std::string _label;
    std::vector<float> _frameMs;
    int64_t _bytesAtBegin = 0;
    /// While it runs.
    Owned<FrameProfile> _profile{*this};
};

} // namespace Game
