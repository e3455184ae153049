/*
 * Plays the HUD and its widgets in a started game and checks what a player would read, tap and
 * see: counters, item flights, settings, buttons, tooltips and timers. The tests set balances, let
 * game time pass with RunSeconds and then compare shown texts or counted callbacks. The waits are
 * part of the checks, since flights, screens and buttons change over time, and a moment earlier or
 * later another state is right. Fly credits the inventory before the icons start, so counter and
 * inventory differ while they are on their way.
 */
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/Template.h"
#include "Engine/Window/Browser.h"
#include "Game/Data/Saved/LinkClicksSaveData.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Hud/RewardClaimItemsFlightHandler.h"
#include "Game/Economy/Hud/UICountersFactory.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/Economy/Widgets/Tooltips.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Settings/SettingsService.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

using testing::ElementsAre;

class HudPlayTest : public GameFixture {
public:
    InventoryService& Inventory() const { return Resolve<InventoryService>(); }
    UIItemsFlightService& Flights() const { return Resolve<UIItemsFlightService>(); }

    // The object is found by the item's id plus "Counter", so "Gem" reads "GemCounter". It has to
    // be in the scene, for the result is dereferenced at once.
    std::string Counter(const std::string& item) const { return TextsOf(*FindObjectOrNull(item + "Counter")); }

    /// In the middle of the screen.
    template <class View>
    View& Show(const AnyTemplate& source) const
    {
        return *Instantiate<View>(Resolve<Container>(), source, Resolve<UIService>().UIRoot());
    }

    /// Gives the player so much more, and lets it fly.
    void Fly(const std::string& item, int amount) const
    {
        // Read before the balance is overwritten, because the flight needs both values: from 10
        // with an amount of 100 the inventory holds 110 at once, while ValueBefore stays 10.
        const int before = Inventory().GetBalance(item);
        SetBalance(item, before + amount);
        Flights().CreateItemFlight(
            {.ItemId = item, .AdditionalValue = amount, .ValueBefore = before, .StartPointPosition = {270, 400, 0}});
    }
};

TEST_F(HudPlayTest, ACounterWaitsForItsIconsAndEndsOnTheTrueBalance)
{
    StartAndLoad();
    SetBalance("Gem", 10);
    Fly("Gem", 100);
    // The icons are still in the air here. The inventory already holds 110, yet the counter has to
    // go on reading 10.
    RunSeconds(0.55);
    TakePicture("flight");
    EXPECT_EQ(Counter("Gem"), "10");

    // This flight starts from 110 and takes the balance to 160. Setting 185 right after it adds 25
    // that no flight carries, so the counter can only end right if it ends on the inventory's
    // value and not on the sum of the flights.
    Fly("Gem", 50);
    SetBalance("Gem", 185);
    RunUntil("it counts", [&] { return Counter("Gem") != "10"; });
    // The first text after "10" must not be the last one yet, or the counter would have jumped
    // instead of counting.
    EXPECT_NE(Counter("Gem"), "185");
    RunSeconds(1.2);
    EXPECT_EQ(Counter("Gem"), "185");
    EXPECT_FALSE(FindObjectOrNull("FlightItem"));

    // Hidden in mid-flight.
    int ended = 0;
    Flights().OnFlightCompleted().Subscribe(Flights(), [&](const std::string&) { ++ended; });
    Fly("Gem", 15);
    SceneObject& counter = *FindObjectOrNull("GemCounter");
    // Hiding the counter has to end its flight within this very call, as no frame runs before the
    // check. Shown again, it reads 185 + 15 = 200 without any wait.
    counter.SetActive(false);
    EXPECT_EQ(ended, 1);
    counter.SetActive(true);
    EXPECT_EQ(Counter("Gem"), "200");
}

