#include "Game/World/Camera/LevelCameraService.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/CameraRig.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/ProjectLayers.h"
#include "Game/Data/Sections/CameraContent.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Prison_Templates_Level/LevelCamera.h"
#include "Game/Services/Audio/AudioListenerStackService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Camera/ICameraTarget.h"
#include "Game/World/Camera/LevelCameraView.h"

namespace Game {

namespace {

constexpr std::string_view BlockerId = "LevelCameraService";

/// The queue must go on whatever a callback does, or the player could never walk again.
void CallSafely(const std::function<void()>& callback)
{
    try {
        if (callback)
            callback();
    } catch (const std::exception& error) {
        Log::Error("A camera command's callback failed: {}", error.what());
    }
}

} // namespace

LevelCameraService::LevelCameraService(const CameraContent& content, const ICameraTarget& player,
                                       BlockerService& blockers, IAudioService& audio)
    : _content(content),
      _player(player),
      _blockers(blockers),
      _audio(audio),
      _followTarget(SceneObject::Create("CameraFollow"))
{
    _followTarget->EndWith(*this);
}

void LevelCameraService::BuildLevel()
{
    _view = Instantiate<LevelCameraView>(*this, ResourceMap::Prison_Templates_Level::LevelCamera);
    _view->BuildView(*_followTarget);
    _followTarget->SetPosition(PlayerTargetPosition());
    SetState(Game::CameraState::FollowPlayer);

    // Others ask what is in view before a frame has passed.
    Camera().Object().GetComponent<CameraRig>().Cut();

    // The player hears what he is shown.
    _followTarget->AddComponent<AudioListenerStackBehaviour>();

    RunCommands().Forget();
}

Guard LevelCameraService::FollowWhileHeld(std::shared_ptr<FollowCameraCommand> command)
{
    Follow(command);
    return MakeGuard(*this, [command] { command->Revoke(); });
}

Engine::Camera& LevelCameraService::Camera() const
{
    return _view->Camera();
}

Engine::Camera* LevelCameraService::CameraOrNull() const
{
    return _view ? &_view->Camera() : nullptr;
}

void LevelCameraService::SetCameraLayerMask(bool isUpgrade)
{
    LayerMask mask = Camera().CullingMask();
    for (const Layer layer : {ProjectLayers::Character, ProjectLayers::Indicator, ProjectLayers::Items})
        mask = isUpgrade ? mask.Without(layer) : mask.With(layer);
    Camera().SetCullingMask(mask);
}

void LevelCameraService::StartZoom(float scale)
{
    _view->StartZoom(scale);
}

void LevelCameraService::FinishZoom()
{
    if (_view)
        _view->FinishZoom();
}

Task<> LevelCameraService::RunCommands()
{
    while (true) {
        if (_commands.empty()) {
            _followTarget->SetPosition(PlayerTargetPosition());
            co_await NextFrame();
            _animating = false;
            continue;
        }

        _animating = true;
        _blockers.Block(Blocker::Cinematic, BlockerId);
        const Task<> command = RunOldestCommand();
        co_await command;
        if (_commands.empty()) {
            co_await ReturnToPlayer();
            _blockers.Unblock(Blocker::Cinematic, BlockerId);
        }
    }
}

Task<> LevelCameraService::RunOldestCommand()
{
    const Command oldest = std::move(_commands.front());
    _commands.pop_front();
    return std::visit([this](const auto& command) { return Run(command); }, oldest);
}

Task<> LevelCameraService::Run(FocusCameraCommand command)
{
    SetState(Game::CameraState::Focusing);
    if (command.DelayBeforeStart > 0)
        co_await Seconds(command.DelayBeforeStart);

    const Task<> move = EaseTo([position = command.TargetPosition] { return position; });
    co_await move;
    _onFocusStarted.Emit(command.TargetPosition);
    CallSafely(command.OnFocus);

    co_await Seconds(command.StayInFocusDurationSec);
    _onFocusFinished.Emit();
    co_await Seconds(_content.MoveToNextFocusDelay);
}

Task<> LevelCameraService::Run(std::shared_ptr<FollowCameraCommand> command)
{
    if (command->Revoked)
        co_return;

    SetState(Game::CameraState::FollowNpc);
    const Task<> move =
        EaseTo([command] { return command->Target ? std::optional(command->Target->Position()) : std::nullopt; });
    co_await move;
    CallSafely(command->OnEaseComplete);

    while (!command->Revoked && command->Target) {
        _followTarget->SetPosition(command->Target->Position());
        co_await NextFrame();
    }
}

Task<> LevelCameraService::ReturnToPlayer()
{
    SetState(Game::CameraState::FollowPlayer);
    const Task<> move = EaseTo([this] { return std::optional(PlayerTargetPosition()); });
    co_await move;
}

Task<> LevelCameraService::EaseTo(std::function<std::optional<Vector3>()> target)
{
    _audio.StopAllSounds(Sounds::CameraMove);
    _audio.PlaySound(Sounds::CameraMove);

    const Vector3 start = _followTarget->Position();
    const float duration = _content.MoveOnFocusDuration;
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += Clock::Delta();
        const std::optional<Vector3> end = target();
        if (!end)
            co_return;
        _followTarget->SetPosition(Lerp(start, *end, Eased(Ease::OutQuad, Clamp01(elapsed / duration))));
        co_await NextFrame();
    }
    if (const std::optional<Vector3> end = target())
        _followTarget->SetPosition(*end);
}

void LevelCameraService::SetState(Game::CameraState state)
{
    _cameraState = state;
    _view->UpdateCameraState(state == Game::CameraState::FollowPlayer);
}

Vector3 LevelCameraService::PlayerTargetPosition() const
{
    return _player.FollowedPosition() + Axis::Forward * _content.OffsetFromPlayerY;
}

} // namespace Game
