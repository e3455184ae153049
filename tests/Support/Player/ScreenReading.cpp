#include "Support/Player/ScreenReading.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/Scene.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Ads/EditorAdOverlay.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandView.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Characters/DropItemView.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Player/ActionPointView.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/CurrencyReceiverView.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Support/Player/Resolve.h"

namespace Game::ScreenReading {
namespace {

template <class View>
std::vector<View*> FindInView()
{
    std::vector<View*> views = Scene::Current().FindComponents<View>();
    std::erase_if(views, [](const View* view) { return !IsInView(view->Object().Position()); });
    return views;
}

SceneObject* IfTouchable(SceneObject* object)
{
    return object && object->IsActive() && CanvasSystem::Current().CanBeTouched(*object) ? object : nullptr;
}

} // namespace

bool IsInView(Vector3 position)
{
    return PositionInsideCameraFrustumHelper::IsInsideCamera(Camera::Main(), position);
}

bool CanAfford(const std::vector<Price>& prices)
{
    return std::ranges::all_of(prices, [](const Price& price) {
        return Resolve<InventoryService>().GetBalance(price.id) >= price.WholeUnits();
    });
}

std::vector<Spot> Spots()
{
    std::vector<Spot> spots;
    for (const DropItemView* bill : FindInView<DropItemView>())
        if (!bill->DropItemId().empty() && !bill->IsBeingCollected())
            spots.push_back({Spot::Kind::Money, bill->Object().Position()});
    for (const ActionPointView* ring : FindInView<ActionPointView>())
        if (ring->Object().GetComponentInChildrenOrNull<Canvas>())
            spots.push_back({Spot::Kind::Ring, ring->Object().Position(), !ring->IsInteractingBlocked()});
    for (const CurrencyReceiverView* pad : FindInView<CurrencyReceiverView>()) {
        const std::vector<Price> price = pad->LeftToPay().Price;
        spots.push_back({Spot::Kind::PaySpot, pad->Object().Position(), CanAfford(price), price});
    }
    return spots;
}

bool IsBuildingSite(Vector3 place)
{
    constexpr float SamePlace = 0.5f;
    return std::ranges::any_of(Scene::Current().FindComponents<InteractionTooltipZoneView>(), [&](const auto* zone) {
        return glm::length(Flat(zone->Object().Position() - place)) < SamePlace;
    });
}

bool IsSomebodyForHireAt(Vector3 place)
{
    const auto waitsThere = [&](const Component* view) {
        constexpr float SamePlace = 0.2f;
        return glm::length(Flat(view->Object().Position() - place)) < SamePlace &&
               view->Object().GetComponentInChildrenOrNull<PlayerTriggerable>();
    };
    return std::ranges::any_of(Scene::Current().FindComponents<ProductionWorkerView>(), waitsThere) ||
           std::ranges::any_of(Scene::Current().FindComponents<GroupWorkersStandView>(), waitsThere);
}

std::optional<Vector3> PointedPlace()
{
    for (const auto& arrow : Resolve<TutorialArrowsService>().ShownArrows())
        if (IsInView(arrow.Position))
            return arrow.Position;
    return Resolve<NavigationService>().Target();
}

bool IsCameraAway()
{
    return Resolve<LevelCameraService>().Animating();
}

SceneObject* FingerTargetOrNull()
{
    const UiTutorialOverlayInfo* overlay = Resolve<UiTutorialOverlayService>().OverlayInfo();
    return overlay ? overlay->FingerPivot.Get() : nullptr;
}

SceneObject* QuestCardOrNull()
{
    const QuestHud* card = Resolve<QuestHudPresenter>().MainQuestHud();
    return card && card->IsQuestPresented() ? IfTouchable(&card->BgRootTransform()) : nullptr;
}

SceneObject* PopupButtonOrNull()
{
    const UiPopup* popup = Resolve<UIService>().GetTopOpenedScreen().first;
    if (!popup)
        return nullptr;
    for (const std::string_view name :
         {"NoThanks", "OkButton", "ClaimButton", "AdsButton", "CloseButton", "FreeButton", "CreateButton"})
        for (const Button* button : popup->Object().GetComponentsInChildren<Button>())
            if (button->Object().Name() == name && button->CanBeClicked() && IfTouchable(&button->Object()))
                return &button->Object();
    return nullptr;
}

SceneObject* AdButtonOrNull()
{
    const auto* ad = Resolve<UIRoots>().SystemRoot().GetComponentInChildrenOrNull<EditorAdOverlay>();
    return ad ? IfTouchable(&ad->Object().GetComponentInChildren<Button>().Object()) : nullptr;
}

std::string QuestTitle()
{
    const QuestHud* card = Resolve<QuestHudPresenter>().MainQuestHud();
    return card && card->IsQuestPresented() ? card->ActiveQuest()->Config->TitleText : "";
}

bool IsOnExpedition()
{
    return Resolve<GameModeService>().GameMode() == GameMode::Expeditions;
}

bool IsPopupOpen()
{
    return Resolve<UIService>().IsShowingScreens();
}

} // namespace Game::ScreenReading
