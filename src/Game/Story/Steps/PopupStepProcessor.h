#pragma once

#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

/// A step that shows popups, and waits until each has closed. If the step is cancelled, an open popup stays.
///
///     Task<> ProcessAsync(CancellationToken token) override
///     {
///         return ShowAsync<RentPopup>({UIScreenType::RentPopup, Shared_UI::RentPopup}, &RentPopup::BuildView, token);
///     }
template <class Step>
class PopupStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    template <std::derived_from<UiPopup> Popup>
    Task<> ShowAsync(PopupRequest request, std::function<void(Popup&)> build, CancellationToken)
    {
        const UIScreenType type = request.type;
        _ui->WhitelistPopup(type);
        _ui->template Show<Popup>(*this, std::move(request), std::move(build));
        while (_ui->HasOpenedOrQueuedScreen(type)) {
            co_await NextFrame();
            // The dispatcher, which drains the queue at other times, rests while the line holds its blocker.
            if (_ui->HasQueuedScreen(type) && !_ui->IsShowingScreens())
                _ui->TryShowScreensFromQueue();
        }
    }

private:
    Inject<UIService> _ui;
};

} // namespace Game
