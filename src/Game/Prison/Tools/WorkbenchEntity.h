#pragma once

#include "Game/World/Stages/StagedEntity.h"

namespace Game {

struct WorkbenchConfig;

class WorkbenchView final : public StagedView {
    BOOST_DESCRIBE_CLASS(WorkbenchView, (StagedView), (), (), ())
};

/// Where the hammer gets better. Its stages are bought at its pay spot, and bring the tool points.
class WorkbenchEntity final : public StagedEntity {
public:
    explicit WorkbenchEntity(const WorkbenchConfig& config);
    void Build() override;

private:
    /// Throws unless the stage's object has a `ToolsUpgradePointView` for each of its points.
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;

    const WorkbenchConfig& _config;
};

} // namespace Game
