#include "Game/Services/Features/FeaturesService.h"

#include "Game/Services/Saves/GlobalSaveService.h"

namespace Game {

FeaturesService::FeaturesService(GlobalSaveService& saves)
    : _saves(saves), _save(saves.GetObject<FeaturesSaveData>(PrefsKeys::FEATURES))
{
}

bool FeaturesService::IsFeatureEnabled(FeatureType type) const
{
    return std::ranges::find(_save.UnlockedFeatureTypes, type) != _save.UnlockedFeatureTypes.end();
}

void FeaturesService::EnableFeature(FeatureType type)
{
    if (IsFeatureEnabled(type))
        return;
    _save.UnlockedFeatureTypes.push_back(type);
    _saves.SetObject(PrefsKeys::FEATURES, _save);
    _onFeatureEnabled.Emit(type);
}

void FeaturesService::DisableFeature(FeatureType type)
{
    if (std::erase(_save.UnlockedFeatureTypes, type) > 0)
        _saves.SetObject(PrefsKeys::FEATURES, _save);
}

} // namespace Game
