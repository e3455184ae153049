/*
 * Shows how full a shelf is in a bubble that follows its position on the screen. The creator
 * entity holds the current bubble and decides when one appears or goes; the view redraws itself on
 * changes of fullness and destroys its own object after shrinking.
 */
#include "Game/Prison/Rooms/Supply/CapacityBubble.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/ShelfConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/ResourceMap/Shared_UI/ShelfCapacityBubble.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/UIRoots.h"

namespace Game {

namespace {

constexpr float BubbleShowSeconds = 0.35f;
constexpr float HideSeconds = 0.15f;

} // namespace

void CapacityBubbleView::BuildView(const ShelfConfig& shelf, CarryType carryType)
{
    AddDisposable(Make<FollowLogic>(FollowPositionData{shelf.Position}, *_root));
    // Redraws for a change of any shelf, whichever one is reported. The lambda holds `shelf` by
    // reference, so the config must outlive the view.
    _shelves->ShelvesFullnessChanged().Subscribe(*this, [this, &shelf](const ShelfConfig*) { Redraw(shelf); });
    Redraw(shelf);
    _resourceIcon->SetSprite(_inventoryContent->GetCarryItem(carryType).SpriteLink.Path());

    // Starts from nothing, so that the tween has something to grow from.
    _content->SetLocalScale(Vector3(0));
    Tweens::Scale(*_content, 1, BubbleShowSeconds).SetEase(_showCurve);
}

void CapacityBubbleView::Redraw(const ShelfConfig& shelf)
{
    const auto [current, total] = _shelves->GetState(shelf);
    // A needs room shelf alerts when empty, any other when full. Of 8 places, 0 alerts on the
    // first kind and 8 on the second; 3 alerts on neither.
    const bool alerts = IsNeedsRoomShelf(shelf) ? current <= 0 : current >= total;
    _capacityText->SetText(alerts ? fmt::format("<color=#FF1D1D>{0}</color>/{1}", current, total)
                                  : fmt::format("{0}/{1}", current, total));
    _alertIcon->SetActive(alerts);
}

void CapacityBubbleView::Hide()
{
    // The opening tween may still run, and would go on writing the same scale.
    Tweens::KillAll(*_content);
    Tweens::Scale(*_content, 0, HideSeconds).SetEase(Ease::Linear).OnComplete(*this, [this] { Object().Destroy(); });
}

void CapacityBubbleCreatorEntity::CreateBubble()
{
    if (_bubble || Disposed())
        return;
    _bubble = Instantiate<CapacityBubbleView>(*this, ResourceMap::Shared_UI::ShelfCapacityBubble,
                                              _uiRoots->IngameTooltipObjectsRoot());
    _bubble->BuildView(_shelf, _carryType);
}

void CapacityBubbleCreatorEntity::DisposeBubble()
{
    // Emptied before hiding, so `CreateBubble` can make a new bubble while the old one still
    // shrinks.
    if (const Ref<CapacityBubbleView> bubble = std::exchange(_bubble, {}))
        bubble->Hide();
}

} // namespace Game
