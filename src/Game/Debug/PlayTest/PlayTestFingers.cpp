/*
 * Plays a single tap as a coroutine: it shows a finger image, then feeds touch 0 of `TestInput`
 * through began, stationary and ended, and cleans up at the end. Touch and image are shared state
 * of the component, which is why two taps can't overlap.
 */
#include "Game/Debug/PlayTest/PlayTestFingers.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/Scene.h"
#include "Game/Debug/PlayTest/TestInput.h"

namespace Game {

void PlayTestFingers::OnCreated()
{
    _input = Scene::Current().FindComponentOrNull<TestInput>();
}

Task<> PlayTestFingers::TapAsync(Vector2 position, float holdTime, CancellationToken)
{
    if (!_input)
        throw std::logic_error("PlayTestFingers can't tap: the scene has no TestInput");
    ShowFinger(position);
    // The phase is left at its default, `Began`. Each tap takes a new finger id, counting from 1.
    TestTouch touch{.fingerId = _fingerId++, .position = position, .rawPosition = {-1, -1}, .tapCount = 1};
    _input->SetTouch(0, touch);
    // Waiting a frame between the phases lets the game see the press before the hold, and the
    // release before the touch is cleared.
    co_await NextFrame();

    touch.phase = TestTouch::Phase::Stationary;
    touch.deltaTime = Clock::Delta();
    _input->SetTouch(0, touch);
    co_await Seconds(holdTime);

    touch.phase = TestTouch::Phase::Ended;
    touch.deltaTime = Clock::Delta();
    _input->SetTouch(0, touch);
    co_await NextFrame();
    CleanUp();
}

void PlayTestFingers::CleanUp()
{
    if (_input)
        _input->ClearTouch(0);
    if (_currentFakeFinger)
        _currentFakeFinger->Destroy();
}

void PlayTestFingers::ShowFinger(Vector2 position)
{
    _currentFakeFinger = SceneObject::Create("FakeFinger", &Object());
    _currentFakeFinger->AddComponent<RectTransform>().SetSizeDelta({64, 64});
    Image& image = _currentFakeFinger->AddComponent<Image>();
    image.SetSprite("sprites/ui/finger.png");
    // The image lies right where the tap lands and would otherwise take the touch meant for the
    // control below.
    image.SetCatchesTouches(false);
    _currentFakeFinger->SetPosition({position, 0});
}

} // namespace Game
