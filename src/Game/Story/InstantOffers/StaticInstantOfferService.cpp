/*
 * Keeps at most one parcel per item on the static places, in an endless loop. After a first delay,
 * each round waits until no screen is showing, rebuilds the whole set, then sleeps until a timer
 * runs out or an upgrade comes. The set of parcels is all that rounds and claims share: a claim
 * takes its entry out in between.
 */
#include "Game/Story/InstantOffers/StaticInstantOfferService.h"

#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/InstantOffersContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/ITutorialProgress.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/InstantOffers/InstantOfferActionPointEntity.h"
#include "Game/Story/InstantOffers/InstantOfferPlaces.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

StaticInstantOfferService::StaticInstantOfferService(const InstantOfferPlaces& places, const UpgradesService& upgrades,
                                                     const ITutorialProgress& tutorial,
                                                     const InstantOffersContent& content,
                                                     const InventoryContent& inventoryContent, const UIService& ui)
    : _places(places),
      _upgrades(upgrades),
      _tutorial(tutorial),
      _content(content),
      _inventoryContent(inventoryContent),
      _ui(ui)
{
}

// Defined here, where InstantOfferActionPointEntity is a complete type; the header only
// forward-declares it.
StaticInstantOfferService::~StaticInstantOfferService() = default;

Task<> StaticInstantOfferService::SpawnLoopAsync()
{
    co_await Seconds(_content.TimeBeforeSpawnStaticInstantOffer);
    while (true) {
        co_await Until([this] { return !_ui.IsShowingScreens(); });
        RenewOffers();
        auto due = WhenAny(Seconds(_content.TimeBeforeRespawnInstantOffer), NextValue(_upgrades.OnUpgraded()));
        co_await due;
    }
}

void StaticInstantOfferService::RenewOffers()
{
    // Unclaimed parcels go too, so each round starts afresh from the places open now.
    _staticOffers.clear();
    for (const auto* place : _places.OpenPlaces(PlaceForSpawnInGameOfferType::Static)) {
        const auto condition = _content.StaticConditions.find(place->ID);
        if (condition == _content.StaticConditions.end() || !IsDue(condition->second))
            continue;
        const std::string& itemId = condition->second.RewardType;
        const auto onClaimed = [this, itemId] { OnRewardClaimed(itemId); };
        // Checked before the call, because the arguments of try_emplace are evaluated first: an
        // entity would be made even for an item that has one.
        if (!_staticOffers.contains(itemId))
            _staticOffers.try_emplace(itemId, *this, Make<InstantOfferActionPointEntity>(*place, itemId, onClaimed));
    }
}

bool StaticInstantOfferService::IsDue(const StaticInstantOffer& offer) const
{
    // Without a gem cost above 0, InstantOfferPopupService::CalculateRewardAmount would have
    // nothing to divide by.
    return _tutorial.IsTutorialSegmentCompleted(TutorialLines::Main, offer.ShowAfterTutorialStep) &&
           _inventoryContent.GetItem(offer.RewardType).CostInGems > 0;
}

void StaticInstantOfferService::OnRewardClaimed(const std::string& rewardId)
{
    // The item gets no new parcel until the next round.
    _staticOffers.erase(rewardId);
}

} // namespace Game
