#pragma once

#include "Game/Services/Screens/UiPopup.h"

namespace Game {

/// Covers the screen while the store works.
class PurchaseProcessingPopup final : public UiPopup {
    BOOST_DESCRIBE_CLASS(PurchaseProcessingPopup, (UiPopup), (), (), ())
};

} // namespace Game
