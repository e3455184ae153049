#include "Engine/Canvas/Text.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Data/Sections/SafeContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Rooms/Office/SafeEntity.h"
#include "Game/Prison/Zones/InventoryItemFinderService.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Support/NeedsFixture.h"

namespace Game {
namespace {

using testing::HasSubstr;

struct SafePlayTest : NeedsFixture {
    SafePlayTest() { UseSafes({.SafeLevels = {{0, 100}, {1, 400}}}); }

    void UseSafes(const SafeContent& content)
    {
        extras.mode = [content](ContainerBuilder& builder) {
            builder.Instance(std::make_shared<const SafeContent>(content));
        };
    }

    void StartWithSaved(int amount)
    {
        Quit();
        EditPreferences([amount](Preferences& preferences) {
            preferences.SetString(PrefsKeys::SAFE, fmt::format(R"({{"Amount":{}}})", amount));
        });
        OpenPrison({Inmate(FirstBed)});
    }

    int Dollars() const { return static_cast<int>(Resolve<InventoryService>().GetBalance(InventoryItems::Dollar)); }
    Vector3 Spot() const { return Safe().Config().ActionPointConfig.Position; }

    /// Empty while it is not shown.
    std::string TextOf(std::string_view path) const
    {
        const SceneObject* label = FindObjectOrNull(path);
        return label ? label->GetComponent<Text>().GetText() : "";
    }
};

TEST_F(SafePlayTest, ContentedGuestsPayRentOnceTheSafeIsUnlocked)
{
    OpenPrison();
    GeneralContent general = Resolve<GeneralContent>();
    general.PrisonerRestPaymentGap = 10;
    extras.mode = [general](ContainerBuilder& builder) {
        builder.Instance(std::make_shared<const GeneralContent>(general));
    };
    Quit();
    OpenPrison({Inmate(FirstBed), Inmate(SecondBed), Inmate("1_1_Cell_2_CellPlace_1")});
    const auto moneyPlace = [this] { return Resolve<IItemFinder>().GetWorldPositionByItemID(InventoryItems::Dollar); };
    RunSeconds(11);
    EXPECT_EQ(Safe().CurrentAmount(), 0);
    EXPECT_NE(moneyPlace(), Safe().Config().Position) << "It lies in fog";

    const auto& content = Resolve<PrisonersContent>();
    Prisoner(3).Context().Satisfaction.Set(content.MinimumSatisfactionValueForPayment);
    const int rent = 2 * content.GetPrisoner(1, PrisonerType::Default).RewardRest / 6;
    ASSERT_GT(rent, 0);
    Enable(FeatureType::Safe);
    EXPECT_EQ(moneyPlace(), Safe().Config().Position);
    RunSeconds(1.1);
    EXPECT_EQ(Safe().CurrentAmount(), rent);
    RunSeconds(9.5);
    EXPECT_EQ(Safe().CurrentAmount(), rent);
    RunSeconds(0.5);
    EXPECT_EQ(Safe().CurrentAmount(), 2 * rent);

    KillAndRestart();
    RunSeconds(1.1);
    EXPECT_EQ(Safe().CurrentAmount(), 3 * rent);
}

TEST_F(SafePlayTest, TheBannerTellsOfEachMilestoneOnceAndTheWardenEmptiesIt)
{
    StartWithSaved(55);
    EXPECT_TRUE(FindObjectOrNull("HalfFullView"));
    EXPECT_FALSE(FindObjectOrNull("FullView"));
    ClearTheWay();
    WalkTo({9, 0, 9.5f});

    const struct {
        int gift;
        const char* banner;
    } cases[] = {
        {0, ""},      // It was half full at the start.
        {25, "Rent"}, // Not full, although the income before it was 0.
        {5, ""},
        {500, "The safe is full"},
    };
    for (const auto& [gift, banner] : cases) {
        Safe().ForceAddMoney(gift);
        RunSeconds(1);
        EXPECT_EQ(TextOf("RootGroup/Header"), banner);
        if (*banner)
            TakePicture(fmt::format("banner-{}", Safe().CurrentAmount()));
        RunSeconds(4.1);
    }
    EXPECT_THAT(Resolve<AnalyticsContextService>().Json(), HasSubstr(R"("safe_max":2)"));

    WalkTo(Spot() - Axis::Right * 1.3f);
    TakePicture("full");
    EXPECT_EQ(TextOf("Bubble/Bars/ValueText"), "100/100");
    EXPECT_TRUE(FindObjectOrNull("FullView"));

    Upgrade("1_Safe_1", 1);
    Enable(FeatureType::Safe);
    RunSeconds(2.5);
    TakePicture("enlarged");
    EXPECT_THAT(TextOf("Bubble/Bars/ValueText"), testing::EndsWith("/400"));
    EXPECT_FALSE(FindObjectOrNull("FullView"));

    const int total = Dollars() + Safe().CurrentAmount();
    WalkTo(Spot());
    TakePicture("claimed");
    RunSeconds(2.5);
    EXPECT_EQ(Safe().CurrentAmount(), 0);
    EXPECT_EQ(Dollars(), total);
}

TEST_F(SafePlayTest, AKillRightAfterAClaimLosesNothing)
{
    for (const int frames : {0, 20}) {
        StartWithSaved(57);
        ClearTheWay();
        const int total = Dollars() + 57;
        while (Safe().CurrentAmount() > 0)
            StepToward(Spot());
        RunFrames(frames);
        ASSERT_LT(Dollars(), total) << "The money is still in the air";
        KillAndRestart();
        EXPECT_EQ(Dollars(), total) << frames << " frames after";
        EXPECT_EQ(Safe().CurrentAmount(), 0);
    }
}

TEST_F(SafePlayTest, OnlyAPaymentCutsTheAmountAndOnlyToARealCapacity)
{
    StartWithSaved(150);
    Safe().ForceAddMoney(20);
    EXPECT_EQ(Safe().CurrentAmount(), 150);
    Enable(FeatureType::Safe);
    RunSeconds(1.1);
    EXPECT_EQ(Safe().CurrentAmount(), 100);

    UseSafes({});
    StartWithSaved(150);
    RunSeconds(1.1);
    EXPECT_EQ(Safe().CurrentAmount(), 150);
}

} // namespace
} // namespace Game
