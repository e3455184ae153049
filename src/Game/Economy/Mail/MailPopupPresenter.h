#pragma once

#include "Game/Services/Screens/UIService.h"

#include <memory>

namespace Game {

class LetterContainer;
class MailAutoShowState;

using LetterPtr = std::shared_ptr<LetterContainer>;

/// Opens the list of letters, and from it a letter. Who has lost the network over a letter is told so, and gets the
/// list back only with the network.
class MailPopupPresenter final : public BaseDisposable {
public:
    MailPopupPresenter(UIService& ui, MailAutoShowState& autoShow) : _ui(ui), _autoShow(autoShow) {}

    void ShowMailPopup() { ShowMailPopupWithStrategy(MultiScreenStrategy::PutToQueue); }
    void ShowMailPopupWithStrategy(MultiScreenStrategy strategy);
    void ShowMailLetterPopup(const LetterPtr& letter);

private:
    Task<> CheckNetworkAfterAsync(Ref<UiPopup> letterPopup);
    Task<> ReopenListAfterAsync(Ref<UiPopup> noInternetPopup);

    UIService& _ui;
    MailAutoShowState& _autoShow;
    Ref<UiPopup> _mailPopup;
};

} // namespace Game
