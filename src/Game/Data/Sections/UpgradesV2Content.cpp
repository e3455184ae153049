#include "Game/Data/Sections/UpgradesV2Content.h"

#include "Game/Base/Lookup.h"

namespace Game {

const UpgradeV2Building& UpgradesV2Content::GetBuilding(const std::string& id) const
{
    return GetEntry(Buildings, id, "UpgradesV2.Buildings");
}

const UpgradeV2Stage& UpgradesV2Content::GetStage(const std::string& id, int stageIndex) const
{
    const auto& stages = GetBuilding(id).Stages;
    // Entities ask in every frame, so the place is only worded for the error.
    const auto found = stages.find(stageIndex);
    return found != stages.end() ? found->second
                                 : GetEntry(stages, stageIndex, "UpgradesV2.Buildings." + id + ".Stages");
}

} // namespace Game
