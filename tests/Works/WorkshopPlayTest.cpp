#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Random.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Window/Screen.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Prison/Workshop/Popup/WorkshopCraftSlot.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItem.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/WorksFixture.h"

namespace Game {
namespace {

using namespace std::chrono_literals;

constexpr Vector3 BeforeWorkshop{27, 0, 3};

struct WorkshopPlayTest : WorksFixture {
    WorkshopCraftService& Crafts() const { return Resolve<WorkshopCraftService>(); }
    bool HasFinger() const { return Resolve<UiTutorialOverlayService>().HasOverlay(); }

    void GiveGoodsFor(const std::string& item, int times = 1)
    {
        for (const Price& price : Crafts().GetRecipeOrNull(item)->RequiredResources)
            SetBalance(price.id, price.WholeUnits() * times);
    }

    void ExpectGoodsFor(const std::string& item, int times)
    {
        for (const Price& price : Crafts().GetRecipeOrNull(item)->RequiredResources)
            EXPECT_EQ(Balance(price.id), price.WholeUnits() * times) << price.id;
    }

    WorkshopPopup& OpenPopup()
    {
        Tap("WorkshopButton/WorkshopButton");
        return WaitFor<WorkshopPopup>();
    }

    static Vector2 MiddleOf(const SceneObject& object)
    {
        return object.GetComponent<RectTransform>().ScreenRect().Center();
    }
};

TEST_F(WorkshopPlayTest, TwoCraftsAndAClaimUnderWildTappingAreEachPaidAndGivenOnce)
{
    OpenBefore("craft_CraftGloves", false);
    Crafts().HandleSlotUnlocked(1);
    Crafts().StartCraft("CraftTrowel", 0);
    CutTimer("Craft_0");
    SetBalance("CraftTrowel", 0);
    SetBalance("Gem", 60);
    GiveGoodsFor("CraftAnvil", 3);
    GiveGoodsFor("CraftGloves", 3);

    WorkshopPopup& popup = OpenPopup();
    RunSeconds(0.75);
    TakePicture("crack");
    RunSeconds(2);
    TakePicture("open");
    Tap("Slot3/Locked/BuyButton");

    const Ref<SceneObject> buttons[] = {popup.CraftSlots()[0]->ClaimTutorialFingerPivot(),
                                        popup.GetCraftItemOrNull("CraftAnvil")->CraftTutorialFingerPivot(),
                                        popup.GetCraftItemOrNull("CraftGloves")->CraftTutorialFingerPivot()};
    for (int tap = 0; tap < 200; ++tap) {
        if (const Ref<SceneObject>& button = buttons[Random::Range(0, 3)]; button && button->IsActiveInHierarchy())
            Tap(MiddleOf(*button));
        else
            RunFrames(2);
        if (tap == 12)
            TakePicture("flights");
    }
    TakePicture("crafting");

    EXPECT_EQ(Balance("CraftTrowel"), 1);
    EXPECT_EQ(Balance("Gem"), 0);
    ExpectGoodsFor("CraftAnvil", 2);
    ExpectGoodsFor("CraftGloves", 2);
    EXPECT_EQ(Crafts().GetAllRunningCrafts().size(), 2u);
    EXPECT_EQ(popup.GetCraftItemOrNull("CraftAnvil"), nullptr);

    Screen::SetSize(1600, 900);
    RunFrames(2);
    TakePicture("wide");
    Tap("CloseButton");
    RunUntil("it has closed", [this] { return !FindOrNull<WorkshopPopup>(); });
}

TEST_F(WorkshopPlayTest, ALockedRecipeAndOneWithoutASlotTakeNothing)
{
    OpenBefore("craft_CraftAnvil", false);
    Crafts().StartCraft("CraftTrowel", 0);
    GiveGoodsFor("CraftAnvil");
    GiveGoodsFor("CraftEngine");
    SetBalance("ResIngot", 100);
    PutWardenAt(BeforeWorkshop);
    TakePicture("tooltip");
    Tap("OpenButton");
    const WorkshopPopup& popup = WaitFor<WorkshopPopup>();
    RunSeconds(2);

    Tap(MiddleOf(popup.GetCraftItemOrNull("CraftAnvil")->CraftTutorialFingerPivot()));
    RunSeconds(0.6);
    TakePicture("busy");
    Crafts().HandleSlotUnlocked(1);
    Tap("CloseButton");
    RunSeconds(1);
    const WorkshopPopup& again = OpenPopup();
    RunSeconds(2);
    Tap(MiddleOf(again.GetCraftItemOrNull("CraftEngine")->CraftTutorialFingerPivot()));

    EXPECT_EQ(Balance("ResIngot"), 100);
    EXPECT_EQ(Crafts().GetAllRunningCrafts().size(), 1u);
}

TEST_F(WorkshopPlayTest, NonsenseInTheSaveIsDroppedAndWhatIsSoundGoesOn)
{
    Open();
    Crafts().StartCraft("CraftTrowel", 0);
    Crafts().StartCraft("CraftAnvil", 1);
    Quit();
    EditPreferences([](Preferences& preferences) {
        preferences.SetString(PrefsKeys::WORKSHOP_SLOTS, R"({"UnlockedSlots": [-1, 99], "SlotsWithRecipe": [
            {"SlotIndex": 0, "ResultResource": "CraftTrowel"}, {"SlotIndex": 0, "ResultResource": "CraftLaptop"},
            {"SlotIndex": 1, "ResultResource": "Gone"}, {"SlotIndex": 7, "ResultResource": "CraftAnvil"},
            {"SlotIndex": 2, "ResultResource": "CraftEngine"}]})");
    });
    StayAway(7 * 24h);
    StartAndLoad();

