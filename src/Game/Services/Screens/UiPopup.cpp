#include "Game/Services/Screens/UiPopup.h"

#include "Engine/Container/Inject.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Audio/IAudioService.h"

namespace Game {

void UiPopup::OnShow()
{
    RootInject<IAudioService>()->PlaySound(_popupShowSound);
    UiItemBase::OnShow();
}

void UiPopup::Close(bool manually)
{
    if (Closed())
        return;

    UiItemBase::Close(manually);
    if (manually)
        RootInject<IAudioService>()->PlaySound(_popupHideSound);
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
