/*
 * Opens the list of letters, a letter from it, and a notice if the network is gone once the letter
 * leaves. Each check waits in a coroutine until its popup is leaving, then asks for the network.
 * The steps share _mailPopup, which is set when the list is built and emptied when the notice
 * takes its place.
 */
#include "Game/Economy/Mail/MailPopupPresenter.h"

#include "Engine/Core/Waits.h"
#include "Engine/Net/Reachability.h"
#include "Game/Economy/Mail/MailAutoShowState.h"
#include "Game/Economy/Mail/MailLetterPopup.h"
#include "Game/Economy/Mail/MailPopup.h"
#include "Game/ResourceMap/Shared_UI/MailLetterPopup.h"
#include "Game/ResourceMap/Shared_UI/MailPopup.h"
#include "Game/ResourceMap/System_UI/NoInternetPopup.h"
#include "Game/Services/Screens/SystemPopups.h"

namespace Game {
namespace {

using enum MultiScreenStrategy;

// An empty reference counts as leaving too, and is tested first so that no state is asked of it.
bool IsLeaving(const Ref<UiPopup>& popup)
{
    return !popup || IsHidden(popup->GetAnimationState());
}

} // namespace

void MailPopupPresenter::ShowMailPopupWithStrategy(MultiScreenStrategy strategy)
{
    _autoShow.SuppressAutoShow();
    const auto build = [this](MailPopup& popup) {
        _mailPopup = popup;
        popup.BuildView();
        popup.OnLetterClicked().Subscribe(*this, [this](const LetterPtr& letter) { ShowMailLetterPopup(letter); });
    };
    _ui.Show<MailPopup>(*this, {UIScreenType::MailPopup, ResourceMap::Shared_UI::MailPopup, strategy}, build);
}

void MailPopupPresenter::ShowMailLetterPopup(const LetterPtr& letter)
{
    // The letter is captured by value, as the caller's reference may be gone when the popup is
    // built.
    const auto build = [this, letter](MailLetterPopup& popup) {
        popup.BuildView(letter);
        CheckNetworkAfterAsync(popup).Forget();
    };
    _ui.Show<MailLetterPopup>(
        *this, {UIScreenType::MailLetterPopup, ResourceMap::Shared_UI::MailLetterPopup, ShowNowHideOthers}, build);
}

Task<> MailPopupPresenter::CheckNetworkAfterAsync(Ref<UiPopup> letterPopup)
{
    co_await Until([&] { return IsLeaving(letterPopup); });
    if (IsNetworkReachable())
        co_return;
    // The member is emptied before the list is closed, so a later check does not close the same
    // list again.
    if (const Ref<UiPopup> list = std::exchange(_mailPopup, {}))
        list->InstantClose();
    const auto build = [this](NoInternetPopup& popup) {
        popup.BuildView();
        ReopenListAfterAsync(popup).Forget();
    };
    _ui.Show<NoInternetPopup>(
        *this, {UIScreenType::NoInternetPopup, ResourceMap::System_UI::NoInternetPopup, ShowNowHideOthers}, build);
}

Task<> MailPopupPresenter::ReopenListAfterAsync(Ref<UiPopup> noInternetPopup)
{
    co_await Until([&] { return IsLeaving(noInternetPopup); });
    if (IsNetworkReachable())
        ShowMailPopupWithStrategy(ShowNowHideOthers);
}

} // namespace Game
