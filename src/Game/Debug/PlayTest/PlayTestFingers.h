#pragma once

#include "Engine/Core/Task.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

namespace Game {

class TestInput;

/// Taps through the scene's `TestInput`, and shows a finger there. It lies on a screen canvas.
class PlayTestFingers final : public Component {
public:
    /// The position is in pixels, and the hold in game time. One tap at a time. After a cancellation the finger stays
    /// down until `CleanUp`. Fails if the scene had no `TestInput` when this was made.
    Task<> TapAsync(Vector2 position, float holdTime, CancellationToken token = {});
    void CleanUp();

private:
    void OnCreated() override;
    void ShowFinger(Vector2 position);

    Ref<TestInput> _input;
    Ref<SceneObject> _currentFakeFinger;
    int _fingerId = 1;
};

} // namespace Game
