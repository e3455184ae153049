#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Map/AnimatedStageConfig.h"
#include "Game/Services/Effects/AnimatedStageView.h"
#include "Game/Services/Screens/DisposableComponent.h"

#include <optional>
#include <vector>

namespace Game {

class FXService;
class StartIdleFinishComplexSound;

/// The base of the views of buildings that have an object for each stage. A stage that took time to build comes with
/// a show: the old one goes, the new one springs up.
class AnimatedStagesView : public DisposableComponent {
public:
    struct StageInfo {
        Ref<AnimatedStageView> StageObject;
        AnimatedStageConfig StageConfig;
        BOOST_DESCRIBE_CLASS(StageInfo, (), (StageObject, StageConfig), (), ())
    };

    /// Hides all stages.
    void BuildView();

    SceneObject& TooltipPosition() const { return *_tooltipPosition; }
    std::vector<AnimatedStageConfig> StageConfigs() const;

    /// The building work is heard from now until the next stage is set.
    void StartBuilding();
    bool IsBuildingInProgress() const { return _buildingStartedFrame.has_value(); }

    /// With the show if the building began in an earlier frame, and else at once.
    Task<> SetStageAsync(int stageIndex);

    /// Does nothing if the show is going to do it.
    void HideStage(int index);

protected:
    AnimatedStagesView() = default;

private:
    bool WasSeenBuilding() const;
    Task<> SwitchTo(int stageIndex);
    AnimatedStageView& Stage(int index) const { return *_stages.at(index).StageObject; }

    Ref<SceneObject> _tooltipPosition;
    std::vector<StageInfo> _stages;
    BOOST_DESCRIBE_CLASS(AnimatedStagesView, (DisposableComponent), (), (), (_tooltipPosition, _stages))

    Inject<FXService> _fxService;
    Owned<StartIdleFinishComplexSound> _constructionSound{*this};
    std::optional<int64_t> _buildingStartedFrame;
};

} // namespace Game
