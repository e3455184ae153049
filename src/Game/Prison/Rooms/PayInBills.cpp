#include "Game/Prison/Rooms/PayInBills.h"

#include "Game/World/Drops/StackOfMoneyEntity.h"

namespace Game {

void PayInBills(StackOfMoneyEntity& pile, float payment, Vector3 startPosition)
{
    constexpr double BillValue = 10;
    // More than a pile can show. Absurd sums come in larger bills, or their number would stop the game.
    constexpr double MostBills = 200;

    // A bill delivers no cents. On the pile they would add up to dollars that only a restart makes real.
    const double dollars = std::floor(payment);
    if (!std::isfinite(dollars))
        return;
    const double each = std::max(BillValue, std::ceil(dollars / MostBills));
    for (int bill = 0; each * bill < dollars; ++bill)
        pile.CreateMoney(static_cast<float>(std::min(dollars - each * bill, each)), startPosition);
}

} // namespace Game
