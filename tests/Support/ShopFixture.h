#pragma once

#include "Game/Data/Values/UIScreenType.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/GameFixture.h"

namespace Game {

/// For tests of the store, the ads and the offers.
class ShopFixture : public GameFixture {
public:
    /// From the next start on, ads are the desktop's overlay, and wait for a tap.
    void UseAdOverlay();

    /// Starts the game for a player whose first half hour is over, and for whom the SDK has an ad at once.
    /// `gameSettings` is the JSON of further remote settings.
    void StartWithAdsDue(int adsWatched, std::string_view gameSettings = "{}");

    /// Asks the store, as a button would. It must have listed its products.
    void BeginPurchase(const std::string& productId);
    /// The same, and plays until the goods are handed out.
    void Purchase(const std::string& productId);
    int UnconfirmedPurchases() const;

    /// Tells of a moment for an interstitial, after the SDK's pause between two questions.
    void OfferMomentForAd();
    int AdsWatched() const;

    bool IsOpen(UIScreenType screen) const;
    /// Until its animations are over, too.
    void RunUntilOpen(UIScreenType screen);
    void RunUntilAllAreClosed();
    std::string TextOf(std::string_view pathEnd) const;

    /// Up to the last frame, over all starts.
    std::vector<Lumeno::AnalyticsEvent> Events(std::string_view name = "") const;
};

} // namespace Game
