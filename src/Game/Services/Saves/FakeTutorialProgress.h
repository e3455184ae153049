#pragma once

#include "Game/Services/Saves/ITutorialProgress.h"

#include <set>
#include <string>

namespace Game {

class FakeTutorialProgress final : public ITutorialProgress {
public:
    /// Of the line "Main".
    std::set<std::string, std::less<>> completedSegments;

    bool IsTutorialSegmentCompleted(std::string_view lineId, std::string_view segmentId) const override
    {
        return lineId == "Main" && completedSegments.contains(segmentId);
    }
};

} // namespace Game
