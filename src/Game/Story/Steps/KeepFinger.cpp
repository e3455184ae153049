#include "Game/Story/Steps/KeepFinger.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

Task<> KeepFingerAsync(FingerLesson lesson, CancellationToken)
{
    while (!lesson.isDone()) {
        if (const Ref<SceneObject> button = lesson.buttonOrNull()) {
            const Guard finger = lesson.pointAt(*button);
            co_await Until([&] { return lesson.isDone() || !button || lesson.buttonOrNull() != button.Get(); });
        } else {
            co_await NextFrame();
        }
    }
}

} // namespace Game
