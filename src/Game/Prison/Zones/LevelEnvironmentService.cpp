/*
 * Places the level's surroundings and brings the bus to its stop, either by playing the drive or
 * by jumping to its end. SpawnEnvironment must come first, as it sets the view that both ways use.
 * Both end in FinishArrival, which records the arrival and starts the idle sound.
 */
#include "Game/Prison/Zones/LevelEnvironmentService.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Levels/LevelEnvironmentView.h"

namespace Game {

LevelEnvironmentService::LevelEnvironmentService(const LevelConfig& level, CustomPrefs& prefs,
                                                 LevelCameraService& camera, IAudioService& audio)
    : _level(level), _camera(camera), _audio(audio), _save(prefs, PrefsKeys::LEVEL_ENVIRONMENT)
{
}

void LevelEnvironmentService::SpawnEnvironment()
{
    const LevelEnvironmentConfig& config = _level.LevelEnvironmentConfig;
    _view = Instantiate<LevelEnvironmentView>(*this, config.TemplateLink, Pose{config.Position, config.Rotation});
    // On a later visit the drive is skipped, and the idle sound is still started.
    if (_save.Read().BusArrived)
        SetBusArrived();
}

Task<> LevelEnvironmentService::PlayBusArrivingAsync(CancellationToken token)
{
    if (_save.Read().BusArrived)
        co_return;

    const auto follow = std::make_shared<FollowCameraCommand>(_view->BusTransform());
    _camera.Follow(follow);
    // Runs however the coroutine ends, so an exception from the awaited animation also gives the
    // camera back.
    const ScopeExit releaseCamera([follow] { follow->Revoke(); });

    _audio.PlaySound("BusStart");
    co_await _view->BussArivingAnimation().PlayAsync(token);
    // Not reached if the animation throws, which leaves the record untouched.
    FinishArrival();
}

void LevelEnvironmentService::SetBusArrived()
{
    _view->BussArivingAnimation().Complete();
    FinishArrival();
}

// Touches just the record and not the view, so it doesn't depend on SpawnEnvironment. A record
// that is already set isn't opened for editing again.
void LevelEnvironmentService::SaveBusArrived()
{
    if (!_save.Read().BusArrived)
        _save.Edit().BusArrived = true;
}

void LevelEnvironmentService::FinishArrival()
{
    SaveBusArrived();
    _audio.PlaySound("BusIdle", _view->BusTransform().Position());
}

} // namespace Game
