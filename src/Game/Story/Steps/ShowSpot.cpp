#include "Game/Story/Steps/ShowSpot.h"

#include "Engine/Container/Inject.h"
#include "Engine/Core/Waits.h"
#include "Game/World/Camera/LevelCameraService.h"

namespace Game {

Task<> ShowSpotAsync(Vector3 spot, float staySeconds, CancellationToken)
{
    const Inject<LevelCameraService> camera;
    // The command may outlast this wait.
    const auto arrived = std::make_shared<bool>(false);
    camera->Focus(FocusCameraCommand(spot, staySeconds, [arrived] { *arrived = true; }));
    co_await Until([&] { return *arrived; });
}

} // namespace Game
