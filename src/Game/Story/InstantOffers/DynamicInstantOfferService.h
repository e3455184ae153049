#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Game/Base/ILevelStarter.h"

#include <map>
#include <string>
#include <vector>

namespace Game {

class ITutorialProgress;
class InstantOfferActionPointEntity;
class InstantOfferPlaces;
class InventoryService;
class PlayerService;
class QuestResourceAnalyzer;
class UIService;
struct InstantOffersContent;
struct PlaceForSpawnInstantOfferConfig;
struct ResourcePriority;

/// Puts parcels of what the quest lacks near the warden: what it lacks most on the nearest place. The places are chosen
/// anew now and then, the items whenever a balance changes.
class DynamicInstantOfferService final : public BaseDisposable, public ILevelStarter {
public:
    DynamicInstantOfferService(const InstantOfferPlaces& places, const PlayerService& player,
                               const ITutorialProgress& tutorial, const InstantOffersContent& content,
                               const UIService& ui, const QuestResourceAnalyzer& analyzer,
                               const InventoryService& inventory);

    void StartLevel() override;

private:
    using Place = PlaceForSpawnInstantOfferConfig;

    struct DynamicOfferData {
        Ref<InstantOfferActionPointEntity> Entity;
        const PlaceForSpawnInstantOfferConfig* Place;
    };
    /// By item id.
    using Offers = std::map<std::string, DynamicOfferData>;

    Task<> ChoosePointsAsync();
    void ChooseNearestPlaces();
    Task<> SpawnLoopAsync();
    void UpdateOffers(std::string_view reason);
    void DestroyStaleItems(const std::vector<ResourcePriority>& items);
    void CreateInstantOffer(const Place& place, const std::string& itemId);
    void OnItemClaimed(const std::string& itemId);
    Offers::iterator Remove(Offers::iterator offer);
    void LogSpawnLoop(std::string_view reason, const std::vector<ResourcePriority>& items,
                      const Offers& previousOffers) const;

    const InstantOfferPlaces& _places;
    const PlayerService& _player;
    const ITutorialProgress& _tutorial;
    const InstantOffersContent& _content;
    const UIService& _ui;
    const QuestResourceAnalyzer& _analyzer;
    const InventoryService& _inventory;

    /// The nearest first. One whose parcel was taken stays empty until the next choice.
    std::vector<const Place*> _selectedPlaces;
    /// Counts the choices.
    int _selectedPlacesVersion = 0;
    Offers _dynamicOffers;
};

} // namespace Game
