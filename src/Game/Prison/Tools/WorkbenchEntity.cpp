#include "Game/Prison/Tools/WorkbenchEntity.h"

#include "Game/Data/Map/WorkbenchConfig.h"
#include "Game/Prison/Tools/ToolsUpgradePointEntity.h"

namespace Game {

WorkbenchEntity::WorkbenchEntity(const WorkbenchConfig& config)
    : StagedEntity(TargetType::Workbench, config.ID), _config(config)
{
}

void WorkbenchEntity::Build()
{
    CreateView<WorkbenchView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.WorkbenchStages, .currencyReceiverPlace = _config.CurrencyReceiverPlace});
}

Owned<StageEntity> WorkbenchEntity::CreateStage(int stageIndex, SceneObject& view)
{
    auto stage = Make<StageEntity>(view);
    const auto views = view.GetComponentsInChildren<ToolsUpgradePointView>(Search::IncludeInactive);
    const std::vector<ToolsUpgradePointConfig>& points = _config.WorkbenchStages.at(stageIndex).ToolsUpgradePoints;
    if (views.size() != points.size()) {
        throw std::logic_error(
            fmt::format("Workbench stage view/config mismatch: views={}, configs={}", views.size(), points.size()));
    }
    for (size_t index = 0; index < points.size(); ++index)
        stage->AddDisposable(Spawn<ToolsUpgradePointEntity>(*views[index], points[index]));
    return stage;
}

} // namespace Game
