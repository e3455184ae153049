/*
 * Builds the bubble that pops up over the workshop and fills it with one cell per running craft.
 * BuildView wires the buttons, creates the cells and grows the root from nothing; Hide shrinks it
 * again and reports back when that is done. A cell then lives off its craft's timer, whose updates
 * redraw it. The cell list is read once, in BuildView, so a craft started later gets no cell in a
 * bubble that is already open.
 */
#include "Game/Prison/Workshop/WorkshopTooltip.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Prison/Workshop/CraftSigns.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/ResourceMap/Shared_UI/WorkshopTooltipCraftCell.h"
#include "Game/Services/Screens/FollowLogic.h"

namespace Game {

void WorkshopTooltipCraftCell::Initialize(const AssetLink<Sprite>& icon, std::shared_ptr<GameTimer> timer)
{
    _icon->SetSprite(icon.Path());
    _timer = std::move(timer);
    // The gear must spin before the subscription below: that one also updates the view straight
    // away, and for a finished craft this has to stop the gear again.
    SpinGear(*_gear);
    _timer->OnUpdated().SubscribeStartingWith(Disposables(), [this] { UpdateView(); });
}

void WorkshopTooltipCraftCell::UpdateView()
{
    const bool isReady = _timer->IsCompleted();
    _gear->SetActive(!isReady);
    _checkmark->SetActive(isReady);
    _progressBar->Object().SetActive(!isReady);
    _progressBar->SetProgress(ShareLeft(*_timer));
    if (isReady)
        Tweens::KillAll(*_gear);
}

void WorkshopTooltip::BuildView(Vector3 worldPosition)
{
    for (const Ref<Button>& button : _craftButtons)
        button->OnClick().Subscribe(Disposables(), [this] { _crafts->OpenShowCraftPopup(); });
    CreateCraftCells();
    AddToDisposables(Make<FollowLogic>(FollowPositionData{worldPosition}, *_root));
    _root->SetLocalScale(Vector3(0));
    ScaleTo(1);
}

// Either the ready state or the in-progress state is on, depending on whether the list is empty.
void WorkshopTooltip::CreateCraftCells()
{
    std::vector<const WorkshopCraftSlotLogic*> crafts = _crafts->GetAllRunningCrafts();
    _readyState->SetActive(crafts.empty());
    _inProgressState->SetActive(!crafts.empty());

    // Stable, so crafts with the same start time keep the order in which the service gave them.
    std::ranges::stable_sort(crafts, {}, [](const auto* craft) { return craft->CurrentTimer()->StartTime(); });
    for (const WorkshopCraftSlotLogic* craft : crafts) {
        const InventoryItem& result = _inventoryContent->GetItem(craft->CurrentRecipe()->ResultResource);
        Instantiate<WorkshopTooltipCraftCell>(Disposables(), ResourceMap::Shared_UI::WorkshopTooltipCraftCell,
                                              *_craftCellsRoot)
            ->Initialize(result.IconLink, craft->CurrentTimer());
    }
}

void WorkshopTooltip::Hide(std::function<void()> onComplete)
{
    ScaleTo(0, std::move(onComplete));
}

void WorkshopTooltip::ScaleTo(float scale, std::function<void()> onComplete)
{
    constexpr float Seconds = 0.15f;
    // Ends a scaling that is still under way, so that a Hide during the growth doesn't leave two
    // tweens pulling at one scale.
    Tweens::KillAll(*_root);
    _inAnimation = true;
    Tweens::Scale(*_root, scale, Seconds).SetEase(Ease::Linear).OnComplete(*this, [this, onComplete] {
        // Cleared before the callback, which therefore already sees InAnimation() as false.
        _inAnimation = false;
        if (onComplete)
            onComplete();
    });
}

SceneObject& WorkshopTooltip::TutorialFingerPivot() const
{
    // Asks for activity in the hierarchy, so a button whose own flag is on but whose parent is off
    // is passed over.
    for (const Ref<Button>& button : _craftButtons)
        if (button->Object().IsActiveInHierarchy())
            return button->Object();
    throw std::logic_error("The workshop's tooltip shows no button");
}

} // namespace Game
