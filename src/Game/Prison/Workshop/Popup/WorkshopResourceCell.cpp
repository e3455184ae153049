#include "Game/Prison/Workshop/Popup/WorkshopResourceCell.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Scene/SceneObject.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void WorkshopResourceCell::BuildView(const AssetLink<Sprite>& icon, float count, int balance, bool isSearchable,
                                     std::function<void()> onCellClick)
{
    _icon->SetSprite(icon.Path());
    _magnifier->SetActive(isSearchable);
    _button->SetInteractable(isSearchable);
    _button->OnClick().Subscribe(Disposables(), std::move(onCellClick));
    UpdateValue(count, balance);
}

void WorkshopResourceCell::UpdateValue(float count, int balance)
{
    _amount->SetColor(count <= static_cast<float>(balance) ? _enoughColor : _notEnoughColor);
    _amount->SetValue(IntExtends::ToFormatNumber(count));
}

void WorkshopResourceCell::ApplyBounce()
{
    _bounce.Kill();
    _bounce = Sequence(*this)
                  .Append(Tweens::Scale(Object(), 1.15f, 0.06f).SetEase(Ease::OutQuad))
                  .Append(Tweens::Scale(Object(), 1, 0.05f));
}

Tween WorkshopResourceCell::CreateValueChangeTween(int valueBefore, int newValue, float duration)
{
    return Tweens::Count(*this, valueBefore, newValue, duration,
                         [this](int64_t value) { UpdateValue(static_cast<float>(value), INT_MAX); });
}

} // namespace Game