    EXPECT_TRUE(Crafts().GetRunningCraftByResource("CraftTrowel")->IsCompleted());
    EXPECT_GT(Crafts().GetRunningCraftByResource("CraftEngine")->RemainingTime(), 300) << "it had no timer";
    EXPECT_EQ(Crafts().GetAllRunningCrafts().size(), 2u);
    EXPECT_FALSE(Resolve<TimerService>().IsTimerExists("Craft_1"));
    EXPECT_FALSE(Crafts().IsOnOffer("CraftAnvil"));
    Crafts().StartCraft("CraftGloves", 1);
}

TEST_F(WorkshopPlayTest, TheFingerGoesWithItsButtonAndTheStepsEndForWhoIsAhead)
{
    OpenBefore("craft_CraftTrowel", false);
    GiveGoodsFor("CraftTrowel");
    const Task<> buy = PlaySegment("craft_CraftTrowel");
    RunSeconds(1);
    PutWardenAt({27, 0, -2});
    const auto expectFinger = [this](bool isShown) {
        RunUntil(
            isShown ? "there is a finger" : "he is free", [&] { return isShown ? HasFinger() : CanSteer(); }, 5);
    };

    Warden().Object().SetPosition(BeforeWorkshop);
    expectFinger(true);
    Warden().Object().SetPosition({27, 0, -2});
    expectFinger(false);
    Warden().Object().SetPosition(BeforeWorkshop);
    expectFinger(true);
    SetBalance("ResPlank", 0);
    expectFinger(false);

    Crafts().StartCraft("CraftTrowel", 0);
    RunUntilDone(buy);
    Crafts().FinishCraft(0, 1);
    SetBalance("CraftTrowel", 1);
    SetBalance("CraftTrowel", 0);
    for (const char* segment : {"craft_CraftTrowel", "wait_CraftTrowel", "collect_CraftTrowel"})
        RunUntilDone(PlaySegment(segment));
    EXPECT_EQ(Balance("CraftTrowel"), 0);
}

} // namespace
} // namespace Game
