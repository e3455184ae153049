#include "Game/Tutorial/TutorialContent.h"

#include "Game/Tutorial/ChapterSteps.h"

#include <gtest/gtest.h>

namespace Game {
namespace {

struct FakeQuestStep final : TutorialStepConfig, IActivateQuestStep {
    explicit FakeQuestStep(std::string id) : id(std::move(id)) {}

    std::string GetQuestId() const override { return id; }
    std::shared_ptr<const QuestConfigBase> GetQuest() const override { return nullptr; }

    std::string id;
};

TEST(TutorialContentTest, SegmentsKeepTheIdsThatSavesHold)
{
    const auto quest = [](std::string id) { return std::make_shared<FakeQuestStep>(std::move(id)); };
    const auto chapter = std::make_shared<ShowNewChapterStep>();
    chapter->Chapter = 2;

    const struct {
        TutorialSegmentConfig segment;
        std::optional<std::string> id;
        const char* analyticsId;
    } cases[] = {
        {{.GlobalIndex = 7, .CloneIndex = 1, .Steps = {chapter}}, "show_chapter_2(1)", "0007_show_chapter_2(1)"},
        {{.GlobalIndex = 12345, .Steps = {quest("a"), chapter, quest("b")}}, "b", "12345_b"},
        {{.GlobalIndex = -5, .Steps = {quest("a"), chapter}}, "show_chapter_2", "-0005_show_chapter_2"},
        {{.ManualId = "end", .WrongLevelSteps = {quest("a")}}, "end", "0000_end"},
        {{.ManualId = "end", .Steps = {quest("")}}, "", "0000_"},
        {{}, std::nullopt, "0000_"},
        {{.CloneIndex = 1}, "(1)", "0000_(1)"},
    };
    for (const auto& [segment, id, analyticsId] : cases) {
        EXPECT_EQ(segment.Id(), id) << analyticsId;
        EXPECT_EQ(segment.AnalyticsId(), analyticsId);
    }
}

} // namespace

} // namespace Game
