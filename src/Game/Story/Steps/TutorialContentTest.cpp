#include "Game/Data/Sections/TutorialContent.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Records/Json.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Assembly/DirIziriLoader.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Keys/LevelIds.h"
#include "Game/Story/Steps/ChapterSteps.h"
#include "Game/Story/Steps/TutorialStepKinds.h"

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

TEST(TutorialContentTest, QuestStepsKnowTheirIdAndTheirLevel)
{
    RegisterTutorialStepKinds();
    const CurrentLevel prison{"Prison_1", GameMode::Level}, expedition{"Expedition_4", GameMode::Expeditions};
    const struct {
        const char* json;
        const char* id;
        bool isInPrison, isInExpedition;
    } cases[] = {
        {R"({"$type": "DestructObjectsStep", "Level": "Prison_1", "ObjectIdPrefix": "Tutorial160_Yard_Object"})",
         "clear_Yard", true, false},
        {R"({"$type": "HitAttemptStep", "Level": "Any_Expedition", "ObjectIdPrefix": "Tutorial160_Tutorial_A_Object"})",
         "hit_attempt_Tutorial160_A", false, true},
        {R"({"$type": "InteractShelfStep", "Behaviour": 2, "Target": {"Level": "Expedition_1", "EntityId": "S"}})",
         "supply_GetFromShelf_S", false, false},
        {R"({"$type": "SpendItemsFromShelfToAccumulatorStep", "AccumulatorTarget": {"EntityId": "Saw"}})",
         "produce_Saw", true, true},
        {R"({"$type": "FillUpFlamethrowerStep", "ManualId": "again"})", "fill_up_flamethrower_again", false, true},
        {R"({"$type": "ActivateQuestStep", "Quest": {"$type": "ReceiveInventoryItemQuestConfig", "GameMode": 1,
             "InventoryItemID": "Bolt"}})",
         "receive_Bolt", false, true},
        {R"({"$type": "ActivateQuestStep", "Quest": {"$type": "ReceiveInventoryItemQuestConfig", "GameMode": 0,
             "InventoryItemID": "Log"}})",
         "receive_Log", true, true},
    };
    for (const auto& [json, id, isInPrison, isInExpedition] : cases) {
        const auto step = FromJson<std::shared_ptr<TutorialStepConfig>>(json, id, ReadSettings::Authored());
        const auto& quest = dynamic_cast<const IActivateQuestStep&>(*step);
        EXPECT_EQ(quest.GetQuestId(), id);
        EXPECT_EQ(prison.Is(quest.GetLevel(prison)), isInPrison) << id;
        EXPECT_EQ(expedition.Is(quest.GetLevel(expedition)), isInExpedition) << id;
    }
    EXPECT_THROW(FakeQuestStep("lost").GetLevel(prison), std::runtime_error);
}

using ShippedTutorialTest = EngineTest;

// The content tool writes the plan's name of each segment into `ManualId`, and checks the other sections against that.
TEST_F(ShippedTutorialTest, SegmentsHaveTheIdsOfThePlanAndKnowTheirLevel)
{
    const auto sections = DirIziriLoader::LoadEditor();
    int count = 0;
    for (const auto& [lineId, line] : sections->Tutorials->Lines) {
        for (const TutorialSegmentConfig* segment : line.Segments()) {
            SCOPED_TRACE(segment->AnalyticsId());
            ++count;
            EXPECT_EQ(segment->BaseId(), segment->ManualId);
            if (const IActivateQuestStep* quest = segment->FirstQuestStepOrNull()) {
                EXPECT_NE(quest->GetLevel({LevelIds::PRISON_1}), "");
            }
        }
    }
    EXPECT_GT(count, 305);
}

} // namespace

} // namespace Game
