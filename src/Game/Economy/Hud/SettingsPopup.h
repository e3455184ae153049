#pragma once

#include "Engine/Canvas/Image.h"
#include "Engine/Container/Inject.h"
#include "Game/Data/Sections/LinksContent.h"
#include "Game/Data/Sections/SettingsPopupContent.h"
#include "Game/Services/Cloud/SignInAuthButton.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Game {

class AnalyticsContextService;
class AuthService;
class GlobalSaveService;
class PurchaseFlowService;
class PurchaseService;
class SettingsService;

/// One row of the settings, with its switch.
class SettingUIView final : public Component {
public:
    void BuildView(const SettingUIConfig& config);

private:
    void ShowState(bool isOn, float duration);

    Ref<RectTransform> _toggler;
    /// Siblings of the toggler.
    Ref<RectTransform> _onPosition;
    Ref<RectTransform> _offPosition;
    /// Lies over the picture for off.
    Ref<Image> _onImage;
    Ref<Button> _toggleButton;
    Ref<Image> _icon;
    Ref<LocalizedText> _nameText;
    Ref<CanvasGroup> _canvasGroup;
    float _toggleDuration = 0.15f;

    Inject<SettingsService> _settingsService;
    Tween _toggling;

    BOOST_DESCRIBE_CLASS(SettingUIView, (Component), (), (),
                         (_toggler, _onPosition, _offPosition, _onImage, _toggleButton, _icon, _nameText, _canvasGroup,
                          _toggleDuration))
};

/// The player's switches, the ways to the game's pages and its publisher, and the version.
class SettingsPopup final : public UiPopup {
public:
    void BuildView();

private:
    void BuildRows();
    /// A button without an address is hidden, and so is a row without buttons.
    void BuildPublisherLinks();
    void BuildPublisherButtons();
    void ShowRestoreAnswer(std::optional<size_t> owned);
    /// Says whether the link is active. If not, its button is hidden.
    bool BuildLinkButton(Button& button, LinkType linkType);
    void OpenURL(const LinksContent::LinksData& link) const;

    Ref<SceneObject> _rows;
    Ref<SignInAuthButton> _signInButton;
    Ref<SceneObject> _socialLinks;
    Ref<Button> _discordButton;
    Ref<Button> _faceBookButton;
    Ref<SceneObject> _publisherLinks;
    Ref<Button> _supportButton;
    Ref<Button> _privacyButton;
    Ref<Button> _restorePurchasesButton;
    Ref<LocalizedText> _restoreText;
    Ref<Button> _withdrawConsentButton;
    Ref<LocalizedText> _versionText;

    Inject<const SettingsPopupContent> _content;
    Inject<const LinksContent> _links;
    Inject<AuthService> _auth;
    Inject<PurchaseFlowService> _purchaseFlow;
    Inject<const PurchaseService> _purchases;
    Inject<GlobalSaveService> _saves;
    Inject<AnalyticsContextService> _analyticsContext;

    BOOST_DESCRIBE_CLASS(SettingsPopup, (UiPopup), (), (),
                         (_rows, _signInButton, _socialLinks, _discordButton, _faceBookButton, _publisherLinks,
                          _supportButton, _privacyButton, _restorePurchasesButton, _restoreText, _withdrawConsentButton,
                          _versionText))
};

} // namespace Game
