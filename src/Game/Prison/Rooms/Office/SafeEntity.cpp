/*
 * Gathers rent from resting prisoners into a safe at a fixed gap, and pays it out to the player at
 * an action point. Once loaded, the amount changes through SetCurrentAmount, which saves it,
 * publishes it and redraws the fill. In Build, the view, tooltip, action point and notification
 * come before Load and the stages, because those use them. The current stage sets the capacity,
 * which limits both the rent and money added by force.
 */
#include "Game/Prison/Rooms/Office/SafeEntity.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Saved/ActivePrisonerData.h"
#include "Game/Data/Saved/SafeSaveData.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Data/Sections/SafeContent.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Rooms/Office/SafeNotificationHud.h"
#include "Game/Prison/Rooms/Office/SafeTooltip.h"
#include "Game/Prison/Rooms/Office/SafeView.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Drops/DropItemService.h"
#include "Game/World/Player/ActionPointEntity.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

namespace {

constexpr int MONEY_COUNT_FOR_ANIM = 10;

} // namespace

SafeEntity::SafeEntity(const SafeConfig& config) : UpgradableEntity(TargetType::Safe, config.ID), _config(config) {}

void SafeEntity::Build()
{
    CreateView();
    _actionPoint = Make<ActionPointEntity>(_config.ActionPointConfig, [this] { Claim(); });
    _notification = Make<SafeNotificationHudUIEntity>();
    Load();

    // With 3 upgrade stages in the content and an initial index of 1, the view is asked for
    // StageConfigs(4).
    const auto& upgrades = GetEntry(_upgradesContent->Buildings, Id(), "UpgradesV2.Buildings").Stages;
    CreateStagesController(
        {.stages = _view->StageConfigs(static_cast<int>(upgrades.size()) + _config.InitialStageIndex),
         .initialStageIndex = _config.InitialStageIndex,
         .createStage = [this](int stageIndex) { CreateStage(stageIndex); },
         .disposeStage = [this](int stageIndex) { _view->HideStage(stageIndex); },
         .currencyReceiverPlace = _config.CurrencyReceiverPlace});

    if (_features->IsFeatureEnabled(FeatureType::Safe))
        StartPaymentTimer();
    // The feature may also come on later. The check of _paymentTimer keeps a repeated signal from
    // starting the count over.
    _features->OnFeatureEnabled().Subscribe(*this, [this](FeatureType feature) {
        if (feature == FeatureType::Safe && !_paymentTimer)
            StartPaymentTimer();
    });
    _analyticsContext->UpdateAnalyticsContext().Subscribe(*this, [this] { ReportState(); });
}

void SafeEntity::CreateView()
{
    _view = Instantiate<SafeView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    _view->BuildView();
    _tooltip = Make<SafeTooltipEntity>(SafeReadings{_progress, _amount, _capacity, _secondsToNextPayment},
                                       _view->TooltipRoot().Position());

    auto& triggerable = _view->Object().GetComponent<PlayerTriggerable>();
    triggerable.BuildView();
    triggerable.IsTriggeredByPlayer().Subscribe(*_tooltip, [this](bool isNear) { _tooltip->SetActivatedView(isNear); });
}

void SafeEntity::Load()
{
    // Sets the amount without drawing it, as the stages are created only after this. A negative
    // saved amount counts as 0.
    _amount.Set(std::max(_saves->SafeSaveData().Amount, 0));
    OfferClaim();
}

void SafeEntity::CreateStage(int stageIndex)
{
    _view->ShowStage(stageIndex);
    // The capacity is set before ShowFill, which divides by it. A stage without content keeps the
    // capacity of the one before.
    if (const SafeLevelContent* level = _safeContent->FindSafeLevel(stageIndex))
        _capacity.Set(std::max(level->SafeMaxCapacity, 0));
    ShowFill();
    _tooltip->ReopenIfActive();
}

void SafeEntity::StartPaymentTimer()
{
    // A gap below 1 would make the modulo divide by zero.
    const int gap = std::max(_generalContent->PrisonerRestPaymentGap, 1);
    _paymentTimer = Make<BaseDisposable>();
    // With a gap of 3 the ticks publish 3, 2, 1 and then 3 again. Each tick that publishes 3 also
    // collects, the very first included.
    Every(*_paymentTimer, 1, [this, gap, secondsIntoGap = 0]() mutable {
        _secondsToNextPayment.Set(static_cast<float>(gap - secondsIntoGap));
        if (secondsIntoGap == 0)
            CollectPayment(gap);
        secondsIntoGap = (secondsIntoGap + 1) % gap;
    });
}

