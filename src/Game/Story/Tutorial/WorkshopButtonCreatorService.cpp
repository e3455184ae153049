/*
 * Creates the workshop button when the level is built, or later when the Workshop feature is
 * enabled. A click on a crafted resource in the quest HUD then shows a finger on that button for a
 * short time. The button reference links the two: until it is set, such clicks do nothing.
 */
#include "Game/Story/Tutorial/WorkshopButtonCreatorService.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/Workshop/WorkshopButtonView.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/ResourceMap/Shared_UI/WorkshopButton.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"

namespace Game {

WorkshopButtonCreatorService::WorkshopButtonCreatorService(WorkshopCraftService& crafts,
                                                           const QuestHudPresenter& questHud,
                                                           InGameButtonsHudUIService& hud,
                                                           UiTutorialOverlayService& overlay, FeaturesService& features)
    : _crafts(crafts), _hud(hud), _overlay(overlay), _features(features)
{
    // Subscribed from the start, so a click can come before the button exists; PointAtButtonAsync
    // checks for that.
    questHud.OnFocusCraftResourceClicked().Subscribe(*this, [this] { PointAtButtonAsync().Forget(); });
}

void WorkshopButtonCreatorService::BuildLevel()
{
    if (_features.IsFeatureEnabled(FeatureType::Workshop)) {
        CreateButton();
        return;
    }
    // The filter matters for the single use: without it, the first feature of any kind would use
    // up the subscription and create the button too early.
    _features.OnFeatureEnabled().SubscribeOnce(
        *this, [](FeatureType feature) { return feature == FeatureType::Workshop; },
        [this](FeatureType) { CreateButton(); });
}

void WorkshopButtonCreatorService::CreateButton()
{
    // Keeps a second call from putting another button on the HUD.
    if (_button)
        return;
    _button = Instantiate<WorkshopButtonView>(*this, ResourceMap::Shared_UI::WorkshopButton,
                                              _hud.GetRootByType(HudRootType::WorkshopButton));
    _button->BuildView(_crafts);
}

Task<> WorkshopButtonCreatorService::PointAtButtonAsync()
{
    constexpr float FingerSeconds = 2;
    // Another finger stays: a step may count on it.
    if (!_button || _overlay.HasOverlay())
        co_return;
    // The finger shows as long as this guard lives. It is a local of the coroutine, so it lasts
    // through the wait below and goes when the coroutine ends.
    const Guard finger =
        _overlay.ShowWhileHeld({.UiToHighlight = _button->Object(), .FingerPivot = _button->MainButton()});
    co_await Seconds(FingerSeconds);
}

} // namespace Game
