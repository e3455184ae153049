/*
 * Adds the sounds and the close button to the showing and closing of UiItemBase.
 */
#include "Game/Services/Screens/UiPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Audio/IAudioService.h"

namespace Game {

void UiPopup::OnShow()
{
    _popupAudio->PlaySound(_popupShowSound);
    UiItemBase::OnShow();
}

void UiPopup::Close(bool manually)
{
    // The base ignores a second closing by itself, but without this check the hide sound would
    // play again.
    if (Closed())
        return;

    UiItemBase::Close(manually);
    if (manually)
        _popupAudio->PlaySound(_popupHideSound);
}

RectTransform* UiPopup::CloseButtonTransformOrNull() const
{
    return _closeButton ? _closeButton->Object().GetComponentOrNull<RectTransform>() : nullptr;
}

void UiPopup::CloseOnClick(const Button& button)
{
    button.OnClick().Subscribe(Disposables(), [this] { Close(true); });
}

} // namespace Game
