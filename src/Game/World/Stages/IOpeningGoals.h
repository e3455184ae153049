#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <functional>
#include <string>

namespace Game {

/// What the player must do before something that is locked opens.
struct OpeningGoal {
    /// As his quest card calls it. Empty if there is no name for it.
    std::string Title;
    /// These two come only with the goal on his card. `Find` leads him there.
    AssetLink<Sprite> Icon;
    std::function<void()> Find;
};

/// Names the step of the main line that opens something, or the goal on the player's card if he may have done it.
class IOpeningGoals {
public:
    virtual OpeningGoal BeforeStage(const std::string& entityId, int stage) const = 0;
    virtual OpeningGoal OfSegment(const std::string& segmentId) const = 0;

    /// His card has got another goal.
    virtual const Subject<>& OnGoalChanged() const = 0;

protected:
    ~IOpeningGoals() = default;
};

} // namespace Game
