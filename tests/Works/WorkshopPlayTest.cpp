#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Random.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Window/Screen.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Economy/Hud/FlyAwayFlightEntity.h"
#include "Game/Prison/Workshop/Popup/WorkshopCraftSlot.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItem.h"
#include "Game/Prison/Workshop/Popup/WorkshopResourceCell.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Player/PlayerView.h"
#include "Lumeno/Local/AnalyticsLog.h"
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

    /// Plays until nothing flies any more. Tells in which of the places the icons have ended, or "elsewhere".
    std::set<std::string> Landings(const std::map<std::string, Rect>& places)
    {
        std::map<int64_t, Vector2> ends;
        for (int quietFrames = 0; quietFrames < 10; ++quietFrames) {
            for (FlightItemView* icon : Scene::Current().FindComponents<FlightItemView>()) {
                const auto [end, isNew] = ends.try_emplace(icon->InstanceId());
                if (isNew)
                    icon->AddCleanUp([&place = end->second, &rect = icon->Object().GetComponent<RectTransform>()] {
                        place = rect.ScreenRect().Center();
                    });
                quietFrames = 0;
            }
            RunFrames();
        }
        std::set<std::string> reached;
        for (const auto& icon : ends) {
            const auto place =
                std::ranges::find_if(places, [&](const auto& each) { return each.second.Contains(icon.second); });
            reached.insert(place == places.end() ? "elsewhere" : place->first);
        }
        return reached;
    }
};

TEST_F(WorkshopPlayTest, TwoCraftsAndAClaimUnderWildTappingAreEachPaidAndGivenOnce)
{
    OpenBefore("craft_CraftGloves", false);
    Crafts().HandleSlotUnlocked(1);
    Crafts().StartCraft("CraftTrowel", 0);
    CutTimer("Craft_0");
    SetBalance("CraftTrowel", 0);
    SetBalance("Dollar", 100); // else he would be offered some for his gems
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

TEST_F(WorkshopPlayTest, FlightsLandOnTheirCellsSlotsAndCountersInATallAndInAWideWindow)
{
    const auto rectOf = [](const SceneObject& object) { return object.GetComponent<RectTransform>().ScreenRect(); };
    OpenBefore("craft_CraftGloves", false);

    for (const char* item : {"CraftTrowel", "CraftAnvil"}) {
        SCOPED_TRACE(item);
        GiveGoodsFor(item);
        const WorkshopPopup& popup = OpenPopup();
        RunSeconds(2);
        const WorkshopPopupCraftItem& recipe = *popup.GetCraftItemOrNull(item);
        std::map<std::string, Rect> places{{"slot", rectOf(popup.CraftSlots()[0]->Object())}};
        std::set<std::string> expected{"slot"};
        for (const WorkshopResourceCell* cell : recipe.Object().GetComponentsInChildren<WorkshopResourceCell>()) {
            const std::string name = "cell " + std::to_string(places.size());
            places[name] = rectOf(cell->Object());
            expected.insert(name);
        }

        Tap(recipe.CraftTutorialFingerPivot());
        EXPECT_EQ(Landings(places), expected);

        CutTimer("Craft_0");
        RunSeconds(1);
        Tap(popup.CraftSlots()[0]->ClaimTutorialFingerPivot());
        EXPECT_THAT(Landings({{"counters", rectOf(*FindObjectOrNull("WorkshopPopup/CounterRoot"))}}),
                    testing::ElementsAre("counters"));

        Tap("CloseButton");
        Screen::SetSize(1600, 900);
        RunSeconds(1);
    }
    Screen::SetSize(Screen::DefaultWidth, Screen::DefaultHeight);
}

TEST_F(WorkshopPlayTest, APopupThatEndsInMidFlightLosesNothingAndTheCraftIsReported)
{
    OpenBefore("craft_CraftTrowel", false);
    GiveGoodsFor("CraftTrowel", 2);
    const auto tapAndClose = [this](const auto& button) {
        WorkshopPopup& popup = OpenPopup();
        RunSeconds(2);
        Tap(button(popup));
        RunSeconds(0.3);
        popup.InstantClose();
        RunSeconds(1);
        EXPECT_FALSE(FindOrNull<FlightItemView>());
    };
    const auto claim = [](WorkshopPopup & popup) -> auto&
    {
        return popup.CraftSlots()[0]->ClaimTutorialFingerPivot();
    };

    tapAndClose([](WorkshopPopup & popup) -> auto& { return popup.CraftItems()[0]->CraftTutorialFingerPivot(); });
    ExpectGoodsFor("CraftTrowel", 1);
    const std::shared_ptr<GameTimer> timer = Crafts().GetRunningCraftByResource("CraftTrowel");
    const int waited = timer->Duration() - timer->RemainingTime();
    timer->SkipTimer(timer->RemainingTime(), false, 7);
    tapAndClose(claim);
    EXPECT_EQ(Balance("CraftTrowel"), 0);
    Tap(claim(OpenPopup()));
    RunSeconds(2);
    EXPECT_EQ(Balance("CraftTrowel"), 1);

    std::vector<std::string> events;
    for (const Lumeno::AnalyticsEvent& event : Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read())
        if (event.name.starts_with("craft_"))
            events.push_back(
                fmt::format("{} {}{} {} {}", event.name, event.tag, event.extra1, event.param1, event.param2));
    EXPECT_THAT(events, testing::ElementsAre(R"(craft_open {"to_craft":1,"progress":0,"done":0,"fail":10} 0 0)",
                                             "craft_start CraftTrowel 0 0",
                                             fmt::format(R"(craft_end CraftTrowel{{"rv":0,"hard":7}} 1 {})", waited),
                                             R"(craft_open {"to_craft":0,"progress":0,"done":1,"fail":10} 0 0)",
                                             R"(craft_open {"to_craft":0,"progress":0,"done":1,"fail":10} 0 0)",
                                             "craft_claim CraftTrowel 1 0"));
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
    SetBalance("ResLog", 0);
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
