#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Container/Inject.h"
#include "Game/Services/Screens/UiItemBase.h"

#include <string>

namespace Game {

class IAudioService;

/// The base of every screen that `UIService` opens. Its `BuildView` wires its buttons, and ends with `OnShow()`.
class UiPopup : public UiItemBase {
public:
    void OnShow() override;
    /// Only a popup that the player closes makes a sound.
    void Close(bool manually) override;

    RectTransform* CloseButtonTransformOrNull() const;

protected:
    /// For `BuildView`: a click on that button closes the popup.
    void CloseOnClick(const Button& button);

    Ref<Button> _closeButton;

private:
    std::string _popupShowSound = "PopupShow";
    std::string _popupHideSound = "PopupHide";

    RootInject<IAudioService> _popupAudio;

    BOOST_DESCRIBE_CLASS(UiPopup, (UiItemBase), (), (_closeButton), (_popupShowSound, _popupHideSound))
};

} // namespace Game