// A reward of 30 a minute gives 10 / 60 * 30 = 5 for 10 seconds. Fractions are added up here and
// cut only in CollectPayment, so two prisoners at 2.5 bring 5, not 4.
float SafeEntity::RentFor(int seconds) const
{
    float rent = 0;
    for (const auto& prisoner : _prisoners->ActivePrisoners) {
        const bool pays = prisoner->RestingTimeLeft.Value() > 0 && prisoner->IsInPrison.Value() &&
                          prisoner->Satisfaction.Value() > _prisonersContent->MinimumSatisfactionValueForPayment;
        if (pays) {
            const int perMinute = _prisonersContent->GetPrisoner(*prisoner->Save).RewardRest;
            rent += static_cast<float>(seconds) / 60 * static_cast<float>(perMinute);
        }
    }
    return rent;
}

// With 90 in the safe, a capacity of 100 and a rent of 15.8, the rent is cut to 15 and the sum of
// 105 to 100, so the income is 10. The clamp works on doubles, before the cast to int, so a large
// sum cannot overflow.
void SafeEntity::CollectPayment(int seconds)
{
    const int before = CurrentAmount();
    const double capacity = CurrentMaxSafeCapacity();
    // Without a capacity nothing fits in, but what is there stays.
    const int after = capacity > 0
                          ? static_cast<int>(std::clamp(before + std::trunc(double{RentFor(seconds)}), 0.0, capacity))
                          : before;
    // Set before SetCurrentAmount, whose ShowFill passes it to the notification.
    _lastIncome = after - before;
    SetCurrentAmount(after);
    OfferClaim();
}

void SafeEntity::ForceAddMoney(int moneyCount)
{
    // With 95 of 100 in the safe, 20 adds 5. A negative amount adds nothing, and neither does a
    // safe at or above its capacity.
    const int added = std::clamp(moneyCount, 0, std::max(CurrentMaxSafeCapacity() - CurrentAmount(), 0));
    SetCurrentAmount(CurrentAmount() + added);
    _lastIncome = added;
    OfferClaim();
}

void SafeEntity::Claim()
{
    // The first bill is worth it all. The others are for show.
    for (int bill = 0; bill < MONEY_COUNT_FOR_ANIM; ++bill) {
        const Price value{InventoryItems::Dollar, bill == 0 ? static_cast<float>(CurrentAmount()) : 0};
        _dropItems->DropForPlayer({_config.ActionPointConfig.Position, value, "office"});
    }
    // Must follow the loop, where the first bill reads the amount.
    SetCurrentAmount(0);
    _view->CurrentStage().OpenDoor();
    _tooltip->PlayCollectAnim();
    _onPlayerClaimed.Emit();
}

void SafeEntity::SetCurrentAmount(int amount)
{
    _saves->SetSafeCurrentAmount(amount);
    _amount.Set(amount);
    ShowFill();
    if (amount != 0)
        _tooltip->ReopenIfActive();
}

void SafeEntity::ShowFill()
{
    // Without a capacity the progress is 0, which avoids a division by zero.
    const int capacity = CurrentMaxSafeCapacity();
    const auto amount = static_cast<float>(CurrentAmount());
    _view->CurrentStage().UpdateView(CurrentAmount(), capacity);
    _progress.Set(capacity > 0 ? amount / static_cast<float>(capacity) : 0);
    _notification->OnProgressUpdated(_progress.Value(), amount, static_cast<float>(_lastIncome));
}

void SafeEntity::OfferClaim()
{
    if (CurrentAmount() > 0)
        _actionPoint->Activate();
}

void SafeEntity::ReportState()
{
    enum { Empty, Filling, Full };
    const int amount = CurrentAmount();
    // Sends 0, 1 or 2. Empty is tested first, so a safe with neither money nor capacity reports
    // Empty, not Full.
    _analyticsContext->UpdateSafeMax(amount <= 0 ? Empty : amount < CurrentMaxSafeCapacity() ? Filling : Full);
}

} // namespace Game