TEST_F(HudPlayTest, AResourceThatChangesComesIntoView)
{
    StartAndLoad();
    SetBalance("Dollar", 12400);
    const auto resources = Resolve<InventoryContent>().GetRewardsIdsByType(InventoryType::Resource);
    const auto isSeen = [&](const std::string& item) {
        // Only the centre has to lie within the scroll area, so a counter cut off at the edge
        // still counts as seen.
        const Vector2 middle = FindObjectOrNull(item + "Counter")->GetComponent<RectTransform>().ScreenRect().Center();
        return FindObjectOrNull("ExpandableCountersScroll")->GetComponent<RectTransform>().ContainsScreenPoint(middle);
    };

    for (int i = 0; i < 12; ++i) {
        // Checked before the change, so it sees what the first i resources led to: three of them
        // need no button, and the fourth, which is there from i = 4 on, brings it.
        EXPECT_EQ(FindObjectOrNull("ExpandButton") != nullptr, i > 3);
        SetBalance(resources[i], 3 + i * 7);
        RunSeconds(0.3);
        EXPECT_TRUE(isSeen(resources[i]));
    }
    // The collapsed list has room for three of the twelve, so it must have moved for the later
    // ones to pass the check in the loop.
    EXPECT_EQ(std::ranges::count_if(std::span(resources).first(12), isSeen), 3);
    TakePicture("collapsed");

    Tap("ExpandButton");
    RunSeconds(0.3);
    TakePicture("expanded");
    // Expanded, a changed resource has to be in view at once. The pause comes after the check
    // here, while the collapsed loop grants 0.3 s before it.
    for (int i = 0; i < 12; ++i) {
        SetBalance(resources[i], 1);
        EXPECT_TRUE(isSeen(resources[i]));
        RunSeconds(0.6);
    }
}

TEST_F(HudPlayTest, RewardsFlyEvenTwoOfOneItemAndOneWithoutACounterIsGivenUp)
{
    StartAndLoad();
    const auto& content = Resolve<InventoryContent>();
    std::vector<RewardItem> rewards;
    RewardClaimItemsFlightHandler::RewardPositions positions;
    // Gem stands here twice, so that two flights of 5 share one counter. That is why its balance
    // goes from 1 to 1 + 5 + 5 = 11 below.
    for (const char* item : {"Gem", "Gem", "ResOil", "XP"})
        positions.emplace_back(rewards.emplace_back(content.GetRewardItem({item, 5})), Vector3(270, 400, 0));

    auto& handler = Resolve<Container>().AddDisposable(Make<RewardClaimItemsFlightHandler>());
    int completions = 0;
    handler.OnAnimationCompleted().Subscribe(handler, [&] { ++completions; });
    SetBalance("Gem", 1);
    // The start values are noted while the balance is still 1, and the rewards are credited only
    // then. In this order the counter can go on reading "1" as the flight starts, though the
    // inventory holds 11.
    handler.SetStartValues(rewards);
    SetBalance("Gem", 11);
    handler.LaunchItemsFlight(positions);
    EXPECT_EQ(Counter("Gem"), "1");

    // Four rewards make one completion: none after 0.5 s, and exactly one after 1.5 s. The reward
    // that is given up may neither hold it back nor report on its own.
    RunSeconds(0.5);
    EXPECT_EQ(completions, 0);
    RunSeconds(1);
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(Counter("Gem"), "11");
}

TEST_F(HudPlayTest, TheSettingsSwitchAndLeadToTheGamesPages)
{
    // Set before the start, so that the game already loads with both links.
    SetRemoteConfig(R"({"game_settings": {"Links": {"Links": [
        {"Type": "Discord", "Link": "https://example.com/chat", "IsActivate": true},
        {"Type": "FaceBook", "Link": "https://example.com/page", "IsActivate": true}]}}})");
    StartAndLoad();
    std::vector<std::string> opened;
    Browser::OnOpened().Subscribe(Resolve<Container>(), [&](const std::string& address) { opened.push_back(address); });

    Tap("SettingsButtonHud");
    RunSeconds(0.5);
    Tap("SettingsOption");
    EXPECT_FALSE(Resolve<SettingsService>().IsOn(SettingsType::Music));
    // Two taps with no time between them have to count as one: one address opened and one click
    // saved.
    Tap("DiscordButton");
    Tap("DiscordButton");
    RunSeconds(0.5);
    TakePicture("settings");
    EXPECT_THAT(opened, ElementsAre("https://example.com/chat"));
    EXPECT_EQ(Resolve<GlobalSaveService>().LinkClicksSaveData().Clicks.at(LinkType::Discord), 1);

    Tap("CloseButton");
    RunSeconds(0.5);
    // Closing must give the HUD back: no screen is left, and nothing lies over the button that
    // opened it.
    EXPECT_FALSE(Resolve<UIService>().IsShowingScreens());
    EXPECT_TRUE(CanvasSystem::Current().CanBeTouched(*FindObjectOrNull("SettingsButtonHud")));
}

