#include "Game/Services/Screens/SystemPopups.h"

#include "Engine/Scene/SceneObject.h"

namespace Game {

void NoInternetPopup::BuildView(std::string_view headerKey, std::string_view retryButtonTextKey, bool showCloseButton)
{
    _headerText->SetValue(headerKey);
    _retryButtonText->SetValue(retryButtonTextKey);
    _closeButton->Object().SetActive(showCloseButton);
    CloseOnClick(*_closeButton);
    CloseOnClick(*_retryButton);
    OnShow();
}

void WarningSingleTextPopup::BuildView(std::string_view header, std::string_view description, bool showWarningIcon)
{
    _header->SetValue(header);
    _description->SetValue(description);
    _warningIcon->SetActive(showWarningIcon);
    CloseOnClick(*_okButton);
    OnShow();
}

void WarningInstructionSetPopup::BuildView(std::string_view header, std::string_view description1,
                                           std::string_view description2, bool showWarningIcon)
{
    _header->SetValue(header);
    _description1->SetValue(description1);
    _description2->SetValue(description2);
    _warningIcon->SetActive(showWarningIcon);
    CloseOnClick(*_okButton);
    OnShow();
}

void ChoiceConfirmationPopup::BuildView(std::string_view descriptionText, const std::function<void(bool)>& onChoiceMade)
{
    _description->SetValue(descriptionText);
    _yesButton->OnClick().Subscribe(*this, [onChoiceMade] { onChoiceMade(true); });
    _noButton->OnClick().Subscribe(*this, [onChoiceMade] { onChoiceMade(false); });
    OnShow();
}

} // namespace Game
