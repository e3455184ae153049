/*
 * Declares the two answers and the popup that hands one of them to the callback given to
 * BuildView.
 */
#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Game {

class AnalyticsContextService;

enum class PopupCloseResult { ShowNoAdsOffer, ShowAd };

/// Asks whether the player wants ads. Closing it means yes.
class NoAdsChoosePopup final : public UiPopup {
public:
    void BuildView(std::function<void(PopupCloseResult)> onClose);

private:
    void AnswerOnClick(const Button& button, PopupCloseResult result);

    Ref<Button> _adsButton;
    Ref<Button> _noAdsButton;
    Inject<AnalyticsContextService> _analyticsContext;
    // Set by BuildView before the buttons are bound. The click handlers call it unchecked, and an
    // empty one would throw.
    std::function<void(PopupCloseResult)> _onAnswer;

    BOOST_DESCRIBE_CLASS(NoAdsChoosePopup, (UiPopup), (), (), (_adsButton, _noAdsButton))
};

} // namespace Game
