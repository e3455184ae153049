#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Game/Base/ILevelStarter.h"

#include <map>
#include <string>

namespace Game {

class ITutorialProgress;
class InstantOfferActionPointEntity;
class InstantOfferPlaces;
class UIService;
class UpgradesService;
struct InstantOffersContent;
struct InventoryContent;
struct StaticInstantOffer;

/// Puts the parcels that have a place of their own on the map: now and then, and after every upgrade.
class StaticInstantOfferService final : public BaseDisposable, public ILevelStarter {
public:
    StaticInstantOfferService(const InstantOfferPlaces& places, const UpgradesService& upgrades,
                              const ITutorialProgress& tutorial, const InstantOffersContent& content,
                              const InventoryContent& inventoryContent, const UIService& ui);
    ~StaticInstantOfferService() override;

    void StartLevel() override { SpawnLoopAsync().Forget(); }

private:
    Task<> SpawnLoopAsync();
    void RenewOffers();
    bool IsDue(const StaticInstantOffer& offer) const;
    void OnRewardClaimed(const std::string& rewardId);

    const InstantOfferPlaces& _places;
    const UpgradesService& _upgrades;
    const ITutorialProgress& _tutorial;
    const InstantOffersContent& _content;
    const InventoryContent& _inventoryContent;
    const UIService& _ui;

    /// By item id. Of two places with one item, the first has it.
    std::map<std::string, Owned<InstantOfferActionPointEntity>> _staticOffers;
};

} // namespace Game
