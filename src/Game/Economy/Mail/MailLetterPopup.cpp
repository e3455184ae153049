/*
 * Shows one letter and carries out what its button stands for. BuildView fills in the text and the
 * reward cells and then picks the state: ClaimView for a gift not yet claimed, ReadView for the
 * rest. A click starts a request in the mail service, during which the button is disabled; its
 * success is read off the shared letter afterwards, not from a result. A granted gift sends its
 * currencies flying and turns the popup to ReadView.
 */
#include "Game/Economy/Mail/MailLetterPopup.h"

#include "Engine/Core/Waits.h"
#include "Engine/Net/Reachability.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Mail/LetterContainer.h"
#include "Game/Economy/Mail/Shortened.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Lumeno/Lumeno.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {
namespace {

constexpr float ClaimedAlpha = 0.4f;
constexpr size_t LongestTitle = 200;
constexpr size_t LongestText = 10'000;

} // namespace

void MailLetterRewardCell::BuildView(const std::string& icon, std::string_view amount)
{
    _icon->SetSprite(icon);
    _amountText->SetValue(amount);
    _checkMark->SetActive(false);
}

// Works one way: BuildView brings back neither the alpha nor the amount, so BuildRewards
// instantiates fresh cells.
void MailLetterRewardCell::ShowClaimed()
{
    _icon->SetAlpha(ClaimedAlpha);
    _amountText->Object().SetActive(false);
    _checkMark->SetActive(true);
}

void MailLetterPopup::BuildView(LetterPtr letter)
{
    _letter = std::move(letter);
    BuildFrame();
    _okButton->OnClick().Subscribe(*this, [this] { OnOkButtonClicked(); });
    BuildText();
    BuildRewards();
    SetLoading(false);
    // Needs BuildRewards to have run, since IsRewardsLetter looks at the cells it made. A letter
    // whose attachment yields no prices is thus treated as plain information.
    SetState(IsRewardsLetter() && !_letter->Claimed() ? LetterState::ClaimView : LetterState::ReadView);
    Lumeno::trackEvent("mail_open", IsRewardsLetter() ? "reward" : "info", _analyticsContext->Json());
    OnShow();
}

void MailLetterPopup::BuildText()
{
    _header->SetValue(Shortened(_letter->Title(), LongestTitle));
    _description->SetValue(Shortened(_letter->Description(), LongestText));
    // Shrinks the card by the height the text leaves free: a view of 500 with a text of 300 takes
    // off 200. For a text of 700 the difference is negative, so the card keeps its size.
    const float unused = std::max(_textScroll->Size().y - _textContent->Size().y, 0.f);
    _textCard->SetSize(_textCard->Size() - Vector2(0, unused));
}

void MailLetterPopup::BuildRewards()
{
    for (const Price& price : _mail->ParseLetterContents(*_letter)) {
        const auto cell = Instantiate<MailLetterRewardCell>(*this, _rewardCellTemplate, _rewardsRow->Object());
        cell->BuildView(_inventoryContent->GetItem(price.id).IconLink.Path(), IntExtends::ToFormatNumber(price.value));
        // Price and cell are kept together, as SetState marks the cells later and FlyCurrencies
        // starts from their positions.
        _rewards.push_back({price, cell});
    }
    // The row stands in the middle of this: centred if it fits, else from the left edge on.
    _rewardsContent->SetSize(glm::max(_rewardsRow->Size(), _rewardsScroll->Size()));
    _rewardsScroll->Object().SetActive(IsRewardsLetter());
}

void MailLetterPopup::SetState(LetterState state)
{
    _state = state;
    _okButtonLabel->SetValue(state == LetterState::ClaimView ? "popup_reward_claim" : "popup_order_tutor_ok");
    if (state == LetterState::ReadView)
        for (const Reward& reward : _rewards)
            reward.cell->ShowClaimed();
}

void MailLetterPopup::SetLoading(bool isLoading)
{
    _okButton->SetInteractable(!isLoading);
    _okButtonLabel->Object().SetActive(!isLoading);
    _loadingIndicator->SetActive(isLoading);
}

void MailLetterPopup::OnOkButtonClicked()
{
    // In ReadView a letter with rewards closes without a request. A plain letter closes at once
    // only if it is read already; otherwise it has to be marked first.
    if (_state == LetterState::ClaimView)
        ClaimLetterAsync().Forget();
    else if (IsRewardsLetter() || _letter->Read())
        Close(false);
    else
        TryReadLetterAsync().Forget();
}

Task<> MailLetterPopup::TryReadLetterAsync()
{
    SetLoading(true);
    // Waits without a time limit, with the button disabled all the while, so a second click can't
    // start a second request.
    co_await WaitForInternetIfNeededAsync();
    co_await _mail->TryMarkLetterReadAsync(_letter);
    SetLoading(false);
    if (_letter->Read())
        Close(false);
}

Task<> MailLetterPopup::ClaimLetterAsync()
{
    SetLoading(true);
    co_await WaitForInternetIfNeededAsync();
    co_await _mail->TryMarkLetterClaimedAndGrantRewardsAsync(_letter);
    SetLoading(false);
    // After a failed claim the state stays ClaimView, and the next click claims again.
    if (_letter->Claimed()) {
        FlyCurrencies();
        SetState(LetterState::ReadView);
    }
}

Task<> MailLetterPopup::WaitForInternetIfNeededAsync()
{
    if (!IsNetworkReachable())
        co_await Until(&IsNetworkReachable);
}

void MailLetterPopup::FlyCurrencies()
{
    for (const auto& [price, cell] : _rewards) {
        // Other kinds of reward are granted just the same, only without a flight.
        if (_inventoryContent->GetRewardType(price.id) != InventoryType::Currency)
            continue;
        // The gift is in the balance by now, so the counter's starting value is worked out
        // backwards: 120 with a gift of 20 starts at 100. If the balance is smaller than the gift,
        // it starts at 0 and not below.
        _flights->CreateItemFlight({.ItemId = price.id,
                                    .AdditionalValue = price.WholeUnits(),
                                    .ValueBefore = std::max(_inventory->GetBalance(price.id) - price.WholeUnits(), 0),
                                    .StartPointPosition = cell->Object().Position(),
                                    .FlightSequenceId = price.id + "mail",
                                    .FixedItemsCount = 5});
    }
}

} // namespace Game
