/*
 * Answers what can be known from the screen by asking the game's services and the views in the
 * scene. Spots keeps only what is in view, and the card, popup and ad queries put their result
 * through a touch test, so that null means there is nothing to tap. PointedPlace joins the arrows,
 * the quest's target and the guide path into the one place that Lead follows. The only state kept
 * here is seesFromAbove, which lifts the camera's limit while FromAbove runs.
 */
#include "Support/Player/ScreenReading.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Render/Camera.h"
#include "Game/Data/Map/ExpeditionCarConfig.h"
#include "Game/Data/Map/OfficeRoomConfig.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Ads/EditorAdOverlay.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandView.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Characters/DropItemView.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Player/ActionPointView.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/CurrencyReceiverView.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Support/Player/Resolve.h"
#include "Support/Player/Sight.h"

namespace Game::ScreenReading {
namespace {

template <class View>
std::vector<View*> FindInView()
{
    std::vector<View*> views = Sight::All<View>();
    std::erase_if(views, [](const View* view) { return !IsInView(view->Object().Position()); });
    return views;
}

SceneObject* IfTouchable(SceneObject* object)
{
    // Null may come in and goes out again, so callers can pass on a failed search without a check
    // of their own.
    return object && object->IsActive() && CanvasSystem::Current().CanBeTouched(*object) ? object : nullptr;
}

/// An arrow over a building means the tooltip beside it, to which the card's magnifier leads.
Vector3 WhatIsMeantBy(Vector3 arrow)
{
    constexpr float BesideIt = 6;
    const std::optional<ActiveQuest>& quest = Resolve<QuestService>().MainQuest();
    const Vector3 site = quest ? quest->Logic->TargetPosition() : arrow;
    // With the site 4 away from the arrow, the site is returned; at 7, the arrow. Without a quest
    // both are the same point, so the arrow comes back either way.
    return IsBuildingSite(site) && glm::length(Flat(site - arrow)) < BesideIt ? site : arrow;
}

template <class Config>
bool IsRingOfAny(const std::vector<const Config*>& configs, Vector3 ring)
{
    constexpr float SamePlace = 0.1f;
    // Null entries in the list are skipped. A ring is matched to its config by position over the
    // ground, so a difference in height does not matter.
    return std::ranges::any_of(configs, [&](const Config* config) {
        return config && glm::length(Flat(config->ActionPointConfig.Position - ring)) < SamePlace;
    });
}

// IsInView reads this, so it widens whatever filters through that function, GoodsSpots included.
bool seesFromAbove = false;

} // namespace

bool IsInView(Vector3 position)
{
    return seesFromAbove || PositionInsideCameraFrustumHelper::IsInsideCamera(Camera::Main(), position);
}

void FromAbove(const std::function<void()>& look)
{
    seesFromAbove = true;
    // The guard clears the flag even if look throws. It does not restore an earlier value, so
    // calls must not nest: the inner one would end the wide view for both.
    const ScopeExit down([] { seesFromAbove = false; });
    look();
}

bool CanAfford(const std::vector<Price>& prices)
{
    // A balance equal to the price is enough, and an empty list counts as affordable.
    return std::ranges::all_of(prices, [](const Price& price) {
        return Resolve<InventoryService>().GetBalance(price.id) >= price.WholeUnits();
    });
}

std::vector<Spot> Spots()
{
    std::vector<Spot> spots;
    // A bill without an id, or one that is already being collected, gives no spot to walk to.
    for (const DropItemView* bill : FindInView<DropItemView>())
        if (!bill->DropItemId().empty() && !bill->IsBeingCollected())
            spots.push_back({.kind = Spot::Kind::Money,
                             .position = bill->Object().Position(),
                             .bringsDollars = bill->DropItemId() == InventoryItems::Dollar});
    const ConfigCache& level = Resolve<ConfigSearchService>().ConfigCache();
    // A ring counts only with a canvas below it. A blocked one is still listed, but as not usable,
    // and one at a safe's action point is marked as bringing dollars.
    for (const ActionPointView* ring : FindInView<ActionPointView>()) {
        const Vector3 place = ring->Object().Position();
        // The truck's ring only opens its popup.
        if (ring->Object().GetComponentInChildrenOrNull<Canvas>() && !IsRingOfAny(level.ExpeditionCars, place))
            spots.push_back(
                {Spot::Kind::Ring, place, !ring->IsInteractingBlocked(), {}, IsRingOfAny(level.Safes, place)});
    }
    for (const CurrencyReceiverView* pad : FindInView<CurrencyReceiverView>()) {
        // The price goes into the spot, so that Lead can test it against the balance again when
        // the pad is out of view.
        const std::vector<Price> price = pad->LeftToPay().Price;
        spots.push_back({Spot::Kind::PaySpot, pad->Object().Position(), CanAfford(price), price});
    }
    return spots;
}

bool IsBuildingSite(Vector3 place)
{
    constexpr float SamePlace = 0.5f;
    // Zones out of view are tested too, since Lead also asks about a place that it only remembers.
    return std::ranges::any_of(Sight::All<InteractionTooltipZoneView>(), [&](const auto* zone) {
        return glm::length(Flat(zone->Object().Position() - place)) < SamePlace;
    });
}

bool IsSomebodyForHireAt(Vector3 place)
{
    const auto waitsThere = [&](const Component* view) {
        // An arrow leads before him, not into him.
        constexpr float BesideHim = 1.2f;
        // Being near is not enough: the view also needs a PlayerTriggerable on it or below it, or
        // it does not count as for hire.
        return glm::length(Flat(view->Object().Position() - place)) < BesideHim &&
               view->Object().GetComponentInChildrenOrNull<PlayerTriggerable>();
    };
    return std::ranges::any_of(Sight::All<ProductionWorkerView>(), waitsThere) ||
           std::ranges::any_of(Sight::All<GroupWorkersStandView>(), waitsThere);
}

std::optional<Vector3> PointedPlace()
{
    // Arrows out of view are skipped, while the end of the guide path is taken wherever it lies.
    for (const auto& arrow : Resolve<TutorialArrowsService>().ShownArrows())
        if (IsInView(arrow.Position))
            return WhatIsMeantBy(arrow.Position);
    return EndOfGuidePath();
}

std::optional<Vector3> EndOfGuidePath()
{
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
    // The order of the names is the priority, so they form the outer loop: a popup with both
    // ClaimButton and AdsButton gives ClaimButton, wherever the two stand in the hierarchy.
    for (const std::string_view name :
         {"NoThanks", "OkButton", "ClaimButton", "AdsButton", "CloseButton", "FreeButton", "CreateButton"})
        for (const Button* button : popup->Object().GetComponentsInChildren<Button>())
            if (button->Object().Name() == name && button->CanBeClicked() && IfTouchable(&button->Object()))
                return &button->Object();
    return nullptr;
}

SceneObject* AdButtonOrNull()
{
    // The first button found under the overlay is taken, so an overlay has to have one.
    const auto* ad = Resolve<UIRoots>().SystemRoot().GetComponentInChildrenOrNull<EditorAdOverlay>();
    return ad ? IfTouchable(&ad->Object().GetComponentInChildren<Button>().Object()) : nullptr;
}

std::string QuestTitle()
{
    const QuestHud* card = Resolve<QuestHudPresenter>().MainQuestHud();
    // There is no touch test here, so a card that cannot be touched for now keeps its title. Once
    // no quest is presented, the title is empty, and Lead takes that for a change and forgets its
    // place.
    return card && card->IsQuestPresented() ? card->ActiveQuest()->Config->TitleText : "";
}

SceneObject& Tooltips()
{
    return Resolve<UIRoots>().IngameOverlayTooltipObjectsRoot();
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
