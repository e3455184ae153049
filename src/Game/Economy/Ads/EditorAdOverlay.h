#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Text.h"
#include "Game/Base/Prelude.h"

#include <functional>

namespace Game {

/// The desktop's ad. It covers everything and stops the game's time, until one of its buttons destroys it.
class EditorAdOverlay final : public Component {
public:
    void ShowInterstitial(std::string_view place, std::function<void()> onClose);
    void ShowRewarded(std::string_view place, std::function<void(bool success)> onClose);

private:
    void Show(bool isRewarded, std::string_view place, std::function<void(bool)> onClose);
    void CloseOnClick(Button& button, bool isShown, bool success);
    void OnDestroyed() override;

    Ref<Text> _title;
    Ref<Text> _place;
    Ref<Button> _closeButton;
    Ref<Button> _successButton;
    Ref<Button> _interruptedButton;

    std::function<void(bool)> _onClose;
    std::optional<float> _savedTimeScale;

    BOOST_DESCRIBE_CLASS(EditorAdOverlay, (Component), (), (),
                         (_title, _place, _closeButton, _successButton, _interruptedButton))
};

} // namespace Game
