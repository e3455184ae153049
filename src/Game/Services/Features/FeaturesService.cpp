/*
 * Keeps the unlocked features as a list in a save record. Both changes look first, so the record
 * is edited only when something changes, and listeners hear of an enabled feature after it is in
 * the list.
 */
#include "Game/Services/Features/FeaturesService.h"

namespace Game {

FeaturesService::FeaturesService(CustomPrefs& prefs) : _save(prefs, PrefsKeys::FEATURES) {}

bool FeaturesService::IsFeatureEnabled(FeatureType type) const
{
    return std::ranges::count(_save.Read().UnlockedFeatureTypes, type) > 0;
}

void FeaturesService::EnableFeature(FeatureType type)
{
    if (IsFeatureEnabled(type))
        return;
    _save.Edit().UnlockedFeatureTypes.push_back(type);
    _onFeatureEnabled.Emit(type);
}

void FeaturesService::DisableFeature(FeatureType type)
{
    if (IsFeatureEnabled(type))
        std::erase(_save.Edit().UnlockedFeatureTypes, type);
}

} // namespace Game
