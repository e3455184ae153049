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
#include "Game/Services/Effects/RevealService.h"
#include "Game/World/Camera/ClearView.h"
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
                                       BlockerService& blockers, IAudioService& audio, const RevealService& reveals)
    : _content(content),
      _player(player),
      _blockers(blockers),
      _audio(audio),
      _reveals(reveals),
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
        const Task<> command = RunOldestCommand();
        co_await command;
        if (_isAway && _commands.empty()) {
            const Task<> seen = _reveals.UntilSeen(Token());
            co_await seen;
        }
        if (_commands.empty())
            co_await ReturnToPlayer();
    }
}

Task<> LevelCameraService::RunOldestCommand()
{
    const Command oldest = std::move(_commands.front());
    _commands.pop_front();
    _isAskedFor = oldest.isAskedFor;
    return std::visit([this](const auto& command) { return Run(command); }, oldest.what);
}

Task<> LevelCameraService::Run(FocusCameraCommand command)
{
    const Task<> moment = UntilItMayLeaveAs(Game::CameraState::Focusing);
    co_await moment;
    const Vector3 wayToHim = PlayerTargetPosition() - _followTarget->Position();
    if (!_isAskedFor && IsInClearView(Camera(), command.TargetPosition - wayToHim)) {
        // He sees it from where he stands. Others wait for the state to change and to come back.
        co_await NextFrame();
        co_await ReturnToPlayer();
        _onFocusStarted.Emit(command.TargetPosition);
        CallSafely(command.OnFocus);
        _onFocusFinished.Emit();
        co_return;
    }
    LeaveAs(Game::CameraState::Focusing);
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

    const Task<> moment = UntilItMayLeaveAs(Game::CameraState::FollowNpc);
    co_await moment;
    if (command->Revoked)
        co_return;
    LeaveAs(Game::CameraState::FollowNpc);
    const Task<> move =
        EaseTo([command] { return command->Target ? std::optional(command->Target->Position()) : std::nullopt; });
    co_await move;
    CallSafely(command->OnEaseComplete);

    while (!command->Revoked && command->Target) {
        _followTarget->SetPosition(command->Target->Position());
        co_await NextFrame();
    }
}

/// The state counts at once, for others wait for its end. The player has his freedom until the camera goes.
Task<> LevelCameraService::UntilItMayLeaveAs(Game::CameraState state)
{
    _cameraState = state;
    while (MustWait(state)) {
        if (!_isAway)
            _followTarget->SetPosition(PlayerTargetPosition());
        co_await NextFrame();
    }
}

void LevelCameraService::LeaveAs(Game::CameraState state)
{
    _isAway = true;
    _blockers.Block(Blocker::Cinematic, BlockerId);
    SetState(state);
}

/// A spot can be shown later. Somebody who is to be followed does not wait for the end of a walk.
bool LevelCameraService::MustWait(Game::CameraState state) const
{
    const bool wouldEndAWalk = state == Game::CameraState::Focusing && !_isAway && _player.IsWalking();
    return !_isAskedFor && (wouldEndAWalk || _reveals.IsShowing());
}

/// If there is more to show by now, it goes there straight away.
Task<> LevelCameraService::ReturnToPlayer()
{
    SetState(Game::CameraState::FollowPlayer);
    if (!_isAway)
        co_return;
    const Task<> move =
        EaseTo([this] { return _commands.empty() ? std::optional(PlayerTargetPosition()) : std::nullopt; });
    co_await move;
    if (!_commands.empty())
        co_return;
    _isAway = false;
    _blockers.Unblock(Blocker::Cinematic, BlockerId);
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
