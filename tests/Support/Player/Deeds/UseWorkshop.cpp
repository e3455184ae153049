/*
 * Gets the workshop's popup open and then works through its buttons. OpenWorkshop keeps the HUD
 * button that Look finds and taps it while its notification is active; otherwise it goes by the
 * pointed place and the tooltip there. Craft acts only while the popup is the topmost screen. Both
 * have to be called again and again, since a tap comes only after the reading time.
 */
#include "Support/Player/Deeds/UseWorkshop.h"

#include "Game/Prison/Workshop/Popup/WorkshopCraftSlot.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItem.h"
#include "Game/Prison/Workshop/WorkshopButtonView.h"
#include "Game/Prison/Workshop/WorkshopEntity.h"
#include "Game/Prison/Workshop/WorkshopTooltip.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Support/Player/CardReading.h"
#include "Support/Player/Sight.h"

namespace Game::Deeds {
namespace {

constexpr float SameWorkshop = 0.5f;

SceneObject* NextButtonOrNull(const WorkshopPopup& popup)
{
    // Claims come before crafts, and the first match in each list wins. So the choice holds from
    // call to call while the popup stays the same, and the reading time does not start over.
    for (const Ref<WorkshopCraftSlot>& slot : popup.CraftSlots())
        if (slot->CanClaim())
            return &slot->ClaimTutorialFingerPivot();
    for (const Ref<WorkshopPopupCraftItem>& item : popup.CraftItems())
        if (item->IsHighlighted() && item->CanCraft())
            return &item->CraftTutorialFingerPivot();
    return nullptr;
}

} // namespace

bool Craft::TryMove()
{
    const auto* popup =
        dynamic_cast<WorkshopPopup*>(Container::Innermost().Resolve<UIService>().GetTopOpenedScreen().first);
    SceneObject* button = popup ? NextButtonOrNull(*popup) : nullptr;
    if (button)
        _body.TapAfterReading(*button);
    return button != nullptr;
}

void OpenWorkshop::Look(const std::vector<Spot>&)
{
    _hudButton = Sight::FirstOrNull<WorkshopButtonView>();
}

bool OpenWorkshop::TryMove()
{
    const WorkshopButtonView* hud = _hudButton.Get();
    if (hud && hud->Object().Find("Notification").IsActive()) {
        _body.TapAfterReading(hud->MainButton());
        return true;
    }

    const std::optional<Vector3>& place = _lead.PointedPlace();
    const auto* workshop = Container::Innermost().Resolve<EntitySearchService>().GetSingleEntityOrNull<WorkshopEntity>(
        TargetType::Workshop);
    // The pointed place has to lie within 0.5 of the workshop, and the card has to show a price
    // with nothing lacking, or he would go there without the goods.
    if (!hud || !place || !workshop || PlayerBody::Distance(*place, workshop->Config().Position) > SameWorkshop ||
        !ScreenReading::CardShowsPrice() || !ScreenReading::LackingOnTheCard().empty())
        return false;
    if (const Ref<WorkshopTooltip>& tooltip = workshop->Tooltip(); tooltip && tooltip->IsInView())
        _body.TapAfterReading(tooltip->TutorialFingerPivot());
    else
        _body.StandAt(*place);
    return true;
}

} // namespace Game::Deeds
