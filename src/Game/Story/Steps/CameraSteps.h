#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/TutorialStepConfig.h"
#include "Game/World/Camera/CameraState.h"

namespace Game {

/// Takes the player's touches away, or gives them back.
struct BlockInputStep final : TutorialStepConfig {
    bool Block = false;
};
BOOST_DESCRIBE_STRUCT(BlockInputStep, (TutorialStepConfig), (Block))

/// Shows a place of the level.
struct FocusCameraByTargetStep final : TutorialStepConfig, IStepTarget {
    Game::Target Target;
    NavigationPositionSelect PositionSelect = NavigationPositionSelect::Object;
    float InFocusDurationSec = 0;
    bool SkipWhenInsideCameraView = false;
    /// The step lasts until the camera has arrived.
    bool IsAwaitFocus = false;

    const Game::Target& GetTarget() const override { return Target; }
};
BOOST_DESCRIBE_STRUCT(FocusCameraByTargetStep, (TutorialStepConfig),
                      (Target, PositionSelect, InFocusDurationSec, SkipWhenInsideCameraView, IsAwaitFocus))

/// Shows the bus, once no screen is open.
struct FocusCameraOnBusStep final : TutorialStepConfig {
    float InFocusDurationSec = 0;
};
BOOST_DESCRIBE_STRUCT(FocusCameraOnBusStep, (TutorialStepConfig), (InFocusDurationSec))

/// Waits until the camera is in a state.
struct WaitCameraStateStep final : TutorialStepConfig {
    CameraState State = CameraState::FollowPlayer;
};
BOOST_DESCRIBE_STRUCT(WaitCameraStateStep, (TutorialStepConfig), (State))

void RegisterCameraSteps();

} // namespace Game
