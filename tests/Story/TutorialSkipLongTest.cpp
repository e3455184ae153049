#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/TutorialFixture.h"

#include <filesystem>

namespace Game {
namespace {

class TutorialSkipLongTest : public TutorialFixture {
protected:
    /// What later segments and other features rely on, a line of text for each fact.
    using Facts = std::set<std::string>;

    Facts LastingFacts() const
    {
        Facts facts{fmt::format("level {}", Resolve<LevelUpService>().Level())};
        if (Resolve<PrisonerCreatorService>().AutoSpawnEnabled())
            facts.insert("prisoners come");

        for (const auto& [id, building] : Resolve<UpgradesV2Content>().Buildings) {
            if (const int stage = Resolve<UpgradesService>().GetStageIndex(id); stage > 0)
                facts.insert(fmt::format("{} is at stage {}", id, stage));
        }
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<FeatureType>>([&](auto feature) {
            if (Resolve<FeaturesService>().IsFeatureEnabled(feature.value))
                facts.insert(fmt::format("{} is on", feature.name));
        });
        for (const TutorialSegmentConfig* segment :
             Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments()) {
            if (IsCompleted(segment->SaveId()))
                facts.insert(segment->SaveId() + " is completed");
            if (Resolve<QuestSaveService>().WasQuestRewardGranted(segment->SaveId()))
                facts.insert(segment->SaveId() + " is rewarded");
        }
        return facts;
    }

    /// Plays the first hour, and gives the facts after each segment.
    std::vector<std::pair<std::string, Facts>> PlayAndTakeNotes()
    {
        std::vector<std::pair<std::string, Facts>> notes;
        notes.emplace_back(OpenSegments().front(), Facts());
        const Owned<BaseDisposable> listener = Make<BaseDisposable>();
        Resolve<TutorialSaveService>().OnTutorialSegmentStarted().Subscribe(*listener, [&](const std::string& id) {
            if (id == notes.back().first)
                return;
            notes.back().second = LastingFacts();
            notes.emplace_back(id, Facts());
        });

        PlayFirstHour();
        notes.back().second = LastingFacts();
        return notes;
    }

    void StartAfresh()
    {
        Quit();
        std::filesystem::remove_all(Data());
        std::filesystem::create_directory(Data());
        StartAndLoad();
    }

    bool IsCompleted(const std::string& segment) const
    {
        return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, segment);
    }
};

TEST_F(TutorialSkipLongTest, SkippingToASegmentLeavesWhatPlayingThereDoes)
{
    StartAndLoad();
    const auto played = PlayAndTakeNotes();
    ASSERT_GE(played.size(), 10u);
    EXPECT_LT(player.LongestWithoutLead(), 3);

    PlayTutorial(false);
    StartAfresh();
    for (const auto& [segment, facts] : played) {
        SkipTutorialThrough(segment);
        EXPECT_THAT(LastingFacts(), testing::ContainerEq(facts)) << "after " << segment;
        RunSeconds(0.5);
    }

    // In one leap, out of a segment that is under way, and saved.
    PlayTutorial();
    StartAfresh();
    TutorialPlayer(*this).PlayUntil(
        "the desk is built", [&] { return IsCompleted(played[1].first); }, 60);
    RunSeconds(3);
    SkipTutorialThrough(played.back().first);
    RunSeconds(3);
    KillAndRestart();
    EXPECT_THAT(LastingFacts(), testing::ContainerEq(played.back().second));
}

} // namespace
} // namespace Game
