#include "Game/Story/Steps/LevelSteps.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Saved/FogOfDestructibleSaveData.h"
#include "Game/Prison/Zones/LevelEnvironmentService.h"
#include "Game/Prison/Zones/ZoneEntity.h"
#include "Game/Services/Effects/BlinkAnimationBehaviour.h"
#include "Game/Services/Saves/GlobalSaveService.h"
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
    void Restore() override { _environment->SaveBusArrived(); }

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
        constexpr double SecondsToFly = 1;
        const std::vector<FogOfDestructibleConfig>& fogs = Zone().Config().FogOfDestructibleConfigs;
        if (fogs.empty())
            co_return;
        _camera->Focus(FocusCameraCommand(fogs.front().Position, _step.AnimationDelay));
        co_await Seconds(SecondsToFly);
        LiftFreeFogs();
    }

    void Skip(TutorialSkipReason) override { LiftFreeFogs(); }

    void Restore() override
    {
        const auto& zone = GetEntry(_level->Zones, _step.ZoneID, &ZoneConfig::ID, "The level's Zones");
        for (const FogOfDestructibleConfig& fog : zone.FogOfDestructibleConfigs)
            if (fog.DestructibleObjectsToHide.empty() && !_saves->GetFogState(fog.ID).IsHidden)
                _saves->SetFogState(fog.ID, {.IsHidden = true});
    }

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
    Inject<const LevelConfig> _level;
    Inject<GlobalSaveService> _saves;
};

} // namespace

void RegisterLevelSteps()
{
    RegisterStep<PlayBusArrivingStep, PlayBusArrivingStepProcessor>();
    RegisterStep<PlayEntityBlinkAnimationStep, PlayEntityBlinkAnimationStepProcessor>();
    RegisterStep<ShowZoneUnblockedStep, ShowZoneUnblockedStepProcessor>();
}

} // namespace Game
