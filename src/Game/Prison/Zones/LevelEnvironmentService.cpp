#include "Game/Prison/Zones/LevelEnvironmentService.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Saved/LevelEnvironmentSaveData.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Levels/LevelEnvironmentView.h"

namespace Game {

LevelEnvironmentService::LevelEnvironmentService(const LevelConfig& level, GlobalSaveService& saves,
                                                 LevelCameraService& camera, IAudioService& audio)
    : _level(level), _saves(saves), _camera(camera), _audio(audio)
{
}

void LevelEnvironmentService::SpawnEnvironment()
{
    const LevelEnvironmentConfig& config = _level.LevelEnvironmentConfig;
    _view = Instantiate<LevelEnvironmentView>(*this, config.TemplateLink, Pose{config.Position, config.Rotation});
    if (_saves.GetObject<LevelEnvironmentSaveData>(PrefsKeys::LEVEL_ENVIRONMENT).BusArrived)
        SetBusArrived();
}

Task<> LevelEnvironmentService::PlayBusArrivingAsync(CancellationToken token)
{
    const auto follow = std::make_shared<FollowCameraCommand>(_view->BusTransform());
    _camera.Follow(follow);
    const ScopeExit releaseCamera([follow] { follow->Revoke(); });

    _audio.PlaySound("BusStart");
    co_await _view->BussArivingAnimation().PlayAsync(token);
    FinishArrival();
}

void LevelEnvironmentService::SetBusArrived()
{
    _view->BussArivingAnimation().Complete();
    FinishArrival();
}

void LevelEnvironmentService::SaveBusArrived()
{
    _saves.SetObject(PrefsKeys::LEVEL_ENVIRONMENT, LevelEnvironmentSaveData{.BusArrived = true});
}

void LevelEnvironmentService::FinishArrival()
{
    SaveBusArrived();
    _audio.PlaySound("BusIdle", _view->BusTransform().Position());
}

} // namespace Game
