#pragma once

#include "Game/Base/Prelude.h"

#include <string_view>

namespace Game {

/// What the inventory needs to know of the tutorial.
class ITutorialProgress {
public:
    virtual ~ITutorialProgress() = default;

    virtual bool IsTutorialSegmentCompleted(std::string_view lineId, std::string_view segmentId) const = 0;
};

} // namespace Game
