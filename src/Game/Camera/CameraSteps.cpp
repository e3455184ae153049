/*
 * Registers the camera's tutorial steps with the step processor, one call for each type.
 */
#include "Game/Camera/CameraSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterCameraSteps()
{
    RegisterStep<BlockInputStep>();
    RegisterStep<FocusCameraByTargetStep>();
    RegisterStep<FocusCameraOnBusStep>();
    RegisterStep<WaitCameraStateStep>();
}

} // namespace Game
