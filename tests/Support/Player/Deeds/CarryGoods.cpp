/*
 * Moves goods from machine to shelf to counter, one step per call. Look gathers the spots in view
 * into a memory that outlasts the view, and the deeds pick the next step from that memory, from
 * what he holds and from the stocks. No plan is stored, so each TryMove decides afresh.
 */
#include "Support/Player/Deeds/CarryGoods.h"

#include <algorithm>

namespace Game::Deeds {

namespace {

using namespace ScreenReading;

constexpr float SameShelf = 0.3f;
/// From here he takes what lies on a shelf.
constexpr float AtHand = 1;
constexpr int Load = 4;

bool HasRoomFor(CarryType goods)
{
    return std::ranges::any_of(
        Stocks(), [goods](const Stock& stock) { return stock.goods == goods && stock.items < stock.capacity; });
}

} // namespace

void SupplyDeed::Look(const std::vector<Spot>&)
{
    for (const GoodsSpot& seen : GoodsSpots()) {
        // The newest reading replaces the old one at the same position, so item counts and
        // usability are as he last saw them.
        std::erase_if(_spots, [&](const GoodsSpot& known) { return known.position == seen.position; });
        _spots.push_back(seen);
    }
}

// The pointer leads into _spots and holds only until the next Look changes that list.
const GoodsSpot* SupplyDeed::FindOrNull(Kind kind, CarryType goods) const
{
    const GoodsSpot* nearest = nullptr;
    for (const GoodsSpot& spot : _spots) {
        const bool fits = spot.kind == kind && spot.goods == goods && spot.isUsable;
        if (fits && (!nearest || _body.DistanceTo(spot.position) < _body.DistanceTo(nearest->position)))
            nearest = &spot;
    }
    return nearest;
}

const GoodsSpot* SupplyDeed::FindAtOrNull(Vector3 place) const
{
    const auto spot = std::ranges::find_if(
        _spots, [place](const GoodsSpot& each) { return PlayerBody::Distance(each.position, place) < SameShelf; });
    return spot == _spots.end() ? nullptr : &*spot;
}

bool SupplyDeed::GoTo(const GoodsSpot* spot)
{
    if (spot)
        _body.StandAt(spot->position);
    return spot != nullptr;
}

bool SupplyDeed::Fetch(CarryType goods)
{
    const GoodsSpot* shelf = FindOrNull(Kind::Take, goods);
    if (!shelf)
        return false;
    // From afar, a shelf with 2 items is short of a load of 4, so he goes to the machine first, if
    // he knows a usable one. Once at the shelf, a single item is enough to keep him there.
    const int wanted = _body.DistanceTo(shelf->position) < AtHand ? 1 : Load;
    return (shelf->items < wanted && GoTo(FindOrNull(Kind::Make, goods))) || GoTo(shelf);
}

bool SupplyDeed::Restock(CarryType goods)
{
    const GoodsSpot* shelf = FindOrNull(Kind::Take, goods);
    // Without this he would leave with the first item, since his hands are no longer empty.
    const bool canTakeMore = shelf && shelf->items > 0 && _body.DistanceTo(shelf->position) < AtHand && !AreHandsFull();
    return GoodsInHands().empty() || canTakeMore ? Fetch(goods) : GoTo(FindOrNull(Kind::Put, goods));
}

bool CarryGoods::TryMove()
{
    const std::vector<CarryType> held = GoodsInHands();
    const GoodsSpot* asked = _lead.PointedPlace() ? FindAtOrNull(*_lead.PointedPlace()) : nullptr;
    // Empty hands pass too, as 0 equals 0. Goods of another kind have to go first, below.
    if (asked && std::ranges::count(held, asked->goods) == std::ssize(held)) {
        if (asked->kind == Kind::Put)
            return Restock(asked->goods);
        return asked->kind == Kind::Take ? Fetch(asked->goods) : GoTo(asked);
    }

    // What the prisoners never ask for is for another deed.
    if (held.empty() || !FindOrNull(Kind::Take, held.back()))
        return false;
    return (HasRoomFor(held.back()) && Restock(held.back())) || GoTo(FindOrNull(Kind::Trash));
}

bool RefillShelves::TryMove()
{
    // Stops at the first empty stock for which he can make a move.
    return std::ranges::any_of(Stocks(), [this](const Stock& stock) {
        return stock.items == 0 && FindOrNull(Kind::Make, stock.goods) && Restock(stock.goods);
    });
}

} // namespace Game::Deeds
