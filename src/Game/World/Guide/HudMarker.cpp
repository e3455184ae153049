/*
 * Scales an icon in and out, and switches its object off once it is hidden. The flag holds the
 * state that was last asked for, not the one the tween has reached, which lets a repeated call
 * return early.
 */
#include "Game/World/Guide/HudMarker.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void HudMarker::SetIcon(const AssetLink<Sprite>& icon)
{
    _image->SetSprite(icon.Path());
}

Vector2 HudMarker::Size() const
{
    return _sizeRoot->Size();
}

void HudMarker::Show(bool immediate)
{
    if (std::exchange(_isShown, true))
        return;
    // A hide that is still running has to end first; left alone, it would later switch off the
    // object that is shown here.
    Tweens::CompleteAll(Object());
    Object().SetActive(true);
    Object().SetLocalScale(Vector3(immediate ? 1 : 0));
    if (!immediate)
        Tweens::Scale(Object(), 1.f, 0.25f).SetEase(Ease::OutBack);
}

void HudMarker::Hide(bool immediate)
{
    if (!std::exchange(_isShown, false))
        return;
    Tweens::CompleteAll(Object());
    if (immediate)
        Object().SetActive(false);
    else
        Tweens::Scale(Object(), 0.f, 0.1f).SetEase(Ease::OutSine).OnComplete(*this, [this] {
            Object().SetActive(false);
        });
}

} // namespace Game
