#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Guard.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/World/Camera/CameraState.h"
#include "Game/World/Camera/FocusCameraCommand.h"
#include "Game/World/Camera/FollowCameraCommand.h"

#include <deque>
#include <memory>
#include <optional>
#include <variant>

namespace Engine {
class Camera;
}

namespace Game {

class BlockerService;
class IAudioService;
class LevelCameraView;
class ICameraTarget;
struct CameraContent;

/// The camera of a mode. It follows the player, and leaves him only for commands, which run one after the other. From
/// the beginning of a command until it is back, it holds the blocker `Cinematic`.
class LevelCameraService final : public BaseDisposable, public ILevelBuilder {
public:
    LevelCameraService(const CameraContent& content, const ICameraTarget& player, BlockerService& blockers,
                       IAudioService& audio);

    void BuildLevel() override;

    /// These two only queue the command, and may be called at any time.
    void Focus(FocusCameraCommand command) { _commands.emplace_back(std::move(command)); }
    void Follow(std::shared_ptr<FollowCameraCommand> command) { _commands.emplace_back(std::move(command)); }
    [[nodiscard]] Guard FollowWhileHeld(std::shared_ptr<FollowCameraCommand> command);

    /// Hides or shows the characters, indicators and items, which would be in the way of an upgrade's preview.
    void SetCameraLayerMask(bool isUpgrade);

    /// Magnifies the usual view by that much, and lifts its subject a little above the middle.
    void StartZoom(float scale);
    void FinishZoom();

    /// There is none until the level is built: then the first throws.
    Engine::Camera& Camera() const;
    Engine::Camera* CameraOrNull() const;

    /// The empty object that the camera follows and looks at.
    SceneObject& CameraFollowTarget() const { return *_followTarget; }

    /// `FollowPlayer` already on the way back to him.
    Game::CameraState CameraState() const { return _cameraState; }
    /// From the beginning of a command until a frame after the camera is back.
    bool Animating() const { return _animating; }

    /// The camera has arrived at the spot of a focus command.
    const Subject<Vector3>& OnFocusStarted() const { return _onFocusStarted; }
    /// The time of its stay there is over.
    const Subject<>& OnFocusFinished() const { return _onFocusFinished; }

private:
    using Command = std::variant<FocusCameraCommand, std::shared_ptr<FollowCameraCommand>>;

    Task<> RunCommands();
    Task<> RunOldestCommand();
    Task<> Run(FocusCameraCommand command);
    Task<> Run(std::shared_ptr<FollowCameraCommand> command);
    Task<> ReturnToPlayer();
    /// Ends early when the target gives no position.
    Task<> EaseTo(std::function<std::optional<Vector3>()> target);
    void SetState(Game::CameraState state);
    Vector3 PlayerTargetPosition() const;

    const CameraContent& _content;
    const ICameraTarget& _player;
    BlockerService& _blockers;
    IAudioService& _audio;
    std::deque<Command> _commands;
    Subject<Vector3> _onFocusStarted{*this};
    Subject<> _onFocusFinished{*this};
    Ref<SceneObject> _followTarget;
    Ref<LevelCameraView> _view;
    Game::CameraState _cameraState = Game::CameraState::FollowPlayer;
    bool _animating = false;
};

} // namespace Game
