#pragma once

#include "Engine/Canvas/Button.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// The HUD's button of an offer.
class NoAdsHUDButtonView final : public Component {
public:
    void BuildView(std::function<void()> onClick) { _button->OnClick().Subscribe(*this, std::move(onClick)); }

private:
    Ref<Button> _button;

    BOOST_DESCRIBE_CLASS(NoAdsHUDButtonView, (Component), (), (), (_button))
};

} // namespace Game
