/*
 * Works out which quest came before a given tutorial segment or upgrade stage, so that it can be
 * named to the player. The constructor walks the main line once and stores with each segment the
 * goal that preceded it; both lookups only read that table. A title shared by several goals is
 * withheld.
 */
#include "Game/Data/Sections/StepTitles.h"

#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Sections/QuestOrder.h"
#include "Game/Data/Sections/TutorialContent.h"

#include <algorithm>

namespace Game {
namespace {

template <class... Configs>
std::optional<UpgradeStage> StageAskedFor(const QuestConfigBase& quest)
{
    std::optional<UpgradeStage> stage;
    // The config classes are final, so at most one of the casts succeeds and sets the stage.
    const auto look = [&](const auto* config) {
        if (config)
            stage = UpgradeStage{config->Target.EntityId, config->TargetLevel};
    };
    (look(dynamic_cast<const Configs*>(&quest)), ...);
    return stage;
}

std::optional<Price> GoodsAskedFor(const QuestConfigBase& quest)
{
    const auto* receive = dynamic_cast<const ReceiveInventoryItemQuestConfig*>(&quest);
    return receive ? std::optional(Price{receive->InventoryItemID, static_cast<float>(receive->Amount)}) : std::nullopt;
}

} // namespace

StepTitles::StepTitles(const TutorialContent& tutorial)
{
    // To deliver, to wait and to finish are three goals of one step. The first says what it is about.
    std::map<UpgradeStage, std::string> firstTitles;
    StepTitle last;
    for (const TutorialSegmentConfig* segment : GetMainSegments(tutorial)) {
        const IActivateQuestStep* step = segment->FirstQuestStepOrNull();
        const auto quest = step ? step->GetQuest() : nullptr;
        const auto stage = quest ? StageAskedFor<CollectResourcesQuestConfig, AwaitUpgradeTimerQuestConfig,
                                                 UpgradeRoomQuestConfig, UpgradeToolQuestConfig>(*quest)
                                 : std::nullopt;
        // Stored before `last` moves on, so a segment gets the goal before it and not its own.
        // Segments without a quest leave `last` alone and are passed over.
        _segments.push_back({segment->SaveId(), stage, last});
        if (!quest)
            continue;
        ++_goalsByTitle[quest->TitleText];
        // `try_emplace` keeps the title that a stage got first. If "Build", "Wait" and "Finish"
        // ask for one stage, `last` is titled "Build" after each of them.
        last = {stage ? firstTitles.try_emplace(*stage, quest->TitleText).first->second : quest->TitleText, stage,
                GoodsAskedFor(*quest)};
    }
}

StepTitle StepTitles::OfSegment(const std::string& segmentId) const
{
    const auto segment = std::ranges::find(_segments, segmentId, &Segment::id);
    // A segment's own goal is stored in its successor, so the last segment gets an empty title, as
    // does an unknown id.
    const bool isFollowed = segment != _segments.end() && segment + 1 != _segments.end();
    return isFollowed ? IfOnlyOne((segment + 1)->before) : StepTitle{};
}

StepTitle StepTitles::OfStepBefore(const std::string& entityId, int stage) const
{
    // The first segment that asks for the stage is the right one: for later ones, the goal before
    // may belong to the same stage.
    const auto segment = std::ranges::find(_segments, std::optional(UpgradeStage{entityId, stage}), &Segment::askedFor);
    return segment != _segments.end() ? IfOnlyOne(segment->before) : StepTitle{};
}

/// Who reads "Build a cell" has built many, and could not tell which one is meant.
StepTitle StepTitles::IfOnlyOne(const StepTitle& step) const
{
    const auto goals = _goalsByTitle.find(step.Title);
    return goals != _goalsByTitle.end() && goals->second == 1 ? step : StepTitle{};
}

} // namespace Game
