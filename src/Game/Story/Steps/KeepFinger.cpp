#include "Game/Story/Steps/KeepFinger.h"

#include "Engine/Container/Inject.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Screens/UIService.h"

namespace Game {

Task<> KeepFingerAsync(FingerLesson lesson, CancellationToken)
{
    const Inject<UIService> ui;
    const auto buttonInFrontOrNull = [&]() -> SceneObject* {
        SceneObject* button = lesson.buttonOrNull();
        const bool isInFront =
            button && button->GetComponentInParentOrNull<UiPopup>() == ui->GetTopOpenedScreen().first;
        return isInFront ? button : nullptr;
    };
    while (!lesson.isDone()) {
        if (const Ref<SceneObject> button = buttonInFrontOrNull()) {
            const Guard finger = lesson.pointAt(*button);
            co_await Until([&] { return lesson.isDone() || !button || buttonInFrontOrNull() != button.Get(); });
        } else {
            co_await NextFrame();
        }
    }
}

} // namespace Game
