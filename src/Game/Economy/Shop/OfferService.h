#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Subject.h"
#include "Engine/Records/Dates.h"
#include "Game/Base/DispatchSources.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Base/ILevelStateFixer.h"
#include "Game/Data/Values/OfferSource.h"

#include <set>

namespace Game {

class BaseOfferTracker;
class ICurrentGameMode;
class OfferAnalyticsService;
class OfferConditionsChecker;
class OfferSaveService;
class PurchaseFlowService;
class RemoteDataService;
class UIService;
struct OfferConfig;
struct OffersContent;

/// Runs the offers through one mode. An offer waits until its `ActiveConditions` hold, and is then for sale until it is
/// bought. Whenever its `ForceShowConditions` hold, its popup is queued for the dispatcher.
class OfferService final : public BaseDisposable,
                           public IInitializable,
                           public ILevelStateFixer,
                           public ILevelStarter,
                           public IOfferQueue {
public:
    OfferService(const OffersContent& content, UIService& ui, PurchaseFlowService& purchases,
                 const RemoteDataService& remoteData, OfferSaveService& save, OfferAnalyticsService& analytics,
                 const ICurrentGameMode& mode);
    ~OfferService() override;

    void Initialize() override;
    void FixState() override;
    void StartLevel() override;

    /// Whether it is for sale. Throws for an id that no offer has.
    bool IsOfferAvailable(std::string_view offerId) const;

    /// Whether the remote configuration switches it on. False for an id that it does not name.
    bool IsOfferAvailableFromRemote(const std::string& offerId) const;

    /// False for an id that no offer has, and before the level has started.
    bool WasOfferPurchased(std::string_view offerId) const;

    /// A mark in the save, for those who sell on their own. This service pays it no heed.
    bool IsOfferDisabled(const std::string& offerId) const;
    void DisableOffer(const std::string& offerId);

    /// Open the popup, whether the offer is for sale or not. By id, the first reroute that holds takes its place.
    void ForceShowOffer(std::string_view offerId, bool isOpenByUser, OfferSource source);
    void ForceShowOffer(const OfferConfig& offerConfig, bool isOpenByUser, OfferSource source);

    bool HasOffersForLevel(GameMode gameMode) const override;
    void ShowNextOffer(GameMode gameMode) override;

    /// Meanwhile `ForceShowOfferOnActivate` does not count for that offer.
    void BlockOfferShowByCondition(const std::string& offerId) { _forceShowBlock.insert(offerId); }
    void UnblockOfferShowByCondition(const std::string& offerId) { _forceShowBlock.erase(offerId); }

    OffsetTime GetLastTimeForceOfferShown(const std::string& offerId) const;

    const Subject<const OfferConfig*>& OnOfferActivate() const { return _onOfferActivate; }
    const Subject<const OfferConfig*>& OnOfferDeactivate() const { return _onOfferDeactivate; }

    /// Runs once a frame by itself, and ends with the tick.
    void CheckConditions();
    const Subject<>& OffersUpdateTick() const { return _offersUpdateTick; }

private:
    struct Offer;

    struct QueueData {
        Offer* offer;
        OfferSource source;
    };

    void CreateTrackers();
    void CreateConditions(Offer& offer);
    Task<> CheckConditionsLoop();
    void Activate(Offer& offer, bool fromInitialization);
    void DeactivateBought();
    void Enqueue(Offer& offer, OfferSource source);
    void Show(const OfferConfig& offer, const OfferConfig* reroutedFrom, bool isOpenByUser, OfferSource source);

    const OfferConfig& GetConfig(std::string_view offerId) const;
    const Offer* GetOfferOrNull(std::string_view offerId) const;
    const Offer* OfferOfProductOrNull(const std::string& productId) const;

    const OffersContent& _content;
    UIService& _ui;
    PurchaseFlowService& _purchases;
    const RemoteDataService& _remoteData;
    OfferSaveService& _save;
    OfferAnalyticsService& _analytics;
    const ICurrentGameMode& _mode;

    /// In the order of the content. The lists below point into it.
    std::vector<std::unique_ptr<Offer>> _offers;
    std::vector<Offer*> _waiting;
    /// With gaps where offers were bought. A newcomer fills the newest gap.
    std::vector<Offer*> _active;
    std::vector<size_t> _gaps;
    std::vector<QueueData> _showQueue;
    std::set<std::string> _forceShowBlock;

    Subject<const OfferConfig*> _onOfferActivate{*this};
    Subject<const OfferConfig*> _onOfferDeactivate{*this};
    Subject<> _offersUpdateTick{*this};
};

} // namespace Game
