#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Scene/Scene.h"
#include "Game/Assembly/StartGame.h"
#include "Support/PlayFixture.h"

namespace Engine {
class Preferences;
}

namespace Game {

/// For a list of names: it holds each of these once and in this order, whatever stands between them.
MATCHER_P(HasInOrder, expected, "")
{
    auto found = arg;
    std::erase_if(found, [this](const auto& name) { return std::ranges::count(expected, name) == 0; });
    return found == expected;
}

class PlayerView;

/// The base of play tests of the game itself. Every restart makes all services anew: keep no reference across one.
///
///     StartAndLoad();
///     Tap("SettingsButton");
///     EXPECT_TRUE(Resolve<UIService>().IsShowingScreens());
class GameFixture : public App::PlayFixture {
public:
    GameFixture();

    /// Starts the game, after quitting if it runs, and plays until the level is shown.
    void StartAndLoad();
    void Restart() { StartAndLoad(); }
    void KillAndRestart();

    /// The tutorial is off unless a test asks for it, from the next start on.
    void PlayTutorial(bool on = true) { _playsTutorial = on; }
    /// In the running game: all is as if the main line had been played through the segment with this id, money aside.
    void SkipTutorialThrough(const std::string& segmentId);

    bool IsInGameplay() const;
    /// Also after a switch of modes.
    void RunUntilGameplay();

    /// From the innermost scope.
    template <class T>
    T& Resolve() const
    {
        return Container::Innermost().Resolve<T>();
    }

    /// The first active component of that class, anywhere in the scene.
    template <class T>
    T* FindOrNull() const
    {
        return Scene::Current().FindComponentOrNull<T>();
    }

    /// Plays until there is one.
    template <class T>
    T& WaitFor(double atMost = 60)
    {
        RunUntil(
            "there is a " + TypeName(typeid(T)), [this] { return FindOrNull<T>() != nullptr; }, atMost);
        return *FindOrNull<T>();
    }

    /// The first active object whose path ends with these names: "CloseButton", or "Panel/CloseButton".
    SceneObject* FindObjectOrNull(std::string_view pathEnd) const;

    /// Plays until a finger can reach that object of the canvas, then taps its middle. Throws if it stays covered.
    void Tap(SceneObject& object);
    void Tap(std::string_view pathEnd);
    using PlayFixture::Tap;

    /// Those of its labels and of all below it, joined by spaces.
    static std::string TextsOf(const SceneObject& object);

    int Balance(std::string_view item = "Dollar") const;
    void SetBalance(std::string_view item, int amount) const;

    PlayerView& Warden() const;
    /// Puts him there, facing north, and waits for the camera.
    void PutWardenAt(Vector3 place);

    /// Walks him by touches along a navigation path, until he stands still within `WalkTolerance` of the goal. It waits
    /// out cinematics, and throws if he gets stuck. The path goes round fog, as the guide path does.
    void WalkTo(Vector3 goal, double atMost = 60);
    static constexpr float WalkTolerance = 0.15f;

    /// One frame of such a walk. Returns whether he was there.
    bool StepToward(Vector3 goal);

    /// False while a popup covers the joystick, or the game holds the warden.
    bool CanSteer() const;
    /// Drags the joystick toward a direction in the world, and leaves the finger there.
    void Steer(Vector3 direction);
    /// Takes a frame, also if none is down.
    void LiftFinger();
    /// Lifts the finger, and plays until he has come to rest.
    void StandStill();

    /// Changes the remote configuration from the next start on: `{"game_settings": {"OffersDebugOn": true}}`.
    void SetRemoteConfig(std::string_view json);

    /// Changes the saves while the game is not running.
    void EditPreferences(const std::function<void(Preferences&)>& edit);

    /// Fakes and probes, for every start from now on.
    ExtraRegistrations extras;

private:
    ExtraRegistrations AllExtras() const;

    bool _playsTutorial = false;
    Vector2 _joystickOrigin;
};

} // namespace Game
