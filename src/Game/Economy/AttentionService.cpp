#include "Game/Economy/AttentionService.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Waits.h"
#include "Game/Camera/CameraContent.h"
#include "Game/Camera/LevelCameraService.h"
#include "Game/Economy/InventoryItemFinderService.h"
#include "Game/Player/NavigationService.h"
#include "Game/Screens/UIService.h"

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
    co_await Until([this] { return _camera.CameraState() != CameraState::FollowPlayer; });
    co_await Until([this] { return _camera.CameraState() == CameraState::FollowPlayer && !_camera.Animating(); });

    _ui.ShowPopups(hidden);
    hidden.clear();
}

} // namespace Game
