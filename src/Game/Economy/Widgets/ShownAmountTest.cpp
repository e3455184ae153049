#include "Game/Economy/Widgets/ShownAmount.h"

#include <gtest/gtest.h>

namespace Game {

TEST(ShownAmountTest, APurseNeverSeemsToHoldAPriceThatItLacks)
{
    const struct {
        int amount;
        const char* purse;
        const char* price;
    } cases[] = {
        {999, "999", "999"},       {28'900, "28.9K", "28.9K"},  {28'960, "28.9K", "29K"},
        {999'950, "999.9K", "1M"}, {1'249'999, "1.2M", "1.3M"}, {2'100'000'000, "2.1B", "2.1B"},
    };
    for (const auto& [amount, purse, price] : cases) {
        EXPECT_EQ(HalvexTools::IntExtends::ToFormatNumber(RoundDownForShow(amount)), purse);
        EXPECT_EQ(PriceText(amount), price);
    }
}

} // namespace Game
