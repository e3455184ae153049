#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Text.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Prison/Prisoners/Popup/PrisonersPopupView.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Prisoners/StayEntities.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/PrisonFixture.h"

namespace Game {

namespace {

using testing::HasSubstr;

struct PrisonersPopupPlayTest : PrisonFixture {
    void Unlock() { Resolve<FeaturesService>().EnableFeature(FeatureType::Prisoners); }

    void OpenPopup()
    {
        Tap("PrisonersButtonHud");
        WaitFor<PrisonersPopupView>();
        RunSeconds(1);
    }

    std::string TextOf(std::string_view path) const
    {
        const SceneObject* object = FindObjectOrNull(path);
        return object ? object->GetComponent<Text>().GetText() : "(not shown)";
    }

    const std::vector<SceneObject*>& Cards() const { return FindObjectOrNull("List/Options")->Children(); }
    const std::string& NameOf(int number) const { return Prisoner(number).Context().ActivePrisonerData->Name; }
};

} // namespace

TEST_F(PrisonersPopupPlayTest, TheButtonComesWithItsFeatureAndCountsTheInmates)
{
    OpenPrison({Inmate(FirstBed)});
    EXPECT_FALSE(FindOrNull<PrisonersButtonHud>());
    Unlock();
    EXPECT_EQ(TextOf("PrisonersButtonHud/Caption"), "1/3");
    Photograph(2);
    EXPECT_EQ(TextOf("PrisonersButtonHud/Caption"), "2/3");
    TakePicture("hud");
    RunUntilState(2, PrisonerStateType::MoveToExit);
    EXPECT_EQ(TextOf("PrisonersButtonHud/Caption"), "1/3");
}

TEST_F(PrisonersPopupPlayTest, ItListsInmatesFirstFollowsThePrisonAndFindsTheChosen)
{
    // They are restored from the last to the first, so the one without a bed leads the prison's own list.
    OpenPrison({Inmate(FirstBed), Inmate(SecondBed), Inmate("1_1_Cell_2_CellPlace_1"), Inmate("Gone_CellPlace_1")});
    RunSeconds(14);
    Unlock();
    OpenPopup();
    EXPECT_EQ(Cards().size(), Prisoners().ActivePrisoners.Items().size());
    EXPECT_EQ(TextOf("NameText"), NameOf(4));
    EXPECT_TRUE(FindObjectOrNull("Details/ArrivedRoot"));
    EXPECT_THAT(TextOf("PrisonersCount"), testing::AllOf(HasSubstr("3/3"), HasSubstr("FF7A70")));

    Tap(*Cards()[1]);
    EXPECT_EQ(TextOf("NameText"), NameOf(2));
    EXPECT_EQ(TextOf("FundingReward"), fmt::format("{}/min", Prisoner(2).Context().Content.RewardRest));
    TakePicture("resting");

    Prisoner(2).Requirement().SelectRequirement(NeedsRoomType::Canteen);
    EXPECT_EQ(TextOf("FundingReward"), "0/min");
    Tap("Time/InfoButton");
    EXPECT_TRUE(FindObjectOrNull("Time/Tooltip"));
    Tap("Funding/InfoButton");
    EXPECT_TRUE(FindObjectOrNull("Funding/Tooltip") && !FindObjectOrNull("Time/Tooltip"));
    TakePicture("need");
    Tap("Funding/InfoButton");
    EXPECT_FALSE(FindObjectOrNull("Funding/Tooltip"));

    Prisoner(3).Context().RestingTimeLeft.Set(0);
    RunUntilState(3, PrisonerStateType::MoveToExit);
    RunFrames();
    EXPECT_EQ(Cards().size(), Prisoners().ActivePrisoners.Items().size());
    Tap(*Cards()[1]);
    EXPECT_EQ(TextOf("NameText"), NameOf(1));

    Tap("FindButton");
    RunSeconds(1.8);
    EXPECT_FALSE(FindOrNull<PrisonersPopupView>());
    const LevelCameraService& camera = Resolve<LevelCameraService>();
    EXPECT_LT(
        glm::distance(Flat(camera.CameraFollowTarget().Position()), Flat(Prisoner(1).Context().Transform->Position())),
        0.5f);
    RunSeconds(0.5);
    EXPECT_EQ(camera.CameraState(), CameraState::FollowPlayer);

    const auto analytics = Make<Lumeno::AnalyticsLog>(Data() / "Lumeno");
    EXPECT_EQ(analytics->Read("view_prisoner_open").at(0).extra1, "3_3");
    EXPECT_THAT(analytics->Read("search_prisoner").at(0).extra1,
                testing::MatchesRegex(R"(\{"type":1,"satisfy":5.,"time":..,"time_total":100,"reward":10\})"));
}

TEST_F(PrisonersPopupPlayTest, WithNobodyThereTheCardIsEmptyUntilTheFirstComes)
{
    StartAndLoad();
    Unlock();
    OpenPopup();
    TakePicture("empty");
    const Button& find = FindObjectOrNull("FindButton")->GetComponent<Button>();
    EXPECT_EQ(TextOf("NameText"), "(not shown)");
    EXPECT_FALSE(find.IsInteractable());

    Resolve<PrisonerCreatorService>().StartSpawnPrisoners();
    EXPECT_EQ(TextOf("NameText"), NameOf(1));
    EXPECT_TRUE(find.IsInteractable());
}

} // namespace Game
