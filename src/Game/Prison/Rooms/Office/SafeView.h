#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Data/Map/OfficeRoomConfig.h"

namespace Engine {
class Animator;
}

namespace Game {

class FXService;

/// One model of the safe, with the money that lies beside it.
class SafeStageView final : public Component {
public:
    void UpdateView(int moneyInSafe, int maxSafeCapacity);
    void OpenDoor();

private:
    /// All may be left out.
    Ref<SceneObject> _emptyView;
    Ref<SceneObject> _halfFullView;
    Ref<SceneObject> _fullView;
    Ref<Animator> _animator;
    BOOST_DESCRIBE_CLASS(SafeStageView, (Component), (), (), (_emptyView, _halfFullView, _fullView, _animator))
};

/// Shows the safe at one of its stages. For those beyond its last model it shows that one.
class SafeView final : public Component {
public:
    struct StageInfo {
        Ref<SafeStageView> StageObject;
        SafeStageConfig StageConfig;
        BOOST_DESCRIBE_CLASS(StageInfo, (), (StageObject, StageConfig), (), ())
    };

    /// Hides all stages. Throws if it has none.
    void BuildView();

    /// So many of them.
    std::vector<SafeStageConfig> StageConfigs(int count) const;
    const SceneObject& TooltipRoot() const { return *_tooltipRoot; }
    SafeStageView& CurrentStage() const { return *ClampStage(_currentStageIndex).StageObject; }

    void ShowStage(int stageIndex);
    void HideStage(int stageIndex);

private:
    const StageInfo& ClampStage(int stageIndex) const;
    void SpawnVfx();

    std::vector<StageInfo> _stages;
    Ref<SceneObject> _tooltipRoot;
    /// The effect of an upgrade takes its pose and its scale.
    Ref<SceneObject> _effectRoot;
    BOOST_DESCRIBE_CLASS(SafeView, (Component), (), (), (_stages, _tooltipRoot, _effectRoot))

    Inject<FXService> _fx;
    int _currentStageIndex = 0;
};

} // namespace Game
