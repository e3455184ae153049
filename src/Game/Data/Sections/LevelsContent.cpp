/*
 * Finds level groups by id and merges the asset labels of a group with those of a level.
 */
#include "Game/Data/Sections/LevelsContent.h"

#include "Game/Base/Lookup.h"
#include "Game/Data/Map/LevelConfig.h"

namespace Game {

std::vector<std::string> LevelGroupContent::CollectLabels(const LevelConfig& level) const
{
    std::vector<std::string> labels;
    // Group labels {A, B} and level labels {B, C} give A, B, C.
    for (const auto* list : {&LoadLabels, &level.LoadLabels})
        for (const std::string& label : *list)
            if (std::ranges::count(labels, label) == 0)
                labels.push_back(label);
    return labels;
}

const LevelGroupContent& LevelsContent::GetGroup(std::string_view id) const
{
    return GetEntry(Groups, id, &LevelGroupContent::Id, "LevelsContent.Groups");
}

} // namespace Game
