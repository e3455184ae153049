/*
 * Works backwards from what is wanted to the nearest step that he can take now. TryGet looks for
 * an item at its station and calls TryFeed if more has to be made, which calls TryGet for the
 * input, and so on up the chain. Ore has its own way through TryCarryOre, from the mine's cart
 * that Look remembers.
 */
#include "Support/Player/Deeds/RunStations.h"

#include "Game/Data/Map/MineConfig.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Support/Player/CardReading.h"
#include "Support/Player/GoodsReading.h"
#include "Support/Player/Resolve.h"

namespace Game::Deeds {

namespace {

constexpr float SameStation = 0.1f;
/// He leaves a working machine alone for so long.
constexpr double ComeBackAfter = 20;

} // namespace

void RunStations::Look(const std::vector<Spot>&)
{
    const auto& entities = Resolve<EntitySearchService>();
    auto& timers = Resolve<TimerService>();
    for (const MineConfig* mine : Resolve<ConfigSearchService>().ConfigCache().Mines) {
        const auto* cart = entities.GetEntityOrNull<ShelfEntity>(TargetType::Shelf, mine->Shelf->ID);
        const Vector3 spot = mine->Shelf->ItemProvider.Position;
        if (!cart || !ScreenReading::IsInView(spot))
            continue;
        const int away = timers.IsTimerExists(mine->ID) ? timers.GetCreatedTimer(mine->ID)->RemainingTime() : 0;
        // The return is kept as a point in time, so the countdown goes on while the mine is out of
        // view. Without a timer the cart counts as back at once.
        _cart = {spot, !cart->IsEmpty(), Clock::UtcNow() + std::chrono::seconds(away)};
    }
}

double RunStations::SecondsToWait() const
{
    // Waiting for the cart matters only while ore is what the chains lack.
    return _chains.LacksOre() && _cart ? SecondsUntilCart() : 0;
}

double RunStations::SecondsUntilCart() const
{
    // Callers make sure that there is a cart. If 30 seconds were left when he saw it, 12 seconds
    // later this gives 18, and never less than 0.
    return _cart->isLoaded ? 0
                           : std::max(std::chrono::duration<double>(_cart->isBackAt - Clock::UtcNow()).count(), 0.0);
}

bool RunStations::TryMove()
{
    // The arrow comes first. Of the lacking items, the first that allows a move wins.
    return TryFeedPointedStation() ||
           std::ranges::any_of(_chains.Lacking(), [this](const auto& line) { return TryGet(line.first, line.second); });
}

bool RunStations::TryFeedPointedStation()
{
    const std::optional<Vector3>& place = _lead.PointedPlace();
    if (place && _cart && PlayerBody::Distance(*place, _cart->spot) < SameStation) {
        _body.StandAt(*place);
        return true;
    }
    for (const auto& [item, station] : _chains.Stations()) {
        if (!place || PlayerBody::Distance(*place, station.input) > SameStation)
            continue;
        // A full store takes more only when its pile has room.
        return station.isFull ? TryGet(item, 1) : TryFeed(station, 1);
    }
    return false;
}

bool RunStations::TryGet(const std::string& item, int amount)
{
    const auto known = _chains.Stations().find(item);
    if (known == _chains.Stations().end())
        return false;

    const Station& station = known->second;
    const int unitsShort = station.UnitsShortOf(amount);
    // Feeding comes before the pile, but only if pile and store together fall short and the store
    // has room.
    if (unitsShort > 0 && !station.isFull && TryFeed(station, unitsShort))
        return true;

    // The pile looked empty when he last saw it, but the store held enough to work with, so after
    // a while he goes to see what has been made.
    const bool isOverdue = station.stored >= station.takes && _body.Now() - station.seenAt > ComeBackAfter;
    if (station.piled == 0 && !isOverdue)
        return false;
    _body.StandAt(station.pile);
    return true;
}

bool RunStations::TryCarryOre(const Station& station)
{
    const bool holdsOre = std::ranges::count(ScreenReading::GoodsInHands(), CarryType::CopperOre) > 0;
    const bool isCartWorthIt = _cart && SecondsUntilCart() == 0;
    // Beside a loaded cart he stays until his hands are full, instead of leaving with the first
    // piece of ore.
    const bool isLoading =
        _cart && _cart->isLoaded && _body.DistanceTo(_cart->spot) < 1 && !ScreenReading::AreHandsFull();
    if (holdsOre && !isLoading)
        _body.StandAt(station.input);
    else if (isCartWorthIt)
        _body.StandAt(_cart->spot);
    return holdsOre || isCartWorthIt;
}

bool RunStations::TryFeed(const Station& station, int units)
{
    if (station.isFedByHand)
        return TryCarryOre(station);
    if (!station.takenItem.empty()) {
        // He fetches all that is wanted before he goes over, but empties his pockets once he is there.
        const int balance = ScreenReading::Balance(station.takenItem);
        const bool isFeeding = balance > 0 && _body.DistanceTo(station.input) < 1;
        // If 5 are wanted and he has 2, he tries to get 3 more first. If that fails, he brings the
        // 2. Once at the input he stays until he has none left, or the falling balance would send
        // him off again.
        if (balance < units && !isFeeding && TryGet(station.takenItem, units - balance))
            return true;
        if (balance == 0)
            return false;
    }
    _body.StandAt(station.input);
    return true;
}

} // namespace Game::Deeds
