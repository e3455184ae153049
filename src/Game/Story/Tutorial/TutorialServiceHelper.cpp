#include "Game/Story/Tutorial/TutorialServiceHelper.h"

#include "Engine/Container/Inject.h"
#include "Engine/Core/Waits.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/Target.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Keys/LevelIds.h"
#include "Game/Services/Effects/RevealService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Camera/SharedFollowCamera.h"
#include "Game/World/Player/PlayerService.h"

namespace Game::TutorialServiceHelper {

Task<> UntilAllIsSeen(CancellationToken)
{
    const Inject<LevelCameraService> camera;
    const Inject<SharedFollowCamera> sharedCamera;
    const Inject<RevealService> reveals;
    const Inject<PlayerService> player;
    const Inject<BlockerService> blockers;
    const auto isCameraAway = [&] {
        // The shared camera stays away on purpose, from one segment to the next. One that waits for the end of his walk
        // has not left yet.
        const bool waitsForHim = player->IsWalking() && !blockers->IsBlocked(Blocker::Cinematic);
        return camera->Animating() && !sharedCamera->IsHeld() && !waitsForHim;
    };
    while (reveals->IsShowing() || isCameraAway())
        co_await NextFrame();
}

std::string GetLevelForQuest(const LevelConfig& level, const GameModeService& modes, const IActivateQuestStep& step)
{
    return step.GetLevel({level.Id, modes.GameMode()});
}

bool IsWrongLevel(const LevelConfig& level, const GameModeService& modes, const IActivateQuestStep& step)
{
    const CurrentLevel here{level.Id, modes.GameMode()};
    return !here.Is(step.GetLevel(here));
}

bool IsWrongLevelForTarget(const LevelConfig& level, const Target& target)
{
    const CurrentLevel here{level.Id, level.Id == LevelIds::PRISON_1 ? GameMode::Level : GameMode::Expeditions};
    return !here.Is(target.Level);
}

} // namespace Game::TutorialServiceHelper
