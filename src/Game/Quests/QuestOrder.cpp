/*
 * Derives the order of the quests from the tutorial: the main line's segments are laid out in one
 * list, and each one's first quest step gives an id.
 */
#include "Game/Quests/QuestOrder.h"

#include "Game/Keys/TutorialLines.h"
#include "Game/Tutorial/TutorialContent.h"

namespace Game {

const IActivateQuestStep* GetQuestStepOrNull(const TutorialSegmentConfig& segment)
{
    // Steps are told apart by their runtime type, so any step that implements the interface
    // counts.
    for (const auto& step : segment.Steps) {
        if (const auto* questStep = dynamic_cast<const IActivateQuestStep*>(step.get()))
            return questStep;
    }
    return nullptr;
}

std::vector<const TutorialSegmentConfig*> GetMainSegments(const TutorialContent& tutorial)
{
    const auto line = tutorial.Lines.find(TutorialLines::Main);
    if (line == tutorial.Lines.end())
        return {};

    // The pointers lead into `tutorial`, which must outlive them and keep its segments where they
    // are.
    std::vector<const TutorialSegmentConfig*> segments;
    for (const TutorialChapter& chapter : line->second.Chapters) {
        for (const TutorialSegmentConfig& segment : chapter.Segments)
            segments.push_back(&segment);
    }
    return segments;
}

std::vector<std::string> GetQuestOrder(const TutorialContent& tutorial)
{
    std::vector<std::string> ids;
    for (const TutorialSegmentConfig* segment : GetMainSegments(tutorial)) {
        // Segments without a quest leave no gap. If the second of three has none, the third
        // segment's quest stands at index 1, so an index here is not a segment's index.
        if (const IActivateQuestStep* step = GetQuestStepOrNull(*segment))
            ids.push_back(step->GetQuestId());
    }
    return ids;
}

} // namespace Game
