#pragma once

#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Values/Price.h"
#include "Game/Economy/Hud/PopupWithCounters.h"
#include "Game/Economy/Mail/MailService.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

class UIItemsFlightService;

/// One item of a letter's gift.
class MailLetterRewardCell final : public Component {
public:
    void BuildView(const std::string& icon, std::string_view amount);
    void ShowClaimed();

private:
    Ref<Image> _icon;
    Ref<LocalizedText> _amountText;
    Ref<SceneObject> _checkMark;

    BOOST_DESCRIBE_CLASS(MailLetterRewardCell, (Component), (), (), (_icon, _amountText, _checkMark))
};

/// One letter. Its button claims the gift, or marks the letter as read; after a failure it can be pressed again. A
/// request goes on when the popup is closed.
class MailLetterPopup final : public PopupWithCounters {
public:
    void BuildView(LetterPtr letter);

private:
    enum class LetterState { ClaimView, ReadView };

    struct Reward {
        Price price;
        Ref<MailLetterRewardCell> cell;
    };

    bool IsRewardsLetter() const { return !_rewards.empty(); }
    void BuildText();
    void BuildRewards();
    void SetState(LetterState state);
    void SetLoading(bool isLoading);
    void OnOkButtonClicked();
    Task<> TryReadLetterAsync();
    Task<> ClaimLetterAsync();
    Task<> WaitForInternetIfNeededAsync();
    void FlyCurrencies();

    Ref<LocalizedText> _header;
    Ref<LocalizedText> _description;
    /// In the template it is as tall as it gets: a longer text scrolls.
    Ref<RectTransform> _textCard;
    Ref<RectTransform> _textScroll;
    Ref<RectTransform> _textContent;
    Ref<RectTransform> _rewardsScroll;
    Ref<RectTransform> _rewardsContent;
    Ref<RectTransform> _rewardsRow;
    std::shared_ptr<const Template> _rewardCellTemplate;
    Ref<Button> _okButton;
    Ref<LocalizedText> _okButtonLabel;
    Ref<SceneObject> _loadingIndicator;

    Inject<MailService> _mail;
    Inject<InventoryService> _inventory;
    Inject<UIItemsFlightService> _flights;
    Inject<AnalyticsContextService> _analyticsContext;

    LetterPtr _letter;
    std::vector<Reward> _rewards;
    LetterState _state = LetterState::ReadView;

    BOOST_DESCRIBE_CLASS(MailLetterPopup, (PopupWithCounters), (), (),
                         (_header, _description, _textCard, _textScroll, _textContent, _rewardsScroll, _rewardsContent,
                          _rewardsRow, _rewardCellTemplate, _okButton, _okButtonLabel, _loadingIndicator))
};

} // namespace Game
