/*
 * Keeps offers for missing items standing on the places nearest to the player. Two endless tasks
 * share the list of selected places: one chooses it anew at intervals and raises a version number,
 * the other waits for a new version or a changed balance and then brings the offers into line. An
 * offer belongs where its item's rank points: the first item on the first place, the second on the
 * second. Claiming an offer takes its place off the list until the next choice.
 */
#include "Game/Story/InstantOffers/DynamicInstantOfferService.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"
#include "Game/Base/CheatFlags.h"
#include "Game/Base/DistanceExtensions.h"
#include "Game/Data/Sections/InstantOffersContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/ITutorialProgress.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/InstantOffers/InstantOfferActionPointEntity.h"
#include "Game/Story/InstantOffers/InstantOfferPlaces.h"
#include "Game/Story/InstantOffers/QuestResourceAnalyzer.h"
#include "Game/World/Player/PlayerService.h"

#include <algorithm>

namespace Game {

DynamicInstantOfferService::DynamicInstantOfferService(const InstantOfferPlaces& places, const PlayerService& player,
                                                       const ITutorialProgress& tutorial,
                                                       const InstantOffersContent& content, const UIService& ui,
                                                       const QuestResourceAnalyzer& analyzer,
                                                       const InventoryService& inventory)
    : _places(places),
      _player(player),
      _tutorial(tutorial),
      _content(content),
      _ui(ui),
      _analyzer(analyzer),
      _inventory(inventory)
{
}

void DynamicInstantOfferService::StartLevel()
{
    // The order of these two doesn't matter, as the spawn loop waits for the first choice of
    // places.
    ChoosePointsAsync().Forget();
    SpawnLoopAsync().Forget();
}

Task<> DynamicInstantOfferService::ChoosePointsAsync()
{
    // Both conditions must be met, the delay first. Until then the version stays 0 and no offer
    // appears.
    co_await Seconds(_content.TimeBeforeSpawnDynamicInstantOffer);
    co_await Until(
        [this] { return _tutorial.IsTutorialSegmentCompleted(TutorialLines::Main, _content.ShowAfterTutorialStep); });
    while (true) {
        ChooseNearestPlaces();
        co_await Seconds(_content.TimeBeforeRespawnInstantOffer);
    }
}

void DynamicInstantOfferService::ChooseNearestPlaces()
{
    _selectedPlaces =
        DistanceExtensions::GetClosestN(_places.OpenPlaces(PlaceForSpawnInGameOfferType::Dynamic), &Place::Position,
                                        _player.FollowedPosition(), _content.DynamicOffersCount);
    // Raised even if the same places were chosen again, so the spawn loop wakes after every
    // choice.
    ++_selectedPlacesVersion;
}

Task<> DynamicInstantOfferService::SpawnLoopAsync()
{
    co_await Until([this] { return _selectedPlacesVersion > 0; });
    std::string_view reason = "Initial";
    while (true) {
        // Offers neither appear nor vanish at this step while a screen is open.
        co_await Until([this] { return !_ui.IsShowingScreens(); });
        UpdateOffers(reason);

        const double passedAt = Clock::GameTime();
        // The version is copied after the update, so the wait ends at the next choice and not at
        // one already dealt with.
        const auto placesChanged = [this, version = _selectedPlacesVersion] {
            return _selectedPlacesVersion != version;
        };
        auto change = WhenAny(Until(placesChanged), NextValue(_inventory.OnBalanceChanged()));
        // The index of the wait that ended first: 0 is the places, 1 the balance.
        const int first = co_await change;
        reason = first == 0 ? "PlacesUpdated" : "BalanceChanged";
        // The cooldown runs from the last update, not from the change. With a cooldown of 5, a
        // change after 2 seconds waits 3 more, and one after 7 has none left to wait. Changes
        // during this wait aren't lost, because the next update reads places and items afresh.
        co_await Seconds(passedAt + _content.DynamicSpawnLoopCooldown - Clock::GameTime());
    }
}

void DynamicInstantOfferService::UpdateOffers(std::string_view reason)
{
    // One item at most is asked for per place, because an item's index is used below as an index
    // into _selectedPlaces.
    const auto items = _analyzer.GetPrioritizedItems(static_cast<int>(_selectedPlaces.size()));
    const Offers previousOffers = _dynamicOffers;
    // Must come before the creation: an item whose rank now points to another place is removed
    // here and then created there, as the map holds one offer per item.
    DestroyStaleItems(items);
    for (size_t rank = 0; rank < items.size(); ++rank)
        if (!_dynamicOffers.contains(items[rank].Id))
            CreateInstantOffer(*_selectedPlaces[rank], items[rank].Id);
    if (CheatFlags::DynamicInstantOfferLogs)
        LogSpawnLoop(reason, items, previousOffers);
}

void DynamicInstantOfferService::DestroyStaleItems(const std::vector<ResourcePriority>& items)
{
    for (auto offer = _dynamicOffers.begin(); offer != _dynamicOffers.end();) {
        const auto item = std::ranges::find(items, offer->first, &ResourcePriority::Id);
        // The item's position in the list is its rank. With places A and B, an item that rises
        // from second to first belongs on A, so its offer on B goes.
        const bool stays = item != items.end() && _selectedPlaces[item - items.begin()] == offer->second.Place;
        offer = stays ? std::next(offer) : Remove(offer);
    }
}

void DynamicInstantOfferService::CreateInstantOffer(const Place& place, const std::string& itemId)
{
    // The service owns the entity. The callback holds its own copy of the id, since the caller's
    // string may be gone by the time of the claim.
    auto& entity =
        AddDisposable(Make<InstantOfferActionPointEntity>(place, itemId, [this, itemId] { OnItemClaimed(itemId); }));
    _dynamicOffers.emplace(itemId, DynamicOfferData{entity, &place});
}

void DynamicInstantOfferService::OnItemClaimed(const std::string& itemId)
{
    const auto offer = _dynamicOffers.find(itemId);
    // An entity outlives its entry in the map while it shrinks away, so a claim may find nothing
    // here.
    if (offer == _dynamicOffers.end())
        return;
    // Has to precede Remove, which invalidates the iterator. The places behind move up a rank:
    // after a claim on the first of A, B, C, the list is B, C, and the next update asks for two
    // items.
    std::erase(_selectedPlaces, offer->second.Place);
    Remove(offer);
}

DynamicInstantOfferService::Offers::iterator DynamicInstantOfferService::Remove(Offers::iterator offer)
{
    // The entity is disposed of when its hiding animation is done. The callback keeps its own
    // reference, because the map entry is erased on the next line.
    offer->second.Entity->PrepareForDestroy([entity = offer->second.Entity] { entity->Dispose(); });
    return _dynamicOffers.erase(offer);
}

void DynamicInstantOfferService::LogSpawnLoop(std::string_view reason, const std::vector<ResourcePriority>& items,
                                              const Offers& previousOffers) const
{
    const auto describe = [](const Offers::value_type& offer) {
        const Vector3 at = offer.second.Place->Position;
        return fmt::format("({:.2f}, {:.2f}, {:.2f}): {}", at.x, at.y, at.z, offer.first);
    };
    std::string text = fmt::format("[DynamicInstantOfferService] Reason: {}\nItems: ", reason);
    for (const ResourcePriority& item : items)
        text += fmt::format("{} ({:.2f}) ", item.Id, item.Coefficient);

    // Compared by place: the same item on it stayed, another one was replaced, and a place without
    // an offer before got a new one.
    for (const auto& offer : _dynamicOffers) {
        const auto before = std::ranges::find(previousOffers, offer.second.Place,
                                              [](const Offers::value_type& other) { return other.second.Place; });
        if (before == previousOffers.end())
            text += "\nCREATED " + describe(offer);
        else if (before->first == offer.first)
            text += "\nSTAYED " + describe(offer);
        else
            text += fmt::format("\nCREATED {} (was: {})", describe(offer), before->first);
    }
    // Compared by item, so one that merely moved is reported as created at its new place and not
    // as removed.
    for (const auto& offer : previousOffers)
        if (!_dynamicOffers.contains(offer.first))
            text += "\nREMOVED " + describe(offer);
    Log::Warning("{}", text);
}

} // namespace Game
