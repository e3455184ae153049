#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Container/Inject.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/Services/Screens/ProgressBarView.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Game {

class GameTimer;
class WorkshopCraftService;
struct InventoryContent;

/// One craft in the `WorkshopTooltip`: with a gear and a bar while it runs, then with a tick.
class WorkshopTooltipCraftCell final : public DisposableComponent {
public:
    void Initialize(const AssetLink<Sprite>& icon, std::shared_ptr<GameTimer> timer);

private:
    void UpdateView();

    Ref<Image> _icon;
    Ref<SceneObject> _gear;
    Ref<SceneObject> _checkmark;
    Ref<ProgressBarView> _progressBar;
    BOOST_DESCRIBE_CLASS(WorkshopTooltipCraftCell, (DisposableComponent), (), (),
                         (_icon, _gear, _checkmark, _progressBar))

    std::shared_ptr<GameTimer> _timer;
};

/// The bubble over the finished workshop. It lists the crafts as they were started, and opens the popup.
class WorkshopTooltip final : public DisposableComponent {
public:
    void BuildView(Vector3 worldPosition);
    void Hide(std::function<void()> onComplete);

    /// While it grows or shrinks.
    bool InAnimation() const { return _inAnimation; }
    /// It is off while the camera shows another place.
    bool IsInView() const { return _root->IsActive(); }
    /// The button that is shown. Throws while it is out of view.
    SceneObject& TutorialFingerPivot() const;

private:
    void CreateCraftCells();
    void ScaleTo(float scale, std::function<void()> onComplete = {});

    Ref<SceneObject> _root;
    Ref<SceneObject> _readyState;
    Ref<SceneObject> _inProgressState;
    Ref<SceneObject> _craftCellsRoot;
    std::vector<Ref<Button>> _craftButtons;
    BOOST_DESCRIBE_CLASS(WorkshopTooltip, (DisposableComponent), (), (),
                         (_root, _readyState, _inProgressState, _craftCellsRoot, _craftButtons))

    Inject<WorkshopCraftService> _crafts;
    Inject<const InventoryContent> _inventoryContent;
    bool _inAnimation = false;
};

} // namespace Game
