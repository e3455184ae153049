/*
 * Remembers pay spots priced in dollars alone, and walks to one while the cheapest costs no more
 * than a set share of his dollars. Look updates the offers and settles the choice on which TryMove
 * then acts.
 */
#include "Support/Player/Deeds/BuyBesides.h"

#include "Game/Keys/InventoryItems.h"
#include "Support/Player/CardReading.h"

namespace Game::Deeds {
namespace {

constexpr float ShareOfDollars = 0.3f;

} // namespace

void BuyBesides::Look(const std::vector<Spot>& spots)
{
    // Offers in view are read anew below, so one that is gone disappears, while one out of sight
    // keeps its last price.
    std::erase_if(_offers, [](const Offer& offer) { return ScreenReading::IsInView(offer.place); });
    for (const Spot& spot : spots) {
        const bool costsDollars = spot.price.size() == 1 && spot.price.front().id == InventoryItems::Dollar;
        if (costsDollars && spot.kind == Spot::Kind::PaySpot)
            _offers.push_back({spot.position, spot.price.front().value});
    }

    // Among equal prices the nearest.
    const auto rank = [this](const Offer& offer) { return std::pair(offer.dollars, _body.DistanceTo(offer.place)); };
    const auto cheapest = std::ranges::min_element(_offers, {}, rank);
    const float spare = ShareOfDollars * static_cast<float>(ScreenReading::Balance(InventoryItems::Dollar));
    // With 100 dollars the limit is 30. Within it, an earlier choice stands while its place is
    // listed, even if another offer is now nearer.
    if (cheapest == _offers.end() || cheapest->dollars > spare)
        _chosen = std::nullopt;
    else if (!_chosen || std::ranges::count(_offers, *_chosen, &Offer::place) == 0)
        _chosen = cheapest->place;
}

bool BuyBesides::TryMove()
{
    if (_chosen)
        _body.StandAt(*_chosen);
    return _chosen.has_value();
}

} // namespace Game::Deeds
