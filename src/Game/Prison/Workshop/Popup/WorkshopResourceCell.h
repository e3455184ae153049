#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Game {

/// One of the goods that a recipe takes. It shows how many, and by its colour whether the player has them.
class WorkshopResourceCell final : public DisposableComponent {
public:
    void BuildView(const AssetLink<Sprite>& icon, float count, int balance, bool isSearchable,
                   std::function<void()> onCellClick);
    void UpdateValue(float count, int balance);

    // While its goods fly in.
    void ApplyBounce();
    Tween CreateValueChangeTween(int valueBefore, int newValue, float duration);

private:
    Ref<Button> _button;
    Ref<Image> _icon;
    Ref<LocalizedText> _amount;
    Ref<SceneObject> _magnifier;
    Color _enoughColor;
    Color _notEnoughColor;
    BOOST_DESCRIBE_CLASS(WorkshopResourceCell, (DisposableComponent), (), (),
                         (_button, _icon, _amount, _magnifier, _enoughColor, _notEnoughColor))

    Tween _bounce;
};

} // namespace Game
