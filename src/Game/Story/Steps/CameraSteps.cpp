#include "Game/Story/Steps/CameraSteps.h"

#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Steps/InstantStepProcessor.h"
#include "Game/Story/Steps/ShowSpot.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/Story/Tutorial/TutorialServiceHelper.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Levels/ConfigSearchService.h"

namespace Game {

namespace {

class BlockInputStepProcessor final : public InstantStepProcessor<BlockInputStep> {
public:
    using InstantStepProcessor::InstantStepProcessor;

private:
    void Apply() override
    {
        if (_step.Block)
            _blockers->Block(Blocker::Cinematic, TutorialServiceHelper::InputBlockerId);
        else
            _blockers->Unblock(Blocker::Cinematic, TutorialServiceHelper::InputBlockerId);
    }

    Inject<BlockerService> _blockers;
};

class FocusCameraByTargetStepProcessor final : public StepProcessor<FocusCameraByTargetStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const Vector3 position = _configs->GetConfig(_step.Target).GetPosition(_step.PositionSelect);
        if (_step.SkipWhenInsideCameraView &&
            PositionInsideCameraFrustumHelper::IsInsideCamera(_camera->Camera(), position))
            co_return;

        if (_step.IsAwaitFocus)
            co_await ShowSpotAsync(position, _step.InFocusDurationSec, token);
        else
            _camera->Focus(FocusCameraCommand(position, _step.InFocusDurationSec));
    }

private:
    Inject<ConfigSearchService> _configs;
    Inject<LevelCameraService> _camera;
};

class FocusCameraOnBusStepProcessor final : public StepProcessor<FocusCameraOnBusStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        co_await Until([this] { return !_ui->IsShowingScreens(); });
        _camera->Focus(FocusCameraCommand(_level->LevelEnvironmentConfig.BusConfig.Position, _step.InFocusDurationSec));
    }

private:
    Inject<LevelConfig> _level;
    Inject<UIService> _ui;
    Inject<LevelCameraService> _camera;
};

class WaitCameraStateStepProcessor final : public StepProcessor<WaitCameraStateStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        co_await Until([this] { return _camera->CameraState() == _step.State; });
    }

private:
    Inject<LevelCameraService> _camera;
};

} // namespace

void RegisterCameraSteps()
{
    RegisterStep<BlockInputStep, BlockInputStepProcessor>();
    RegisterStep<FocusCameraByTargetStep, FocusCameraByTargetStepProcessor>();
    RegisterStep<FocusCameraOnBusStep, FocusCameraOnBusStepProcessor>();
    RegisterStep<WaitCameraStateStep, WaitCameraStateStepProcessor>();
}

} // namespace Game
