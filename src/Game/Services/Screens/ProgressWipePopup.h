#pragma once

#include "Game/Services/Screens/UiPopup.h"

namespace Game {

/// Says that an update has wiped the player's progress.
class ProgressWipePopup final : public UiPopup {
public:
    void BuildView()
    {
        CloseOnClick(*_okButton);
        OnShow();
    }

private:
    Ref<Button> _okButton;

    BOOST_DESCRIBE_CLASS(ProgressWipePopup, (UiPopup), (), (), (_okButton))
};

} // namespace Game
