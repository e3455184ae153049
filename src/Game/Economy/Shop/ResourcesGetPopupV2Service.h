#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/ILevelStarter.h"

namespace Game {

class GameTimer;
class OfferAnalyticsService;
class OfferService;
class PurchaseFlowService;
class TimerService;
class TutorialSaveService;
struct GeneralContent;
struct ResourcesGetContent;

/// Keeps the pack of gems of the second get-resources popup: its pause after a purchase, and its reports. It does
/// nothing while that version is off.
class ResourcesGetPopupV2Service final : public BaseDisposable, public ILevelStarter {
public:
    static constexpr const char* CooldownTimerId = "resources_get_buy_hard_cooldown";

    ResourcesGetPopupV2Service(const ResourcesGetContent& content, const GeneralContent& general,
                               OfferAnalyticsService& analytics, OfferService& offers, TimerService& timers,
                               const PurchaseFlowService& purchases, const TutorialSaveService& tutorial);

    void StartLevel() override;

    bool IsOfferAvailable() const;

private:
    void TryTrackOfferAvailable(bool isInit);
    void SubscribeCooldown(const GameTimer& cooldown);
    void FollowPurchases();
    void HandlePurchased();

    const ResourcesGetContent& _content;
    const GeneralContent& _general;
    OfferAnalyticsService& _analytics;
    OfferService& _offers;
    TimerService& _timers;
    const PurchaseFlowService& _purchases;
    const TutorialSaveService& _tutorial;
};

} // namespace Game
