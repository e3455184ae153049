/*
 * Brings the game to a chosen chapter of the main line and writes down its progress as texts that
 * tests can compare. The segment ids come from the content of the running game, so it must be
 * started before they are asked for.
 */
#include "Support/MainLineFixture.h"

#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Game/World/Stages/UpgradesService.h"

#include <filesystem>

namespace Game {

MainLineFixture::Facts MainLineFixture::LastingFacts() const
{
    Facts facts{fmt::format("level {}", Resolve<LevelUpService>().Level())};
    if (Resolve<PrisonerCreatorService>().AutoSpawnEnabled())
        facts.insert("prisoners come");

    for (const auto& [id, building] : Resolve<UpgradesV2Content>().Buildings) {
        // Each stage passed gives a fact of its own: stage 3 yields 3, 2 and 1. So a building that
        // is further on still has all the facts of an earlier state. Stage 0 gives none.
        for (int stage = Resolve<UpgradesService>().GetStageIndex(id); stage > 0; --stage)
            facts.insert(fmt::format("{} has reached stage {}", id, stage));
    }
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<FeatureType>>([&](auto feature) {
        if (Resolve<FeaturesService>().IsFeatureEnabled(feature.value))
            facts.insert(fmt::format("{} is on", feature.name));
    });
    for (const TutorialSegmentConfig* segment : Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments()) {
        if (IsCompleted(segment->SaveId()))
            facts.insert(segment->SaveId() + " is completed");
        if (Resolve<QuestSaveService>().WasQuestRewardGranted(segment->SaveId()))
            facts.insert(segment->SaveId() + " is rewarded");
    }
    return facts;
}

bool MainLineFixture::IsCompleted(const std::string& segment) const
{
    return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, segment);
}

std::vector<std::string> MainLineFixture::SegmentsOf(int chapter) const
{
    std::vector<std::string> ids;
    const TutorialLine& line = Resolve<TutorialContent>().Lines.at(TutorialLines::Main);
    // Chapter 3 is at index 2. A chapter that does not exist makes `at` throw.
    for (const TutorialSegmentConfig& segment : line.Chapters.at(chapter - 1).Segments)
        ids.push_back(segment.SaveId());
    return ids;
}

void MainLineFixture::StartAfresh()
{
    // Quits first, so that the old game cannot write into the folder being emptied.
    Quit();
    std::filesystem::remove_all(Data());
    std::filesystem::create_directory(Data());
    StartAndLoad();
}

void MainLineFixture::StartAtChapter(int chapter)
{
    // The skipping is done with the tutorial off. It is read at the start only, so turning it on
    // takes the restart below.
    PlayTutorial(false);
    StartAfresh();
    if (chapter > 1)
        SkipTutorialThrough(SegmentsOf(chapter - 1).back());
    RunFrames();
    PlayTutorial();
    Restart();
}

} // namespace Game
