/*
 * Keeps the memory of the offers in one save record, as maps and a set keyed by offer id. Getters
 * go through `Read` and fall back to a default, while setters go through `Edit`.
 */
#include "Game/Economy/Shop/OfferSaveService.h"

#include "Game/Services/Saves/PrefsKeys.h"

namespace Game {
namespace {

// Looks up with `find`, because `operator[]` would add an entry for each id that is merely asked
// about. The value is returned as a copy, so the fallback can be a temporary.
template <class T>
T ValueOr(const tsl::ordered_map<std::string, T>& map, const std::string& key, T fallback)
{
    const auto found = map.find(key);
    return found == map.end() ? fallback : found->second;
}

} // namespace

OfferSaveService::OfferSaveService(CustomPrefs& prefs) : _save(prefs, PrefsKeys::OFFERS) {}

int OfferSaveService::GetOfferActivatedTimes(const std::string& offerId) const
{
    return ValueOr(_save.Read().OfferActivatedTimes, offerId, 0);
}

void OfferSaveService::SetOfferActivatedTimes(const std::string& offerId, int times)
{
    _save.Edit().OfferActivatedTimes[offerId] = times;
}

OfferSource OfferSaveService::GetLastOfferUnlockedSource(const std::string& offerId) const
{
    return ValueOr(_save.Read().LastOfferUnlockedSource, offerId, OfferSource::AppStart);
}

bool OfferSaveService::HasOfferUnlockedSource(const std::string& offerId) const
{
    return _save.Read().LastOfferUnlockedSource.contains(offerId);
}

void OfferSaveService::SetLastOfferUnlockedSource(const std::string& offerId, OfferSource source)
{
    _save.Edit().LastOfferUnlockedSource[offerId] = source;
}

OffsetTime OfferSaveService::GetLastTimeForceOfferShown(const std::string& offerId) const
{
    return ValueOr(_save.Read().LastTimeForceOfferShown, offerId, OffsetTime());
}

void OfferSaveService::SetLastTimeForceOfferShown(const std::string& offerId, OffsetTime time)
{
    _save.Edit().LastTimeForceOfferShown[offerId] = time;
}

void OfferSaveService::DisableOffer(const std::string& offerId)
{
    // Asks first, so that a repeated call does not open the record for editing again.
    if (!IsOfferDisabled(offerId))
        _save.Edit().DisabledOffers.insert(offerId);
}

} // namespace Game
