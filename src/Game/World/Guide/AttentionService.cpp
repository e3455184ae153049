/*
 * Sends the camera to a place and starts the guide path to it in one call; an item id is first
 * turned into a position by the finder. The search from a popup wraps that call: it hides the open
 * popups, waits out the camera's visit and shows them again.
 */
#include "Game/World/Guide/AttentionService.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/CameraContent.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Guide/IItemFinder.h"
#include "Game/World/Guide/NavigationService.h"

namespace Game {

void AttentionService::NavigateAndFocus(Vector3 position)
{
    _camera.Focus(FocusCameraCommand(position, _cameraContent.FindFocusDuration));
    _navigation.Navigate(position);
}

void AttentionService::NavigateAndFocus(const std::string& itemId)
{
    NavigateAndFocus(_finder.GetWorldPositionByItemID(itemId));
}

void AttentionService::CancelNavigation()
{
    _navigation.RequestNavigationCancel();
}

Task<> AttentionService::FindAsync(std::string itemId)
{
    // A hidden popup counts as open: left behind, it would keep the HUD away for good.
    std::vector<Ref<UiPopup>> hidden = _ui.HideOpenedPopups();
    const ScopeExit closeWhatIsLeft([&hidden] {
        for (const Ref<UiPopup>& popup : hidden)
            if (popup)
                popup->InstantClose();
    });

    NavigateAndFocus(itemId);
    // The camera may still be following the player at this moment, so its departure is awaited
    // first; otherwise the wait for its return could end at once.
    co_await Until([this] { return _camera.CameraState() != CameraState::FollowPlayer; });
    co_await Until([this] { return _camera.CameraState() == CameraState::FollowPlayer && !_camera.Animating(); });

    _ui.ShowPopups(hidden);
    // The scope exit runs after success too, and would close the popups just shown if the list
    // still held them.
    hidden.clear();
}

} // namespace Game
