/*
 * Binds three buttons to one answer callback, and closes the popup after whichever answer was
 * given.
 */
#include "Game/Economy/Shop/Offers/NoAdsChoosePopup.h"

#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void NoAdsChoosePopup::BuildView(std::function<void(PopupCloseResult)> onClose)
{
    _onAnswer = std::move(onClose);
    AnswerOnClick(*_closeButton, PopupCloseResult::ShowAd);
    AnswerOnClick(*_adsButton, PopupCloseResult::ShowAd);
    AnswerOnClick(*_noAdsButton, PopupCloseResult::ShowNoAdsOffer);
    OnShow();
}

void NoAdsChoosePopup::AnswerOnClick(const Button& button, PopupCloseResult result)
{
    button.OnClick().Subscribe(*this, [this, result] {
        // The close button shares its answer with the ads button, so both are tracked as "ads" and
        // the event can't tell them apart.
        Lumeno::trackEvent("ads_choose", result == PopupCloseResult::ShowAd ? "ads" : "noads",
                           _analyticsContext->Json());
        _onAnswer(result);
        Close(true);
    });
}

} // namespace Game
