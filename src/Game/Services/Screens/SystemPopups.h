#pragma once

#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/UiPopup.h"

// Small popups that need no mode, and so can also stand above the loading screen. Their texts are keys, or finished.

namespace Game {

/// Both buttons only close it: trying again is up to its opener.
class NoInternetPopup final : public UiPopup {
public:
    void BuildView() { BuildView("ui_error", "popup_order_tutor_ok", true); }
    void BuildView(std::string_view headerKey, std::string_view retryButtonTextKey, bool showCloseButton);

private:
    Ref<Button> _retryButton;
    Ref<LocalizedText> _headerText;
    Ref<LocalizedText> _retryButtonText;

    BOOST_DESCRIBE_CLASS(NoInternetPopup, (UiPopup), (), (), (_retryButton, _headerText, _retryButtonText))
};

class WarningSingleTextPopup final : public UiPopup {
public:
    void BuildView(std::string_view header, std::string_view description, bool showWarningIcon);

private:
    Ref<LocalizedText> _header;
    Ref<LocalizedText> _description;
    Ref<SceneObject> _warningIcon;
    Ref<Button> _okButton;

    BOOST_DESCRIBE_CLASS(WarningSingleTextPopup, (UiPopup), (), (), (_header, _description, _warningIcon, _okButton))
};

/// What is wrong, and what to do about it.
class WarningInstructionSetPopup final : public UiPopup {
public:
    void BuildView(std::string_view header, std::string_view description1, std::string_view description2,
                   bool showWarningIcon);

private:
    Ref<LocalizedText> _header;
    Ref<LocalizedText> _description1;
    Ref<LocalizedText> _description2;
    Ref<SceneObject> _warningIcon;
    Ref<Button> _okButton;

    BOOST_DESCRIBE_CLASS(WarningInstructionSetPopup, (UiPopup), (), (),
                         (_header, _description1, _description2, _warningIcon, _okButton))
};

/// Yes or no. Every click is reported; its opener closes it.
class ChoiceConfirmationPopup final : public UiPopup {
public:
    void BuildView(std::string_view descriptionText, const std::function<void(bool)>& onChoiceMade);

private:
    Ref<LocalizedText> _description;
    Ref<Button> _yesButton;
    Ref<Button> _noButton;

    BOOST_DESCRIBE_CLASS(ChoiceConfirmationPopup, (UiPopup), (), (), (_description, _yesButton, _noButton))
};

} // namespace Game
