/*
 * Removes or damages saved records late in the game and checks that the next start restores what
 * finished tutorial segments gave, without paying out goods again. Facts and purse are noted once,
 * before any loss, and each later start is compared with them.
 */
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/MainLineFixture.h"

namespace Game {
namespace {

struct LostProgressLongTest : MainLineFixture {
    std::string TextOf(std::string_view key) const { return Preferences::Current().GetString(key); }

    std::map<std::string, int> Purse() const
    {
        std::map<std::string, int> purse;
        for (const auto& item : Resolve<InventoryContent>().Items)
            purse[item.ItemId] = Balance(item.ItemId);
        return purse;
    }
};

TEST_F(LostProgressLongTest, WhatFinishedSegmentsHaveGivenOutlastsItsRecordsButGoodsAreNotGivenTwice)
{
    StartAtChapter(Chapters);
    PlayTutorial(false);
    Restart();
    const Facts facts = LastingFacts();
    const auto purse = Purse();
    const std::string upgrades = TextOf(PrefsKeys::UPGRADES);
    const auto wantedPart = Resolve<UpgradesService>().GetCurrentExpeditionItem();

    // A restart without a loss comes first: the repair must leave an intact record exactly as it
    // was, letter for letter.
    Restart();
    EXPECT_EQ(TextOf(PrefsKeys::UPGRADES), upgrades) << "nothing was missing";

    constexpr std::string_view Lost[] = {PrefsKeys::UPGRADES, PrefsKeys::FEATURES, PrefsKeys::PRISONERS,
                                         PrefsKeys::DESTRUCTIBLE_FOG, PrefsKeys::TOOLS};
    // The second round cuts the records that the first has had restored, so repaired ones are put
    // to the test as well.
    for (const bool isDamaged : {false, true}) {
        EditPreferences([&](Preferences& preferences) {
            for (const std::string_view key : Lost) {
                if (isDamaged)
                    preferences.SetString(key, preferences.GetString(key).substr(0, 20));
                else
                    preferences.DeleteKey(key);
            }
        });
        StartAndLoad();
        EXPECT_THAT(LastingFacts(), testing::ContainerEq(facts));
        EXPECT_EQ(Purse(), purse);
        EXPECT_EQ(Resolve<UpgradesService>().GetCurrentExpeditionItem(), wantedPart) << "no expedition asks twice";
        EXPECT_EQ(log.Take("can't be read"), isDamaged ? std::ssize(Lost) : 0);
    }
}

} // namespace
} // namespace Game
