#include "Game/Story/Steps/LevelSteps.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/Zones/LevelEnvironmentService.h"
#include "Game/Prison/Zones/ZoneEntity.h"
#include "Game/Services/Effects/BlinkAnimationBehaviour.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {
namespace {

class PlayBusArrivingStepProcessor final : public StepProcessor<PlayBusArrivingStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override { return _environment->PlayBusArrivingAsync(token); }
    void Skip(TutorialSkipReason) override { _environment->SetBusArrived(); }

private:
    Inject<LevelEnvironmentService> _environment;
};

class PlayEntityBlinkAnimationStepProcessor final : public StepProcessor<PlayEntityBlinkAnimationStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        Ref<BlinkAnimationBehaviour> first;
        for (const Ref<SceneObject>& view : _entities->GetEntity(_step.Target).AllViews()) {
            for (BlinkAnimationBehaviour* blink : view->GetComponentsInChildren<BlinkAnimationBehaviour>()) {
                blink->PlayBlinkAnimation();
                if (!first)
                    first = *blink;
            }
        }
        while (first && first->IsAnimationInProgress())
            co_await NextFrame();
    }

private:
    Inject<EntitySearchService> _entities;
};

class ShowZoneUnblockedStepProcessor final : public StepProcessor<ShowZoneUnblockedStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        const std::vector<FogOfDestructibleConfig>& fogs = Zone().Config().FogOfDestructibleConfigs;
        if (fogs.empty())
            co_return;
        _camera->Focus(FocusCameraCommand(fogs.front().Position, _step.AnimationDelay));
        co_await Seconds(1);
        LiftFreeFogs();
    }

    void Skip(TutorialSkipReason) override { LiftFreeFogs(); }

private:
    const ZoneEntity& Zone() const { return _entities->GetEntity<ZoneEntity>(TargetType::Zone, _step.ZoneID); }

    void LiftFreeFogs()
    {
        for (const Ref<FogOfDestructibleEntity>& fog : Zone().FogEntities())
            if (fog && !fog->IsHidden() && fog->Config().DestructibleObjectsToHide.empty())
                fog->Hide();
    }

    Inject<EntitySearchService> _entities;
    Inject<LevelCameraService> _camera;
};

} // namespace

void RegisterLevelSteps()
{
    RegisterStep<PlayBusArrivingStep, PlayBusArrivingStepProcessor>();
    RegisterStep<PlayEntityBlinkAnimationStep, PlayEntityBlinkAnimationStepProcessor>();
    RegisterStep<ShowZoneUnblockedStep, ShowZoneUnblockedStepProcessor>();
}

} // namespace Game
