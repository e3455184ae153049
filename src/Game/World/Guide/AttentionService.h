#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Task.h"
#include "Game/Economy/Shop/Converters/IItemSearch.h"

#include <string>

namespace Game {

class IItemFinder;
class LevelCameraService;
class NavigationService;
class UIService;
struct CameraContent;

/// Shows the player a place: the camera visits it, and the guide path leads there.
class AttentionService final : public BaseDisposable, public IItemSearch {
public:
    AttentionService(LevelCameraService& camera, const CameraContent& cameraContent, NavigationService& navigation,
                     const IItemFinder& finder, UIService& ui)
        : _camera(camera), _cameraContent(cameraContent), _navigation(navigation), _finder(finder), _ui(ui)
    {
    }

    void NavigateAndFocus(Vector3 position);
    /// To where that item can be had.
    void NavigateAndFocus(const std::string& itemId);
    void CancelNavigation();

    /// For a button in a popup: the open popups are out of the way until the camera is back. If it does not come to
    /// that, they are closed.
    void FindWithHidingPopups(const std::string& itemId) override { FindAsync(itemId).Forget(); }

private:
    Task<> FindAsync(std::string itemId);

    LevelCameraService& _camera;
    const CameraContent& _cameraContent;
    NavigationService& _navigation;
    const IItemFinder& _finder;
    UIService& _ui;
};

} // namespace Game
