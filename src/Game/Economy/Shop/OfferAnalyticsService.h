#pragma once

#include "Game/Data/Values/OfferSource.h"

#include <string>

namespace Game {

class AnalyticsContextService;
class OfferSaveService;
class UIService;
struct ProductsContent;

/// Reports the life of the offers, and keeps the counts and sources that later reports carry.
class OfferAnalyticsService final {
public:
    /// For the minutes of an offer that does not run out.
    static constexpr int Unlimited = -1;

    /// The reasons for `TrackOfferPurchaseUnavailable`.
    static constexpr int Expired = 1;
    static constexpr int Bought = 2;

    OfferAnalyticsService(AnalyticsContextService& analyticsContext, const ProductsContent& products,
                          const UIService& ui, OfferSaveService& save);

    /// `isInit`: it was active before, and a mode has only begun anew.
    void TrackOfferAvailable(const std::string& offerId, bool isInit, int durationMinutes = Unlimited);
    void TrackOfferPurchaseUnavailable(const std::string& offerId, int reason);

    void TrackPopupOpen(const std::string& offerId, bool isOpenByUser, OfferSource source);
    void TrackOfferShown(const std::string& offerId, OfferSource source, int remainingMinutes = Unlimited);
    void TrackScreen(const std::string& offerId);

    void TrackOfferPurchaseAttempt(const std::string& offerId, int remainingMinutes = Unlimited);
    void TrackOfferPurchaseSuccess(const std::string& offerId, int remainingMinutes = Unlimited);
    void TrackOfferPurchaseFail(const std::string& offerId, int remainingMinutes = Unlimited);

private:
    void Send(std::string_view event, const std::string& offerId, int number, int minutes);
    void SendWithLastSource(std::string_view event, const std::string& offerId, int minutes);
    int HardIncomeOf(const std::string& offerId) const;

    AnalyticsContextService& _analyticsContext;
    const ProductsContent& _products;
    const UIService& _ui;
    OfferSaveService& _save;
};

} // namespace Game
