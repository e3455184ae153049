/*
 * Walks the warden as a player would, by dragging a finger on the joystick. WalkTo repeats
 * StepToward, which looks at his place and speed each frame and either steers along the navigation
 * path or lifts the finger. The finger stays down between steps, and its starting point is kept in
 * the fixture, because every drag is measured from there.
 */
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/Graphic.h"
#include "Engine/Input/Input.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Physics/CharacterController.h"
#include "Engine/Render/Camera.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/PlayerContent.h"
#include "Game/World/Player/InputView.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/GameFixture.h"

namespace Game {

namespace {

constexpr float DragPixels = 60;

/// He heads for the next corner of the path that is farther away than this.
constexpr float CornerReach = 0.2f;

/// A spot where a finger reaches the joystick, past buttons and tooltips. None under a popup.
std::optional<Vector2> FreeSpotOnScreen()
{
    // These are shares of the screen, tried in this order: on one of 1000 by 2000 pixels the first
    // is (500, 400). A spot counts only if the topmost hit there is the input view itself.
    for (const Vector2& share : {Vector2(0.5, 0.2), Vector2(0.5, 0.4), Vector2(0.3, 0.3), Vector2(0.7, 0.6)}) {
        const Vector2 pixel = share * Screen::Size();
        const Graphic* hit = CanvasSystem::Current().HitOrNull(pixel);
        if (hit && hit->Object().GetComponentOrNull<InputView>())
            return pixel;
    }
    return std::nullopt;
}

Vector3 WayToward(Vector3 from, Vector3 goal)
{
    NavPath path;
    NavMesh& mesh = NavMesh::Current();
    if (mesh.FindPath(from, goal, path, mesh.MaskOf(NavMesh::DefaultArea)) == PathStatus::None)
        mesh.FindPath(from, goal, path); // one end lies deep in the fog
    for (size_t next = 1; next + 1 < path.corners.size(); ++next)
        if (glm::length(Flat(path.corners[next] - from)) > CornerReach)
            return path.corners[next] - from;
    return goal - from;
}

} // namespace

PlayerView& GameFixture::Warden() const
{
    return *Resolve<PlayerService>().PlayerView();
}

void GameFixture::PutWardenAt(Vector3 place)
{
    Warden().Object().SetPose({place, {}});
    RunSeconds(1.5);
}

bool GameFixture::CanSteer() const
{
    return !Resolve<BlockerService>().IsBlocked(Blocker::Cinematic) && FreeSpotOnScreen();
}

void GameFixture::Steer(Vector3 direction)
{
    // A finger that is down already is taken for the one set down here, so `_joystickOrigin` still
    // fits it.
    if (!Input::Current().IsTouching()) {
        RunUntil("a finger can reach the joystick", [] { return FreeSpotOnScreen().has_value(); });
        _joystickOrigin = *FreeSpotOnScreen();
        Press(_joystickOrigin);
    }
    // Turns the direction from the world into the camera's view. If the camera looks along x and
    // he shall go along x, `seen` is (0, 0, 1) and the finger moves 60 pixels along the screen's y
    // axis.
    const Quaternion view = LookRotation(Flat(Camera::Main().Object().Forward()));
    const Vector3 seen = glm::inverse(view) * Normalized(Flat(direction));
    MoveTo(_joystickOrigin + Vector2(seen.x, seen.z) * DragPixels);
}

void GameFixture::LiftFinger()
{
    if (Input::Current().IsTouching())
        Release();
    else
        RunFrames();
}

void GameFixture::StandStill()
{
    LiftFinger();
    RunFrames();
    RunUntil("the warden stands", [this] { return Warden().CurrentSpeed() == 0; });
}

bool GameFixture::StepToward(Vector3 goal)
{
    const Vector3 place = Warden().Object().Position();
    const float distance = glm::length(Flat(goal - place));
    const float speed = glm::length(Warden().Object().GetComponent<CharacterController>().Velocity());
    // About how far he still slides once the finger is up: at speed 5 with a RotationSpeed of 10
    // that is 0.5. If he stops short, the glide shrinks with his speed, and a later step steers
    // again.
    const float glide = speed / Resolve<PlayerContent>().RotationSpeed;
    const bool isThere = distance <= WalkTolerance;

    if (isThere || distance < glide || !CanSteer())
        LiftFinger();
    else
        Steer(WayToward(place, goal));
    return isThere;
}

void GameFixture::WalkTo(Vector3 goal, double atMost)
{
    // Time spent waiting for cinematics or popups counts, too.
    const double deadline = Clock::UnscaledTime() + atMost;
    while (!StepToward(goal)) {
        if (Clock::UnscaledTime() > deadline) {
            const Vector3 place = Warden().Object().Position();
            throw std::runtime_error(fmt::format("After {} s the warden is at ({:.2f}, {:.2f}), not at ({}, {})",
                                                 atMost, place.x, place.z, goal.x, goal.z));
        }
    }
    StandStill();
}

} // namespace Game
