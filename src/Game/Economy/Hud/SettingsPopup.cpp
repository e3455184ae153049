/*
 * Builds the settings popup: a row for each configured setting, the publisher's links and buttons,
 * the version and the social links. Rows read and switch their state through the settings service,
 * so they hold no copy of it. Parts with nothing behind them are hidden while building, and the
 * popup is shown last, when its content is complete.
 */
#include "Game/Economy/Hud/SettingsPopup.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Core/Application.h"
#include "Engine/Scene/Template.h"
#include "Engine/Window/Browser.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Purchases/PurchaseService.h"
#include "Game/ResourceMap/Shared_UI/SettingsOption.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/ButtonBehaviours.h"
#include "Game/Services/Settings/SettingsService.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/PublisherLinks.h"

namespace Game {

void SettingUIView::BuildView(const SettingUIConfig& config)
{
    constexpr float FadeSeconds = 0.1f;
    // Starts out transparent and fades in.
    Tweens::Fade(*_canvasGroup, 1, FadeSeconds).SetValueNow(0);

    _icon->SetSprite(config.Icon.Path());
    _nameText->SetValue(config.NameKey);
    ShowState(_settingsService->IsOn(config.Type), 0);
    // Ends the sequence that ShowState has just made, so that the row appears in its true state
    // instead of sliding there from the template's.
    _toggling.Complete();

    _toggleButton->OnClick().Subscribe(*this, [this, type = config.Type] {
        _settingsService->Switch(type);
        // Asks the service again instead of flipping a flag, so the row shows what is really set.
        ShowState(_settingsService->IsOn(type), _toggleDuration);
    });
}

void SettingUIView::ShowState(bool isOn, float duration)
{
    // Without this, a second click during the slide would leave two sequences pulling the toggler
    // to opposite ends. The new one starts from wherever it stands.
    _toggling.Kill();
    _toggling = Sequence(*this)
                    .Append(Tweens::AnchoredPosition(*_toggler, (isOn ? _onPosition : _offPosition)->AnchoredPosition(),
                                                     duration))
                    .Join(Tweens::Fade(*_onImage, isOn ? 1 : 0, duration));
}

void SettingsPopup::BuildView()
{
    BuildRows();
    CloseOnClick(*_closeButton);
    BuildPublisherLinks();
    BuildPublisherButtons();
    _signInButton->BuildView(*_auth);

    const std::string build = Lumeno::BuildVersion();
    // The build version is preferred, and the application's own is shown if there is none.
    _versionText->SetParameters({build.empty() ? Application::Version() : build});

    const bool hasDiscord = BuildLinkButton(*_discordButton, LinkType::Discord);
    const bool hasFaceBook = BuildLinkButton(*_faceBookButton, LinkType::FaceBook);
    // The frame goes only when both links are missing; one is enough to keep it.
    _socialLinks->SetActive(hasDiscord || hasFaceBook);
    OnShow();
}

void SettingsPopup::BuildRows()
{
    for (const SettingUIConfig& config : _content->SettingTemplates)
        Instantiate<SettingUIView>(*this, ResourceMap::Shared_UI::SettingsOption, *_rows)->BuildView(config);
}

void SettingsPopup::BuildPublisherLinks()
{
    _supportButton->OnClick().Subscribe(*this, [] { Lumeno::OpenSupportPage(""); });
    _privacyButton->OnClick().Subscribe(*this, [] { Browser::Open(Lumeno::GetPrivacyPolicyLink()); });

    // Read once while building, so a link that changes later does not show or hide a button of an
    // open popup.
    const auto links = Lumeno::PublisherLinks::Read();
    _supportButton->Object().SetActive(!links.support.empty());
    _privacyButton->Object().SetActive(!links.privacyPolicy.empty());
    _publisherLinks->SetActive(!links.support.empty() || !links.privacyPolicy.empty());
}

void SettingsPopup::BuildPublisherButtons()
{
    // The request goes out through `_purchaseFlow`, but the answer comes back through
    // `_purchases`. The subscription ends with the popup, so a late answer finds no text to write
    // to.
    _restorePurchasesButton->OnClick().Subscribe(*this, [this] { _purchaseFlow->RestorePurchases(); });
    _purchases->OnRestoreAnswered().Subscribe(*this, [this](std::optional<size_t> owned) { ShowRestoreAnswer(owned); });
    _withdrawConsentButton->OnClick().Subscribe(*this, [] { Lumeno::revokeGdprConsent(); });
    // While it is not known whether consent rules apply, the button stays hidden.
    _withdrawConsentButton->Object().SetActive(Lumeno::isGdprApplicable().value_or(false));
}

// No value means that the restore failed, 0 that it worked but found nothing owned, and 1 or more
// that purchases came back.
void SettingsPopup::ShowRestoreAnswer(std::optional<size_t> owned)
{
    // The desktop's store has no window of its own to tell it in.
    if (!owned)
        _restoreText->SetValue("ui_error");
    else
        _restoreText->SetValue(*owned > 0 ? "popup_setting_restored" : "popup_setting_restored_none");
}

// The button shows if the link is listed, activated and not empty, and the result tells the caller
// whether it does.
bool SettingsPopup::BuildLinkButton(Button& button, LinkType linkType)
{
    const LinksContent::LinksData* link = _links->GetLinkInfo(linkType);
    const bool isActive = link && link->IsActivate && !link->Link.empty();
    button.Object().SetActive(isActive);
    // The click keeps the pointer, not a copy, so the links content must outlive the popup.
    if (isActive)
        OnClickDelayed(button, *this, [this, link] { OpenURL(*link); });
    return isActive;
}

void SettingsPopup::OpenURL(const LinksContent::LinksData& link) const
{
    // Counted before it is tracked, because the event carries the number that the increment
    // returns.
    const int clicks = _saves->IncrementLinkClickCount(link.Type);
    Lumeno::trackTagEvent("external_link_click", EnumName(link.Type), clicks, 0, "Settings", _analyticsContext->Json());
    Browser::Open(link.Link);
}

} // namespace Game