TEST_F(HudPlayTest, TheSettingsOfferOnlyPagesThatExist)
{
    StartAndLoad();
    std::vector<std::string> opened;
    Browser::OnOpened().Subscribe(Resolve<Container>(), [&](const std::string& address) { opened.push_back(address); });
    const TemporaryFolder content;
    // Declared after the folder and therefore destroyed before it, so the overlay is taken off
    // while its path still exists. It also runs when the test is left early.
    const ScopeExit removeOverlay([] { Content::SetOverlay({}); });
    Content::SetOverlay(content.Path());
    const auto openSettingsWith = [&](const char* links) {
        // Written before the tap, so that the opening screen finds the new links. The second call
        // overwrites the file of the first, and the game is not restarted in between.
        WriteFile(content.Path() / "publisher/links.json", links);
        Tap("SettingsButtonHud");
        RunSeconds(0.5);
    };

    openSettingsWith(R"({"privacyPolicy": "", "support": ""})");
    TakePicture("no_pages");
    // With both addresses empty the whole block is gone, not just its buttons. With one address,
    // below, only the button without a page is missing.
    EXPECT_FALSE(FindObjectOrNull("PublisherLinks"));
    Tap("CloseButton");
    RunSeconds(0.5);

    openSettingsWith(R"({"privacyPolicy": "", "support": "https://example.com/help"})");
    TakePicture("one_page");
    EXPECT_FALSE(FindObjectOrNull("PrivacyButton"));
    Tap("SupportButton");
    EXPECT_THAT(opened, ElementsAre("https://example.com/help"));
}

TEST_F(HudPlayTest, AButtonPaysOnlyWhatThePlayerCanAffordNow)
{
    StartAndLoad();
    SetBalance("Gem", 30);
    std::vector<std::string> calls;
    auto& button = Show<CurrencyButtonView>("Base/CurrencyButton");
    button.BuildView(
        {"Gem", 20}, [&] { calls.push_back("paid"); }, "test", {}, [&] { calls.push_back("failed"); });

    // Traced with 30 gems: a price of 40 fails, 25 is paid and leaves 5, and 25 again fails
    // against those 5. The price of 20 from BuildView is not charged, so a tap goes by the latest
    // price and the present balance.
    button.UpdatePrice({"Gem", 40});
    Tap(button.Object());
    button.UpdatePrice({"Gem", 25});
    Tap(button.Object());
    Tap(button.Object());
    EXPECT_THAT(calls, ElementsAre("failed", "paid", "failed"));
    EXPECT_EQ(Inventory().GetBalance("Gem"), 5);
}

TEST_F(HudPlayTest, DecliningIsOnlyPossibleOnceItIsSeen)
{
    StartAndLoad();
    int clicks = 0;
    auto& noThanks = Show<NoThanksBlockView>("Base/NoThanks");
    noThanks.BuildView([&] { ++clicks; });
    // The same tap is made twice: after 0.3 s it has to be ignored, and after another 0.3 s it has
    // to count.
    for (const int expected : {0, 1}) {
        RunSeconds(0.3);
        Tap(noThanks.Object());
        EXPECT_EQ(clicks, expected);
    }
}

TEST_F(HudPlayTest, WhatWaitsForAServiceOrASpotShowsTheRightPart)
{
    StartAndLoad();
    SceneObject& screen = Show<SceneObject>("Base/Screen");
    // Puts each widget under the one screen at a place of its own, so that a single picture shows
    // them all side by side.
    const auto add = [&](const char* name, Vector2 place) -> SceneObject& {
        SceneObject& part = *Instantiate(screen, name, screen);
        part.GetComponent<RectTransform>().SetAnchoredPosition(place);
        return part;
    };

    auto& video = add("Base/RewardedButton", {-220, -300}).GetComponent<RewardedButtonView>();
    video.BuildView([] {}, {"ad_rewarded_get_dollar", "test"});
    video.UpdateLoadingState(true);
    EXPECT_FALSE(video.IsInteractable());
    auto& store = add("Base/StoreButton", {220, -300}).GetComponent<IAPPriceLoader>();
    // No price can arrive for a product that does not exist, so the loader has to stay in view.
    store.BuildView("no_such_product");
    EXPECT_TRUE(store.Object().Find("Loader").IsActive());
    add("Base/CurrencyButton", {-220, -450}).GetComponent<CurrencyButtonView>().BuildView({"Gem", 1500}, {}, "test");
    add("Shared/UI/RewardItemCellCommon", {220, -550})
        .GetComponent<IRewardItemCell>()
        .BuildView(AssetLink<Sprite>("sprites/icons/Gem.png"), "25");

    SetBalance("EnergyGasoline", 1);
    Resolve<UICountersFactory>().CreatePopupCounters(screen, {"EnergyGasoline"});
    // An amount of 1 and then a time in two units, such as "1 29m 59s" or "1 01h 05m". The digits
    // are left open because the time runs on.
    EXPECT_THAT(Counter("EnergyGasoline"), testing::MatchesRegex("1 [0-9]{2}[hm] [0-9]{2}[ms]"));

    const FollowPositionData spot{Camera::Main().ViewportToWorldPoint({0.3f, 0.7f, 20})};
    // A Ref can be asked whether its object is still there, which the last check does after the
    // tooltip has closed itself through its own button. A plain reference could not tell.
    const Ref tooltip = Show<TooltipWithButtonAndMarker>("Base/TooltipWithButton");
    tooltip->BuildView([&] { tooltip->Close(true); }, spot);
    tooltip->OnShow();
    tooltip->SetMarkerActive(true);
    RunSeconds(0.5);
    TakePicture("widgets");
    Tap(tooltip->PivotButton());
    RunSeconds(0.3);
    EXPECT_FALSE(tooltip);
}

TEST_F(HudPlayTest, TimersShowTheirLargestUnits)
{
    StartAndLoad();
    const TemporaryFolder content;
    WriteFile(content.Path() / "templates/Short.json",
              R"({"base": "Base/Timer", "UITimerView": {"showOneUnitAtATime": true}})");
    auto& both = Show<UITimerView>("Base/Timer");
    // The overlay is on only while "Short" is created, since that template exists nowhere else.
    // Both timers are then updated without it.
    Content::SetOverlay(content.Path());
    auto& one = Show<UITimerView>("Short");
    Content::SetOverlay({});

    // Time below zero shows as zero. 58.5 goes down to 58 and 59.5 up to a full minute, so halves
    // do not simply round up. 3725 s is 1 h 2 min 5 s: two units drop the 5 s, while a single unit
    // counts the begun hour and shows "02h".
    struct {
        float seconds;
        const char* both;
        const char* one;
    } const cases[] = {{-5, "00m 00s", "00s"},
                       {58.5f, "00m 58s", "58s"},
                       {59.5f, "01m 00s", "02m"},
                       {3725, "01h 02m", "02h"},
                       {86400, "01d 00h", "01d"}};
    for (const auto& shown : cases) {
        both.UpdateTimerUi(shown.seconds);
        one.UpdateTimerUi(shown.seconds);
        EXPECT_EQ(TextsOf(both.Object()), shown.both);
        EXPECT_EQ(TextsOf(one.Object()), shown.one);
    }
}

} // namespace
} // namespace Game
