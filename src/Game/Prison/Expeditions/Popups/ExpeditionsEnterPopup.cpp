/*
 * Runs the popup from which an expedition starts. BuildView wires the buttons, starts a per-frame
 * refresh of timer and fuel, and fills in the next level's picture and finds. Paid entry shows the
 * fuel flying off, then subtracts the price and switches mode; free entry switches straight away.
 * A refill adds the fuel first and animates afterwards. During a flight, _isFuelFlying stops the
 * refresh from overwriting the counter.
 */
#include "Game/Prison/Expeditions/Popups/ExpeditionsEnterPopup.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Timers.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Expeditions/ExpeditionGlobalSaveService.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionEnterPopupAnimation.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionResourceCell.h"
#include "Game/ResourceMap/Shared_UI/ExpeditionsEnterPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Cloud/ServerTimeService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/ProgressBarView.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Levels/ConfigCache.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

constexpr const char* Placement = "expeditions";
constexpr const char* BlockerId = "ExpeditionsEnterPopup";

} // namespace

void ExpeditionsEnterPopup::Open(UIService& ui, const BaseDisposable& owner)
{
    ui.Show<ExpeditionsEnterPopup>(owner,
                                   {UIScreenType::ExpeditionEnterPopup, ResourceMap::Shared_UI::ExpeditionsEnterPopup,
                                    MultiScreenStrategy::ShowNowHideOthers},
                                   &ExpeditionsEnterPopup::BuildView);
}

void ExpeditionsEnterPopup::BuildView()
{
    BuildFrame();
    // Flights move the counter through this callback, so it is handed over before any button can
    // start one.
    _animation->BuildView([this](float amount) { SetFuelAmount(amount); });
    BuildGoButtons();
    BuildRefillOptions();

    _newFuelTimer->BuildView(_timerValue);
    EveryFrame(*this, [this] { UpdateTimerValue(); });
    // Fills timer and counter at once, rather than leaving them for the first frame callback.
    UpdateTimerValue();

    SetupRewards();
    Lumeno::trackRewardedOffer(AdsPlacements::REWARDED_GET_FUEL, _analyticsContext->Json(),
                               Lumeno::LMEventLimit::Enabled);
    OnShow();
}

SceneObject& ExpeditionsEnterPopup::PivotFreeButton() const
{
    return _freeGoButton->Object();
}

void ExpeditionsEnterPopup::BuildGoButtons()
{
    _freeGoButton->OnClick().Subscribe(*this, [this] { EnterExpedition(); });
    // The button only shows its price. That is paid as the mode changes, so that no kill takes the fuel without the
    // trip.
    _goButton->UpdatePrice(_content->EnterPrice);
    _goButton->Object().GetComponent<Button>().OnClick().Subscribe(*this, [this] { HandleGoClicked(); });

    const bool isUnlocked = _features->IsFeatureEnabled(FeatureType::Expeditions);
    // The paid button and the closing button appear together, and the free one takes their place
    // while the feature is off.
    _goButton->Object().SetActive(isUnlocked);
    _closeButton->Object().SetActive(isUnlocked);
    _freeGoButton->Object().SetActive(!isUnlocked);
}

void ExpeditionsEnterPopup::BuildRefillOptions()
{
    for (const Ref<Image>& icon : _rewardIcons)
        icon->SetSprite(_inventoryContent->GetItem(_content->EnterPrice.id).IconLink.Path());
    // One refill gives exactly one entry price, so the text is that price with a plus sign.
    for (const Ref<LocalizedText>& text : _rewardAmountTexts)
        text->SetValue("+" + _content->EnterPrice.ToPriceString());

    _gemsButton->BuildView(
        {InventoryItems::Gem, static_cast<float>(_adsContent->SkipRewardAdsPriceInGems)},
        [this] { HandleClaimRewardAsync("hard", _gemsButton->Object()).Forget(); }, Placement);
    _rewardedButton->BuildView([this] { HandleClaimRewardAsync("rv", _rewardedButton->Object()).Forget(); },
                               {AdsPlacements::REWARDED_GET_FUEL, AdsPlacements::REWARDED_GET_FUEL});
    // Decided once, as the popup is built: a full tank offers no refills.
    _refillOptions->SetActive(Fuel() < MaxFuel());
}

void ExpeditionsEnterPopup::SetupRewards()
{
    const auto& levels = _levels->Expeditions();
    // The save service is told how many expedition levels there are and picks the index; at()
    // throws if it is out of range.
    const LevelConfig& next = *levels.at(_expeditions->GetLevelNumber(static_cast<int>(levels.size())));
    _levelName->SetValue("level_" + next.Id);
    _picture->SetSprite(fmt::format("sprites/ui/{}.png", next.Id));
    // The count of 0 makes each cell hide its amount, so only the icons tell what may be found.
    for (const InventoryItem* item : InExpeditionOrder(FindableItems(next), *_inventoryContent))
        ExpeditionResourceCell::Create(*_rewardsRoot, *item, 0, false);
}

