/*
 * Declares the popup that sells fuel and starts the trip. Open shows it through the UI service,
 * which calls BuildView to wire up the scene references. From then on the inventory balance drives
 * the counter each frame, except while a fuel flight is running. The going and refilling paths
 * share one flight routine, which switches the buttons off and on.
 */
#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Core/Task.h"
#include "Game/Economy/Hud/PopupWithCounters.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {
class Image;
class Template;
} // namespace Engine

namespace Game {

class AnalyticsContextService;
class BlockerService;
class CurrencyButtonView;
class ExpeditionEnterPopupAnimation;
class ExpeditionGlobalSaveService;
class FeaturesService;
class GameModeService;
class GlobalSaveService;
class IAudioService;
class InventoryService;
class LocalizedText;
class ProgressBarView;
class RemoteDataService;
class RewardedButtonView;
class ServerTimeService;
class UIService;
class UITimerView;
class UpgradesService;
struct AdsContent;
struct ExpeditionsContent;
struct LevelConfig;
struct LevelsContent;

/// Shows the fuel and what the next level holds, sells fuel, and starts the expedition. Until the feature is on, the
/// trip is free and cannot be declined.
class ExpeditionsEnterPopup final : public PopupWithCounters {
public:
    /// The one way to it, for the truck and for the HUD.
    static void Open(UIService& ui, const BaseDisposable& owner);

    void BuildView();

    /// Where the tutorial points.
    SceneObject& PivotFreeButton() const;

private:
    void BuildGoButtons();
    void BuildRefillOptions();
    void SetupRewards();
    // May hold repeats; the caller sorts them and removes duplicates.
    std::vector<std::string> FindableItems(const LevelConfig& level) const;

    // The balance of whichever item the entry price is in; MaxFuel is that same item's limit.
    int Fuel() const;
    int MaxFuel() const;
    void UpdateTimerValue();
    // Takes a float because the flight's tween passes in-between values.
    void SetFuelAmount(float amount);

    void HandleGoClicked();
    // Takes the price only after the flight has landed.
    Task<> EnterExpeditionWithGasAsync();
    void EnterExpedition();
    // Grants the fuel at once; the returned task covers just the animation. The button is where
    // the flight starts.
    Task<> HandleClaimRewardAsync(std::string source, Ref<SceneObject> button);
    /// With the buttons off, however it ends.
    Task<> FlyFuelAsync(int before, int change, Ref<SceneObject> from, Ref<SceneObject> to);
    void SetButtonsInteractable(bool interactable);

    Ref<Image> _picture;
    Ref<LocalizedText> _levelName;
    Ref<SceneObject> _rewardsRoot;
    // Shows the price but does not charge it; the click is handled by the Button on the same
    // object.
    Ref<CurrencyButtonView> _goButton;
    // Shown instead of the paid button while the feature is off.
    Ref<Button> _freeGoButton;
    Ref<SceneObject> _goButtonFlightRoot;
    // Shown only if the tank was not full when the popup was built.
    Ref<SceneObject> _refillOptions;
    std::vector<Ref<Image>> _rewardIcons;
    std::vector<Ref<LocalizedText>> _rewardAmountTexts;
    Ref<CurrencyButtonView> _gemsButton;
    Ref<RewardedButtonView> _rewardedButton;
    // Hidden while the fuel is at its limit.
    Ref<SceneObject> _timerRoot;
    Ref<UITimerView> _newFuelTimer;
    Ref<ProgressBarView> _fuelBar;
    Ref<LocalizedText> _fuelCounter;
    Ref<SceneObject> _counterIcon;
    Ref<ExpeditionEnterPopupAnimation> _animation;
    // Instantiated anew for each click that the fuel cannot cover.
    std::shared_ptr<const Template> _floatingTextTemplate;
    Ref<SceneObject> _floatingTextSpawnPoint;
    BOOST_DESCRIBE_CLASS(ExpeditionsEnterPopup, (PopupWithCounters), (), (),
                         (_picture, _levelName, _rewardsRoot, _goButton, _freeGoButton, _goButtonFlightRoot,
                          _refillOptions, _rewardIcons, _rewardAmountTexts, _gemsButton, _rewardedButton, _timerRoot,
                          _newFuelTimer, _fuelBar, _fuelCounter, _counterIcon, _animation, _floatingTextTemplate,
                          _floatingTextSpawnPoint))

    Inject<InventoryService> _inventory;
    Inject<const ExpeditionsContent> _content;
    Inject<const AdsContent> _adsContent;
    Inject<const LevelsContent> _levels;
    Inject<GameModeService> _modes;
    Inject<ServerTimeService> _serverTime;
    Inject<RemoteDataService> _remoteData;
    Inject<ExpeditionGlobalSaveService> _expeditions;
    Inject<GlobalSaveService> _saves;
    Inject<BlockerService> _blockers;
    Inject<FeaturesService> _features;
    Inject<UpgradesService> _upgrades;
    Inject<AnalyticsContextService> _analyticsContext;
    Inject<IAudioService> _audio;

    // Seconds-style countdown to the next restore, at least 0, which the timer view was given in
    // BuildView.
    ReactiveProperty<float> _timerValue{*this};
    /// The counter follows the flight meanwhile, not the balance.
    bool _isFuelFlying = false;
};

} // namespace Game
