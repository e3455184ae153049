#include "Game/Prison/Rooms/PayInBills.h"

#include "Game/World/Drops/StackOfMoneyEntity.h"

namespace Game {

void PayInBills(StackOfMoneyEntity& pile, float payment, Vector3 startPosition)
{
    constexpr float BillValue = 10;

    // A bill delivers no cents. On the pile they would add up to dollars that only a restart makes real.
    const float dollars = std::floor(payment);
    const float billCount = std::ceil(dollars / BillValue);
    if (!std::isfinite(billCount))
        return;
    for (int bill = 0; bill < billCount; ++bill)
        pile.CreateMoney(std::min(dollars - BillValue * bill, BillValue), startPosition);
}

} // namespace Game
