/*
 * Wraps the saved record of the offers, so that callers deal in offer ids and defaults and never
 * touch the record itself.
 */
#pragma once

#include "Game/Data/Saved/OffersSaveData.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// Remembers when and why each offer was shown.
class OfferSaveService final {
public:
    explicit OfferSaveService(CustomPrefs& prefs);

    // `OfferService::FixState` calls this, ahead of reading counts when the level starts.
    void LoadSave() { _save.Reload(); }

    // 0 for an offer that was never counted.
    int GetOfferActivatedTimes(const std::string& offerId) const;
    void SetOfferActivatedTimes(const std::string& offerId, int times);

    /// `AppStart` if it has none.
    OfferSource GetLastOfferUnlockedSource(const std::string& offerId) const;
    // Tells a stored `AppStart` from no source at all, which the getter above cannot.
    bool HasOfferUnlockedSource(const std::string& offerId) const;
    void SetLastOfferUnlockedSource(const std::string& offerId, OfferSource source);

    /// `EarliestTime` for never.
    OffsetTime GetLastTimeForceOfferShown(const std::string& offerId) const;
    void SetLastTimeForceOfferShown(const std::string& offerId, OffsetTime time);

    bool IsOfferDisabled(const std::string& offerId) const { return _save.Read().DisabledOffers.contains(offerId); }
    // Lasting: this class offers no way to take the mark back.
    void DisableOffer(const std::string& offerId);

private:
    SaveRecord<OffersSaveData> _save;
};

} // namespace Game
