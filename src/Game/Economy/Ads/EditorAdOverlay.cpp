#include "Game/Economy/Ads/EditorAdOverlay.h"

#include "Engine/Core/Clock.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void EditorAdOverlay::ShowInterstitial(std::string_view place, std::function<void()> onClose)
{
    Show(false, place, [onClose = std::move(onClose)](bool) { onClose(); });
}

void EditorAdOverlay::ShowRewarded(std::string_view place, std::function<void(bool)> onClose)
{
    Show(true, place, std::move(onClose));
}

void EditorAdOverlay::Show(bool isRewarded, std::string_view place, std::function<void(bool)> onClose)
{
    _savedTimeScale = Clock::TimeScale();
    Clock::SetTimeScale(0);

    _onClose = std::move(onClose);
    _title->SetText(isRewarded ? "REWARDED AD" : "INTERSTITIAL AD");
    _place->SetText(std::string(place));
    CloseOnClick(*_closeButton, !isRewarded, false);
    CloseOnClick(*_successButton, isRewarded, true);
    CloseOnClick(*_interruptedButton, isRewarded, false);
}

void EditorAdOverlay::CloseOnClick(Button& button, bool isShown, bool success)
{
    button.Object().SetActive(isShown);
    button.OnClick().Subscribe(*this, [this, success] {
        Object().Destroy();
        _onClose(success);
    });
}

void EditorAdOverlay::OnDestroyed()
{
    if (_savedTimeScale)
        Clock::SetTimeScale(*_savedTimeScale);
}

} // namespace Game
