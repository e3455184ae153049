/*
 * Serves the radio tower in two phases: paying for an order, and claiming it once it has arrived.
 * TryMove first checks that there is a working tower, something to do and a reason to go, then
 * walks there until the tooltip opens and taps its button.
 */
#include "Support/Player/Deeds/OrderDrops.h"

#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Prison/AirDrops/AirDropOrderTooltipPresenter.h"
#include "Game/Prison/AirDrops/RadioTowerEntity.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Support/Player/CardReading.h"

namespace Game::Deeds {
namespace {

constexpr float SameTower = 0.5f;
constexpr std::string_view OrderQuest = "quest_airdrop_order_collect_resources";

/// The tooltip's rows are paid from the top.
bool CanPayNextRow(const AirDropOrderService& orders)
{
    // Only the first row with something left counts. With 0, 50 and 10 left, the 50 decides, even
    // if he could pay the 10. With nothing left the answer is false.
    for (const Price& row : orders.CostTracker()->Left().Price)
        if (row.value > 0)
            return Container::Innermost().Resolve<InventoryService>().IsEnoughResourcesToBuy(row);
    return false;
}

} // namespace

bool OrderDrops::TryMove()
{
    const std::optional<Vector3> tower = ScreenReading::WorkingRadioTower();
    if (!tower)
        return false;
    const std::optional<Vector3>& place = _lead.PointedPlace();
    // Who stands near the tower already gets no guide path, but he can read the card.
    const bool isSent = _lead.Quest() == OrderQuest || (place && PlayerBody::Distance(*place, *tower) < SameTower);
    const auto& orders = Container::Innermost().Resolve<AirDropOrderService>();
    // An order that neither takes payment nor has arrived gives him no reason to stand at the
    // tower.
    const bool hasWork =
        orders.TakesPayment() ? CanPayNextRow(orders) : orders.CurrentOrderState() == AirdropOrderStateType::Arrived;
    if (!hasWork || !(isSent || ScreenReading::CardLacksAirDrop()))
        return false;

    // The tooltip may be open without a button to point at, and then he waits where he is.
    const KeyUpgradeTooltip* tooltip = Container::Innermost().Resolve<AirDropOrderTooltipPresenter>().TooltipOrNull();
    if (!tooltip)
        _body.StandAt(*tower);
    else if (SceneObject* button = tooltip->GetTutorialPointerPivot())
        _body.TapAfterReading(*button);
    else
        _body.Wait();
    return true;
}

} // namespace Game::Deeds
