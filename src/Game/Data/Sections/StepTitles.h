#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace Game {

struct TutorialContent;

/// What the quest cards call the steps of the main line, for whoever has to tell the player what he must do first. All
/// are localisation keys, and empty if there is no such step, or if several are called so.
///
/// Making it goes through the whole line. Whoever needs several titles at once makes only one.
class StepTitles {
public:
    explicit StepTitles(const TutorialContent& tutorial);

    /// The step that a segment belongs to.
    std::string OfSegment(const std::string& segmentId) const;

    /// The step right before the one that asks for that stage of an object. It opens the stage.
    std::string OfStepBefore(const std::string& entityId, int stage) const;

private:
    using Stage = std::pair<std::string, int>;

    struct Segment {
        std::string id;
        std::optional<Stage> askedFor;
        /// The title of the last goal before it.
        std::string titleBefore;
    };

    std::string IfOnlyOne(const std::string& title) const;

    std::vector<Segment> _segments;
    std::map<std::string, int> _goalsByTitle;
};

} // namespace Game
