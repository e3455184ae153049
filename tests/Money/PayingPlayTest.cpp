/*
 * Plays the first purchases of a new game and compares the balance, the shown price and the saved
 * text at each stage. The desk is paid in part, the game is killed, and the rest is paid after the
 * restart, so that a half paid stage has to come back from the save. A second kill follows the
 * purchase and checks that the desk stays bought and the next pay spot is offered.
 */
#include "Engine/Storage/Preferences.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/World/Characters/DropItemView.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/CurrencyReceiverView.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/GameFixture.h"

#include <gmock/gmock.h>

#include <regex>

namespace Game {

namespace {

struct PayingPlayTest : GameFixture {
    StagesControllerEntity& Desk() const
    {
        // Looked up anew on each call, so it also holds after a restart, when the entities are new
        // ones.
        return Resolve<EntitySearchService>()
            .GetEntity(TargetType::RegistrationPlace, "1_RegistrationPlace_1")
            .Stages();
    }

    /// As the tutorial does.
    void OpenPaySpot(const std::string& id)
    {
        Resolve<UpgradesService>().UnlockStageByTutorial({id, 0});
        Resolve<EntitySearchService>().GetEntityById(id).Stages().CreateCurrencyReceiver();
    }

    int Dollars() const { return Resolve<InventoryService>().GetBalance("Dollar"); }
    int ShownPrice()
    {
        return WaitFor<CurrencyReceiverView>().Object().GetComponentInChildren<CurrencyReceiverRewardCell>().Value();
    }
    static std::string Saved(std::string_view key) { return Preferences::Current().GetString(key); }

    /// Without the empty accounts that the level's building sites open before the first pay spot does.
    static std::string SavedUpgrades()
    {
        // An empty account is cut out only when a comma follows it. The last one in the list
        // therefore stays, which is how the empty account of the first cell can still be found at
        // the end.
        return std::regex_replace(Saved("UpgradesSave_v2"), std::regex(R"("\w+":\{"Price":\[\]\},)"), "");
    }
};

} // namespace

TEST_F(PayingPlayTest, TheDeskIsPaidInTwoPartsWithAKillBetweenThem)
{
    StartAndLoad();
    OpenPaySpot("1_RegistrationPlace_1");
    RunSeconds(1);
    TakePicture("0-start");
    EXPECT_EQ(Dollars(), 50);
    EXPECT_EQ(ShownPrice(), 15);
    EXPECT_FALSE(FindObjectOrNull("PhotoCamera"));

    WalkTo(Desk().CurrencyReceiverPosition());
    // At 41 dollars or fewer at least 9 of the 15 are paid. The rest must still be open, or there
    // would be nothing left to resume.
    RunUntil(
        "most of it is paid", [&] { return Dollars() <= 41; }, 1);
    TakePicture("1-paying");
    EXPECT_TRUE(FindOrNull<DropItemView>()) << "Bills fly";
    // Read from the balance, since the exact sum depends on the frame. If 9 are paid, the restart
    // has to show 41 dollars and a price of 6.
    const int paid = 50 - Dollars();
    ASSERT_LT(paid, 15);

    KillAndRestart();
    RunSeconds(1);
    TakePicture("2-resumed");
    EXPECT_EQ(Dollars(), 50 - paid);
    EXPECT_EQ(ShownPrice(), 15 - paid);
    // A part payment stands under "Spent" while "Stages" is still empty. The amount is saved as a
    // decimal number, hence the ".0" after the whole dollars.
    EXPECT_EQ(SavedUpgrades(),
              R"({"Stages":{},"Spent":{)"
              R"("1_RegistrationPlace_1":{"Price":[{"id":"Dollar","value":)" +
                  std::to_string(paid) +
                  R"(.0}]}},)"
                  R"("Options":[],"StagesUnlockedByTutorial":[{"ID":"1_RegistrationPlace_1","StageIndex":0}],)"
                  R"("WorkersUnlockedByTutorial":[],"UnlockedCraftItems":[],"CurrentExpeditionItem":null,"Cost":{}})");

    WalkTo(Desk().CurrencyReceiverPosition());
    RunUntil(
        "the desk is bought", [&] { return Desk().Index().CurrentStageIndex() == 1; }, 1);
    for (const char* moment : {"3-bought", "4-rising", "5-settling"}) {
        RunSeconds(0.1);
        TakePicture(moment);
    }
    EXPECT_EQ(TextsOf(*FindObjectOrNull("PricePaidVFX/Sign")), "Photo desk") << "He sees what he has bought";
    OpenPaySpot("1_1_Cell_1");
    RunSeconds(2);
    TakePicture("6-next");

    KillAndRestart();
    EXPECT_TRUE(FindObjectOrNull("PhotoCamera"));
    EXPECT_EQ(ShownPrice(), 25) << "The first cell is next";
    // The bought desk has moved to "Stages" and has no account any more, while the cell's has been
    // opened but holds nothing.
    EXPECT_THAT(SavedUpgrades(), testing::StartsWith(R"({"Stages":{"1_RegistrationPlace_1":1},)"
                                                     R"("Spent":{"1_1_Cell_1":{"Price":[]}},)"));
    // 50 - 15 = 35 dollars are left. The time stamp differs with each play, so only its digits are
    // asked for.
    EXPECT_THAT(Saved("InventorySave_v2"),
                testing::MatchesRegex(R"(\{"Items":\{"Dollar":\{"Amount":35,"TimeStampLastRestore":[0-9]+\}\}\})"));
}

} // namespace Game
