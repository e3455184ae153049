/*
 * Derives the ids of tutorial segments from their steps, and flattens a line's chapters into one
 * list. The ids build on each other: `AutoId` comes before `ManualId` in `BaseId`, and `Id` adds
 * the clone's number. Nothing is cached, so changed steps change the ids at once.
 */
#include "Game/Data/Sections/TutorialContent.h"

#include "Engine/Core/NumberFormat.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Sections/ShowNewChapterStep.h"

#include <fmt/core.h>

namespace Game {

std::optional<std::string> TutorialSegmentConfig::AutoId() const
{
    // Backwards, so that the last match wins: a chapter step followed by a quest step gives the
    // quest's id.
    for (auto step = Steps.rbegin(); step != Steps.rend(); ++step) {
        if (const auto* quest = dynamic_cast<const IActivateQuestStep*>(step->get()))
            return quest->GetQuestId();
        if (const auto* chapter = dynamic_cast<const ShowNewChapterStep*>(step->get()))
            return fmt::format("show_chapter_{}", chapter->Chapter);
    }
    return std::nullopt;
}

std::optional<std::string> TutorialSegmentConfig::BaseId() const
{
    const std::optional<std::string> automatic = AutoId();
    return automatic ? automatic : ManualId;
}

std::optional<std::string> TutorialSegmentConfig::Id() const
{
    // Without a base id a clone is still named, as "(1)", while index 0 gives none.
    return CloneIndex > 0 ? fmt::format("{}({})", BaseId().value_or(""), CloneIndex) : BaseId();
}

std::string TutorialSegmentConfig::AnalyticsId() const
{
    return FormatNumber(GlobalIndex, "0000") + "_" + SaveId();
}

const IActivateQuestStep* TutorialSegmentConfig::FirstQuestStepOrNull() const
{
    for (const auto& step : Steps) {
        if (const auto* quest = dynamic_cast<const IActivateQuestStep*>(step.get()))
            return quest;
    }
    return nullptr;
}

AssetLink<Sprite> TutorialSegmentConfig::SpriteForChain() const
{
    const IActivateQuestStep* step = FirstQuestStepOrNull();
    return step && step->GetQuest() ? step->GetQuest()->IconLink : AssetLink<Sprite>();
}

std::vector<const TutorialSegmentConfig*> TutorialLine::Segments() const
{
    // The pointers lead into `Chapters` and dangle once those vectors are changed or destroyed.
    std::vector<const TutorialSegmentConfig*> segments;
    for (const TutorialChapter& chapter : Chapters) {
        for (const TutorialSegmentConfig& segment : chapter.Segments)
            segments.push_back(&segment);
    }
    return segments;
}

} // namespace Game
