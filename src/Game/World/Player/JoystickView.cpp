#include "Game/World/Player/JoystickView.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void JoystickView::Show(Vector2 origin, Vector2 finger)
{
    const Vector3 middle(origin, 0);
    _stick->Object().SetPosition(middle);
    _knob->SetPosition(MoveTowards(middle, Vector3(finger, 0), _reach * Canvas::ScaleFactor()));
    SetShown(true);
}

void JoystickView::SetShown(bool isShown)
{
    if (std::exchange(_isShown, isShown) == isShown)
        return;

    _fade.Kill();
    _fade = Tweens::Fade(*_stick, isShown ? 1 : 0, isShown ? 0.08f : 0.15f).UseUnscaledTime();
}

} // namespace Game
