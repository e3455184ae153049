#include "Game/Story/Steps/ShowSpot.h"

#include "Engine/Container/Inject.h"
#include "Engine/Core/Waits.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Player/PlayerService.h"

namespace Game {

Task<> ShowSpotAsync(Vector3 spot, float staySeconds, CancellationToken)
{
    const Inject<LevelCameraService> camera;
    const Inject<PlayerService> player;
    // The command may outlast this wait.
    const auto arrived = std::make_shared<bool>(false);
    camera->Focus(FocusCameraCommand(spot, staySeconds, [arrived] { *arrived = true; }));
    co_await Until([&] { return *arrived || player->IsWalking(); });
}

} // namespace Game
