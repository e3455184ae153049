#pragma once

#include "Game/Data/Values/Price.h"
#include "Game/Data/Values/UpgradeStage.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace Game {

struct TutorialContent;

/// What the quest cards call a step of the main line.
struct StepTitle {
    /// A localisation key. Empty if there is no such step, or if several are called so.
    std::string Title;
    /// What has been reached when it is done, if it asks for a stage.
    std::optional<UpgradeStage> Stage;
    /// What he owns then, if it asks for goods.
    std::optional<Price> Goods;
};

/// Names the steps that open something, for whoever has to tell the player what he must do first. Making it goes
/// through the whole line.
class StepTitles {
public:
    explicit StepTitles(const TutorialContent& tutorial);

    /// The step that a segment belongs to.
    StepTitle OfSegment(const std::string& segmentId) const;

    /// The step right before the one that asks for that stage of an object. It opens the stage.
    StepTitle OfStepBefore(const std::string& entityId, int stage) const;

private:
    struct Segment {
        std::string id;
        std::optional<UpgradeStage> askedFor;
        /// The last goal before it.
        StepTitle before;
    };

    StepTitle IfOnlyOne(const StepTitle& step) const;

    std::vector<Segment> _segments;
    std::map<std::string, int> _goalsByTitle;
};

} // namespace Game
