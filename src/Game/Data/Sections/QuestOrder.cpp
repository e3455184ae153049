/*
 * Walks the main line of the tutorial and lists its segments, and from them the ids of its quests.
 */
#include "Game/Data/Sections/QuestOrder.h"

#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Keys/TutorialLines.h"

namespace Game {

std::vector<const TutorialSegmentConfig*> GetMainSegments(const TutorialContent& tutorial)
{
    const auto line = tutorial.Lines.find(TutorialLines::Main);
    if (line == tutorial.Lines.end())
        return {};
    return line->second.Segments();
}

std::vector<std::string> GetQuestOrder(const TutorialContent& tutorial)
{
    std::vector<std::string> ids;
    for (const TutorialSegmentConfig* segment : GetMainSegments(tutorial)) {
        // A segment without a quest step adds nothing, so a position among the quests is not a
        // position among the segments.
        if (const IActivateQuestStep* step = segment->FirstQuestStepOrNull())
            ids.push_back(step->GetQuestId());
    }
    return ids;
}

} // namespace Game
