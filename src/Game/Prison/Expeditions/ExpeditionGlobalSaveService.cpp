#include "Game/Prison/Expeditions/ExpeditionGlobalSaveService.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/PrefsKeys.h"

namespace Game {

ExpeditionGlobalSaveService::ExpeditionGlobalSaveService(CustomPrefs& prefs, const FeaturesService& features)
    : _features(features), _save(prefs, PrefsKeys::EXPEDITION_GLOBAL)
{
}

int ExpeditionGlobalSaveService::GetLevelNumber(int totalLevels) const
{
    if (totalLevels < 2 || !_features.IsFeatureEnabled(FeatureType::Expeditions))
        return 0;
    return 1 + std::max(_save.Read().RegularLevelNumber, 0) % (totalLevels - 1);
}

void ExpeditionGlobalSaveService::NotifyExpeditionStarted()
{
    ExpeditionGlobalSaveModel& model = _save.Edit();
    model.EnterCount = SaturatingAdd(model.EnterCount, 1);
    if (_features.IsFeatureEnabled(FeatureType::Expeditions))
        model.RegularLevelNumber = SaturatingAdd(model.RegularLevelNumber, 1);
}

bool ExpeditionGlobalSaveService::UnlockExpedition(const std::string& groupName)
{
    return !_save.Read().UnlockedGroups.contains(groupName) && _save.Edit().UnlockedGroups.insert(groupName).second;
}

} // namespace Game
