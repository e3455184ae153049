/*
 * Checks the popups that sell missing goods, money and waiting time for gems or a rewarded video.
 * The constructor loads the game with the ad overlay and 100 gems, so the expected gem balances
 * below count down from 100. Prices come from ResourceConverterService, which reads the loaded
 * inventory and the dearest known costs; the tests change both in the running game before they
 * ask. ConverterPresenter then opens the popup, and taps on its buttons lead to the balances and
 * labels that are compared.
 */
#include "Game/Data/Saved/CostHistorySaveData.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Economy/Shop/ResourceConverterService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Support/ShopFixture.h"

namespace Game {
namespace {

class ConverterPlayTest : public ShopFixture {
public:
    ConverterPlayTest()
    {
        UseAdOverlay();
        StartAndLoad();
        SetBalance("Gem", 100);
    }

    // Gives access to the loaded item itself, so a changed price takes effect in the running game.
    // The id must be among the loaded items, as the result of the search is used directly.
    InventoryItem& Item(std::string_view id) const
    {
        return *std::ranges::find(Resolve<InventoryContent>().Items, id, &InventoryItem::ItemId);
    }

    // The caller gets the same timer that the popup shortens, so it can compare the time left with
    // what the labels promise.
    std::shared_ptr<GameTimer> OpenTimeSkip(int seconds)
    {
        const auto timer = Resolve<TimerService>().CreateTimer("test", seconds, TimerMode::Gameplay);
        Resolve<ConverterPresenter>().ShowTimeSkip(timer, "skip_building", "ad_rewarded_skip_timer_building");
        RunUntilOpen(UIScreenType::TimeSkipPopup);
        return timer;
    }
};

TEST_F(ConverterPlayTest, MoneyIsPricedByTheDearestSpotAndGoodsByTheUnit)
{
    const auto& rates = Resolve<ResourceConverterService>();
    Resolve<CostHistoryService>().UpdateMaxCosts({{"Dollar", 100'000}});
    Item("ResLog").CostInGems = 3;
    Item("ResIngot").CostInGems = 40;
    const struct {
        Price needed;
        int gems;
        float byVideo;
    } cases[] = {{{"Dollar", 12'500}, 7, 20'000}, {{"ResLog", 7}, 21, 3}, {{"ResIngot", 2}, 80, 1}};
    for (const auto& [needed, gems, byVideo] : cases) {
        SCOPED_TRACE(needed.id);
        EXPECT_EQ(rates.CalculateGemsAmount(needed.id, needed.value), gems);
        EXPECT_EQ(rates.CalculateAdReward(needed).value, byVideo);
    }

    // Before any spot is known, the amount stands in for the dearest.
    Resolve<GlobalSaveService>().Edit<CostHistorySaveData>().MaxCosts.clear();
    EXPECT_EQ(rates.CalculateGemsAmount("Dollar", 30), 50);
    EXPECT_EQ(rates.CalculateAdReward({"Dollar", 30}).value, 6);
}

TEST_F(ConverterPlayTest, ALackingAmountIsBoughtByVideosAndWithGems)
{
    Item("ResPlank").ConvertableAfter = Item("ResIngot").ConvertableAfter = "";
    Item("ResPlank").CostInGems = 3;
    // A price of zero keeps the ingots off sale, although their ConvertableAfter is set just as
    // that of the planks.
    Item("ResIngot").CostInGems = 0;
    const int money = Balance("Dollar");
    // Read beforehand, because the price of money depends on the dearest cost known at that time.
    const int moneyPrice = Resolve<ResourceConverterService>().CalculateGemsAmount("Dollar", 5);

    // Logs are not on sale yet, and ingots never.
    Resolve<ConverterPresenter>().ShowResourcesGet({{"ResPlank", 7}, {"ResLog", 4}, {"ResIngot", 1}, {"Dollar", 5}});
    RunUntilOpen(UIScreenType::ResourcesGetPopup);
    TakePicture("open");
    // Four goods are lacking, but rows appear for just the planks and the money, and each reports
    // its video.
    EXPECT_EQ(FindObjectOrNull("Panel/ItemsRoot")->Children().size(), 2u);
    EXPECT_EQ(Events("rewarded_offer").size(), 2u);

    // An interrupted video gives nothing. A finished one brings 3 of the 7 planks, which leaves 4.
    Tap("RewardedButton");
    Tap("InterruptedButton");
    EXPECT_EQ(Balance("ResPlank"), 0);
    Tap("RewardedButton");
    Tap("SuccessButton");
    EXPECT_EQ(Balance("ResPlank"), 3);
    EXPECT_EQ(TextOf("MainCountText"), "4");

    // The 4 planks left cost 3 gems each, so 100 falls to 88.
    Tap("GemsButton");
    RunSeconds(0.4);
    TakePicture("bought");
    EXPECT_EQ(Balance("ResPlank"), 7);
    EXPECT_EQ(Balance("Gem"), 88);
    EXPECT_EQ(TextOf("CounterRoot/GemCounter/Plate/CurrencyCountText"), "88") << "The planks only fly there";

    // With the planks complete, the same button path now reaches the money.
    Tap("GemsButton");
    EXPECT_EQ(Balance("Dollar"), money + 5);
    EXPECT_EQ(Balance("Gem"), 88 - moneyPrice);
    EXPECT_FALSE(FindObjectOrNull("NotEnoughRoot"));
}

TEST_F(ConverterPlayTest, ATimerIsShortenedByAVideoAndEndedWithGems)
{
    const auto timer = OpenTimeSkip(1000);
    TakePicture("open");
    // The prices fit one gem for each minute begun: 1000 seconds make 17, and the 400 left after
    // the video make 7.
    EXPECT_EQ(TextOf("GemsButton/Label"), "17");
    EXPECT_EQ(TextOf("RewardedButton/Label"), "-10 min");

    Tap("RewardedButton");
    Tap("SuccessButton");
    RunSeconds(0.6);
    TakePicture("flight");
    RunSeconds(1);
    // The timer runs on while the reward flies, so the 400 seconds have a tolerance.
    EXPECT_NEAR(timer->RemainingTime(), 400, 4);
    EXPECT_EQ(TextOf("RewardedButton/Label"), "Finish now");

    Tap("GemsButton");
    // Tapped before the popup has gone; a second charge would leave 86 gems.
    Tap("GemsButton");
    RunUntilAllAreClosed();
    EXPECT_TRUE(timer->IsCompleted());
    EXPECT_EQ(Balance("Gem"), 93) << "The second tap is not taken";
    EXPECT_EQ(timer->HardSpentForSkip(), 7);
    EXPECT_EQ(timer->SkipsByRewardAd(), 1);
}

TEST_F(ConverterPlayTest, TooFewGemsLeadToTheShopAndTheLastSecondsAreNotSold)
{
    SetBalance("Gem", 0);
    // Sixteen seconds leave time to visit the shop and come back before the last ten begin.
    const auto timer = OpenTimeSkip(16);
    Tap("GemsButton");
    RunUntilOpen(UIScreenType::IAPShopPopup);
    Tap("IAPShopPopup/Panel/CloseButton");

    RunUntil("ten seconds are left", [&] { return timer->RemainingTime() == 10; });
    TakePicture("late");
    EXPECT_TRUE(FindObjectOrNull("NearlyDone"));
    // Half a second more than the time left: the popup must close by itself when the timer ends.
    RunSeconds(10.5);
    EXPECT_FALSE(IsOpen(UIScreenType::TimeSkipPopup));
}

} // namespace

} // namespace Game
