/*
 * Fills one row of the mail list from a letter it shares with others. BuildView subscribes to the
 * button and the timer, so it is meant for one call per row, while UpdateState can be repeated and
 * reads the letter afresh.
 */
#include "Game/Economy/Mail/MailItem.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/Price.h"
#include "Game/Economy/Mail/LetterContainer.h"
#include "Game/Economy/Mail/Shortened.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"

namespace Game {
namespace {

// Two lines.
constexpr size_t LongestTitleInList = 56;

} // namespace

void MailItem::BuildView(LetterPtr letter, std::function<void(const LetterPtr&)> onClick)
{
    _letter = std::move(letter);
    _headerText->SetText(Shortened(_letter->Title(), LongestTitleInList));
    _letterButton->OnClick().Subscribe(*this, [this, onClick = std::move(onClick)] { onClick(_letter); });
    // An attachment that yields no prices leaves the sprite as it is, though UpdateIcons still
    // shows the gift icon.
    if (const std::vector<Price> gift = _mail->ParseLetterContents(*_letter); !gift.empty())
        _giftItem->SetSprite(_inventoryContent->GetItem(gift.front().id).IconLink.Path());
    UpdateState();
    BuildTimer();
}

void MailItem::UpdateState()
{
    _readState->SetActive(!_letter->IsUnread());
    _unreadState->SetActive(_letter->IsUnread());
    UpdateIcons();
}

void MailItem::UpdateIcons()
{
    const bool isReward = _letter->IsReward();
    _claimPrompt->SetActive(isReward);
    _readPrompt->SetActive(!isReward);
    _giftIcon->SetActive(isReward);
    _newIcon->SetActive(!isReward && !_letter->Read());
    _readIcon->SetActive(!isReward && _letter->Read());
}

void MailItem::BuildTimer()
{
    // Cut to whole seconds: with 0.9 left the row gets no countdown.
    const auto left = std::chrono::duration_cast<std::chrono::seconds>(_letter->ExpiredAt() - Clock::UtcNow());
    _countdown->SetActive(false);
    if (left.count() <= 0)
        return;
    // Letter "7" has the timer "Mail_7". A row built again for it picks up that timer instead of
    // creating a second.
    const std::string id = TIMER_PREFIX + _letter->Id();
    const auto timer = _timers->IsTimerExists(id)
                           ? _timers->GetCreatedTimer(id)
                           : _timers->CreateTimer(id, SaturateToInt(left.count()), TimerMode::Offline);
    // A timer found by its id may have run out already.
    _countdown->SetActive(!timer->IsCompleted());
    _timerView->BuildView(*timer);
    timer->OnCompleted().Subscribe(*this, [this] { _countdown->SetActive(false); });
}

} // namespace Game
