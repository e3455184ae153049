#include "Game/Data/Sections/StepTitles.h"

#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Sections/QuestOrder.h"
#include "Game/Data/Sections/TutorialContent.h"

#include <algorithm>
#include <functional>
#include <map>
#include <optional>

namespace Game {
namespace {

using Stage = std::pair<std::string, int>;

template <class... Configs>
std::optional<Stage> StageAskedFor(const QuestConfigBase& quest)
{
    std::optional<Stage> stage;
    const auto look = [&](const auto* config) {
        if (config)
            stage = {config->Target.EntityId, config->TargetLevel};
    };
    (look(dynamic_cast<const Configs*>(&quest)), ...);
    return stage;
}

/// Who reads "Build a cell" has built many, and could not tell which one is meant.
bool IsAskedOnce(const TutorialContent& tutorial, const std::string& title)
{
    return std::ranges::count_if(GetMainSegments(tutorial), [&](const TutorialSegmentConfig* segment) {
               const IActivateQuestStep* step = segment->FirstQuestStepOrNull();
               const auto quest = step ? step->GetQuest() : nullptr;
               return quest && quest->TitleText == title;
           }) == 1;
}

/// The title of the last goal before the segment for which `isEnd` is true.
std::string FindTitle(const TutorialContent& tutorial,
                      const std::function<bool(const TutorialSegmentConfig&, const std::optional<Stage>&)>& isEnd)
{
    // To deliver, to wait and to finish are three goals of one step. The first says what it is about.
    std::map<Stage, std::string> firstTitles;
    std::string title;
    for (const TutorialSegmentConfig* segment : GetMainSegments(tutorial)) {
        const IActivateQuestStep* step = segment->FirstQuestStepOrNull();
        const auto quest = step ? step->GetQuest() : nullptr;
        const auto stage = quest ? StageAskedFor<CollectResourcesQuestConfig, AwaitUpgradeTimerQuestConfig,
                                                 UpgradeRoomQuestConfig, UpgradeToolQuestConfig>(*quest)
                                 : std::nullopt;
        if (isEnd(*segment, stage))
            return IsAskedOnce(tutorial, title) ? title : "";
        if (quest)
            title = stage ? firstTitles.try_emplace(*stage, quest->TitleText).first->second : quest->TitleText;
    }
    return {};
}

} // namespace

std::string GetTitleOfStep(const TutorialContent& tutorial, const std::string& segmentId)
{
    bool isPassed = false;
    return FindTitle(tutorial, [&](const TutorialSegmentConfig& segment, const auto&) {
        return std::exchange(isPassed, isPassed || segment.SaveId() == segmentId);
    });
}

std::string GetTitleOfStepBefore(const TutorialContent& tutorial, const std::string& entityId, int stage)
{
    return FindTitle(tutorial, [&](const TutorialSegmentConfig&, const std::optional<Stage>& asked) {
        return asked == Stage(entityId, stage);
    });
}

} // namespace Game