std::vector<std::string> ExpeditionsEnterPopup::FindableItems(const LevelConfig& level) const
{
    // Duplicates are allowed in this list, as InExpeditionOrder drops them together with ids that
    // are no items.
    std::vector<std::string> items{_upgrades->GetCurrentExpeditionItem().value_or("")};
    const ConfigCache configs(level);
    for (const DestructibleObjectConfig* object : configs.DestructibleObjects) {
        const DestructibleObjectData& kind = _remoteData->GetDestructibleObject(object->OriginalObjectID);
        // Only what the present hammer can break counts: at hammer level 2, an object that needs 3
        // is passed over and one that needs 2 is kept. Flammable objects are left out whatever the
        // level.
        if (kind.IsFlammable || kind.MinLevelTool > _saves->ToolSaveData().HammerLevel)
            continue;
        for (const auto* rewards : {&kind.RewardForStage, &kind.RewardForDestroy})
            for (const ResourceReward& reward : *rewards)
                if (reward.Count > 0)
                    items.push_back(reward.ResourceItem);
    }
    return items;
}

int ExpeditionsEnterPopup::Fuel() const
{
    return _inventory->GetBalance(_content->EnterPrice.id);
}

int ExpeditionsEnterPopup::MaxFuel() const
{
    return _inventoryContent->GetItem(_content->EnterPrice.id).MaxAmount;
}

void ExpeditionsEnterPopup::UpdateTimerValue()
{
    // Clamped at zero: a restore due at 100 with the server at 130 would otherwise show -30.
    _timerValue.Set(static_cast<float>(
        std::max<int64_t>(_inventory->GetNextRestore(_content->EnterPrice.id) - _serverTime->TimeStamp(), 0)));
    _timerRoot->SetActive(Fuel() < MaxFuel());
    // Checked every frame, since fuel may be restored or bought while the popup is open.
    _goButton->CheckSufficient();
    if (!_isFuelFlying)
        SetFuelAmount(static_cast<float>(Fuel()));
}

void ExpeditionsEnterPopup::SetFuelAmount(float amount)
{
    _fuelCounter->SetValue("{0}/{1}", {static_cast<int>(amount), MaxFuel()});
    // The bar keeps the fraction that the counter cuts off: 4.7 of 10 reads 4/10 but fills 0.47.
    // The lower bound of 1 avoids dividing by zero when the item has no limit.
    _fuelBar->SetProgress(amount / static_cast<float>(std::max(MaxFuel(), 1)));
}

void ExpeditionsEnterPopup::HandleGoClicked()
{
    if (_goButton->CheckSufficient()) {
        _audio->PlaySound(Sounds::ButtonClick);
        EnterExpeditionWithGasAsync().Forget();
    } else {
        _audio->PlaySound(Sounds::ButtonFailedClick);
        // The text removes itself after its lifetime, so nothing here keeps hold of it.
        Instantiate<NotEnoughFuelFloatingText>(*this, _floatingTextTemplate, *_floatingTextSpawnPoint)->BuildView();
    }
}

Task<> ExpeditionsEnterPopup::EnterExpeditionWithGasAsync()
{
    const int price = _content->EnterPrice.WholeUnits();
    {
        _blockers->Block(Blocker::Cinematic, BlockerId);
        // Lifts the block at the end of this scope, even if the flight ends with an exception.
        const ScopeExit unblock([this] { _blockers->Unblock(Blocker::Cinematic, BlockerId); });
        // The balance is still whole here, and an outgoing flight does not move the counter, so
        // the lowered number is set by hand. With 10 fuel and a price of 4 it shows 6, which the
        // subtraction below then makes true.
        SetFuelAmount(static_cast<float>(Fuel() - price));
        const Task<> flight = FlyFuelAsync(Fuel() - price, -price, _counterIcon, _goButtonFlightRoot);
        co_await flight;
    }
    _inventory->Subtract(_content->EnterPrice, Placement);
    EnterExpedition();
}

void ExpeditionsEnterPopup::EnterExpedition()
{
    // Closing has to come first, because the switch ends this popup; nothing of it may be used
    // after that call.
    Close(true);
    _modes->SwitchToExpedition(); // ends this popup, and all of its mode
}

Task<> ExpeditionsEnterPopup::HandleClaimRewardAsync(std::string source, Ref<SceneObject> button)
{
    // Read before the grant, so that the flight shows the real difference in balance rather than
    // the nominal refill.
    const int before = Fuel();
    _inventory->Add(_content->EnterPrice, Placement);
    // The source, "hard" for gems or "rv" for a rewarded ad, goes only into the event; the fuel
    // granted is the same.
    Lumeno::trackEvent("expedition_energy", _expeditions->EnterCount(), _content->EnterPrice.WholeUnits(), source,
                       _analyticsContext->Json());
    return FlyFuelAsync(before, Fuel() - before, button, _counterIcon);
}

Task<> ExpeditionsEnterPopup::FlyFuelAsync(int before, int change, Ref<SceneObject> from, Ref<SceneObject> to)
{
    _isFuelFlying = true;
    SetButtonsInteractable(false);
    // Runs on any way out of the coroutine. The buttons are touched only if the popup is not
    // disposed, for the flight may end with it.
    const ScopeExit landed([this] {
        _isFuelFlying = false;
        if (!Disposed())
            SetButtonsInteractable(true);
    });
    // Gains animate the counter; on entry the change is negative and the counter has already been
    // set.
    const Task<> flight = _animation->LaunchFuelFlightAsync(before, change, from, to, change > 0);
    co_await flight;
}

void ExpeditionsEnterPopup::SetButtonsInteractable(bool interactable)
{
    // The free button is not among these, as no fuel flies on that path.
    _goButton->SetInteractable(interactable);
    _gemsButton->SetInteractable(interactable);
    _rewardedButton->SetInteractable(interactable);
    _closeButton->SetInteractable(interactable);
}

} // namespace Game
