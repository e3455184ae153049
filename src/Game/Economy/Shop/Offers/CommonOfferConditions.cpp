/*
 * Implements the conditions that any offer may name in its config, one handler class for each
 * kind. Some handlers work out the answer whenever they are asked. Others subscribe to a service
 * and keep the latest answer in `_isFulfilled`, so that being asked costs nothing. `ResetHandler`
 * starts a condition over after it has been used. Most state belongs to the services, which the
 * handlers receive by injection, and the configs are held by reference, so they must outlive the
 * handlers.
 */
#include "Game/Economy/Shop/Offers/CommonOfferConditions.h"

#include "Engine/Container/Inject.h"
#include "Engine/Core/Clock.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Data/Sections/OfferConditionConfigs.h"
#include "Game/Data/Values/RewardInfo.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/OfferSaveService.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Economy/Shop/Offers/OfferConditionHandler.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/TutorialSaveService.h"

namespace Game {
namespace {

class AlwaysLockedOfferConditionHandler final : public OfferConditionHandler {
public:
    using Config = AlwaysLockedOfferCondition;
    explicit AlwaysLockedOfferConditionHandler(const Config&) {}

    bool IsConditionFulfilled() const override { return false; }
};

class CooldownOfferConditionHandler final : public OfferConditionHandler {
public:
    using Config = CooldownOfferCondition;
    explicit CooldownOfferConditionHandler(const Config& config) : _config(config) {}

    // Runs on game time from the creation of the handler, so the first wait applies as well. With
    // a cooldown of 60 and creation at 100 it holds from 160 on; a reset at 200 moves that to 260.
    bool IsConditionFulfilled() const override { return Clock::GameTime() >= _since + _config.SecondsCooldown; }
    void ResetHandler() override { _since = Clock::GameTime(); }

private:
    const Config& _config;
    double _since = Clock::GameTime();
};

// Compares a balance with a threshold that may itself move. Either the balance or the cost history
// can change the answer, so both events lead to `Update`.
class CurrencyAmountOfferConditionHandler final : public EventOfferConditionHandler {
public:
    using Config = CurrencyAmountOfferCondition;
    explicit CurrencyAmountOfferConditionHandler(const Config& config) : _config(config)
    {
        _inventory->OnBalanceChanged().Subscribe(*this, [this](const InventoryChangeInfo&) { Update(); });
        _costHistory->OnChanged().SubscribeStartingWith(*this, [this] { Update(); });
    }

private:
    void Update()
    {
        const double balance = _inventory->GetBalance(_config.CurrencyValue.id);
        // On the threshold itself the two methods differ: with a balance of 50 and a threshold of
        // 50, `GreaterOrEqual` holds and `LessThan` does not.
        switch (_config.ComparisonMethod) {
        case Config::ComparisonMethodType::GreaterOrEqual: _isFulfilled = balance >= Threshold(); break;
        case Config::ComparisonMethodType::LessThan: _isFulfilled = balance < Threshold(); break;
        }
    }

    double Threshold() const
    {
        const Price& amount = _config.CurrencyValue;
        switch (_config.CalculationStrategy) {
        case Config::CalculateStrategyType::AbsoluteValue: return amount.value;
        case Config::CalculateStrategyType::RelativeToMaxUpgradePrice:
            // Here the configured amount is not a sum but a coefficient, in whole units, from
            // which the cost history derives the threshold.
            return _costHistory->GetMaxCostCoefficient({.ID = amount.id, .CoefficientValue = amount.WholeUnits()});
        }
        return 0;
    }

    const Config& _config;
    Inject<InventoryService> _inventory;
    Inject<CostHistoryService> _costHistory;
};

class FeatureUnlockedOfferConditionHandler final : public OneShotOfferConditionHandler {
public:
    using Config = FeatureUnlockedOfferCondition;
    explicit FeatureUnlockedOfferConditionHandler(const Config& config)
    {
        // Covers a feature that was enabled before the handler existed, for which no event would
        // come.
        _isFulfilled = _features->IsFeatureEnabled(config.Feature);
        // `|=` keeps the answer true when some other feature is enabled later. The subscription
        // hangs on `_listening`, not on the handler.
        _features->OnFeatureEnabled().Subscribe(
            *_listening, [this, &config](FeatureType feature) { _isFulfilled |= feature == config.Feature; });
    }

private:
    Inject<FeaturesService> _features;
};

// Measures from the saved UTC time of the last popup that the player did not open himself. Unlike
// the cooldown above, the wait therefore carries over from one session to the next, and a reset
// does not touch it.
class ForceShowCooldownConditionHandler final : public OfferConditionHandler {
public:
    using Config = ForceShowCooldownCondition;
    ForceShowCooldownConditionHandler(const Config& config, std::string offerId)
        : _config(config), _offerId(std::move(offerId))
    {
    }

    bool IsConditionFulfilled() const override
    {
        // With a cooldown of 3600, an offer shown 1800 seconds ago does not pass. If the clock has
        // since been set back and the result is -500, it does.
        const std::chrono::duration<double> passed = Clock::UtcNow() - _save->GetLastTimeForceOfferShown(_offerId).utc;
        // It lies ahead if the clock did, when the offer was shown.
        return passed.count() >= _config.Cooldown || passed.count() < 0;
    }

private:
    const Config& _config;
    std::string _offerId;
    Inject<OfferSaveService> _save;
};

class InterstitialCountOfferConditionHandler final : public EventOfferConditionHandler {
public:
    using Config = InterstitialCountOfferCondition;
    explicit InterstitialCountOfferConditionHandler(const Config& config) : _config(config)
    {
        _ads->OnInterstitialShown().SubscribeStartingWith(*this, [this] { Update(); });
    }

private:
    void Update()
    {
        const int64_t watched = _ads->InterstitialsWatched();
        const int count = _config.InterstitialCount;
        // Before the first ad the answer stays as it is, so 0 counts neither as a multiple nor as
        // less than the limit.
        if (watched == 0)
            return;
        if (!_config.SingleUseCondition) {
            // Holds at each multiple and lapses in between: with a count of 3 it is true after 3
            // and 6 ads, and false after 4. `ComparisonType` plays no part here. The test for 0
            // prevents a division by zero.
            _isFulfilled = count != 0 && watched % count == 0;
            return;
        }
        // With a count of 3, `Equal` holds after exactly 3 ads, `LessThan` after 1 or 2, and
        // `GreaterThan` from the fourth on.
        switch (_config.ComparisonType) {
        case Config::ComparisonMethodType::Equal: _isFulfilled = watched == count; break;
        case Config::ComparisonMethodType::LessThan: _isFulfilled = watched < count; break;
        case Config::ComparisonMethodType::GreaterThan: _isFulfilled = watched > count; break;
        }
    }

    const Config& _config;
    Inject<AdsManagerService> _ads;
};

class OfferPurchasedOfferConditionHandler final : public OfferConditionHandler {
public:
    using Config = OfferPurchasedOfferCondition;
    explicit OfferPurchasedOfferConditionHandler(const Config& config) : _config(config) {}

    // `!=` flips the answer when `Invert` is set. An offer without a tracker counts as not
    // purchased, so an inverted condition would hold too early if it were asked before
    // `OfferService` has created its trackers.
    bool IsConditionFulfilled() const override { return _offers->WasOfferPurchased(_config.OfferId) != _config.Invert; }

private:
    const Config& _config;
    Inject<OfferService> _offers;
};

class OfferShownOfferConditionHandler final : public OfferConditionHandler {
public:
    using Config = OfferShownOfferCondition;
    explicit OfferShownOfferConditionHandler(const Config& config) : _config(config) {}

    // The source is stored when a showing is reported, but also on a purchase attempt with the
    // shop open, so that counts as shown too.
    bool IsConditionFulfilled() const override { return _save->HasOfferUnlockedSource(_config.OfferId); }

private:
    const Config& _config;
    Inject<OfferSaveService> _save;
};

class ToolBoosterFreeWasUsedOfferConditionHandler final : public OfferConditionHandler {
public:
    using Config = ToolBoosterFreeWasUsedOfferCondition;
    explicit ToolBoosterFreeWasUsedOfferConditionHandler(const Config&) {}

    // Reads the save each time, so it needs no event and has nothing to reset.
    bool IsConditionFulfilled() const override { return _saves->ToolSaveData().HammerBoost.WasFreeBoosterUsed; }

private:
    Inject<GlobalSaveService> _saves;
};

class TutorialStepFinishedOfferConditionHandler final : public OfferConditionHandler {
public:
    using Config = TutorialStepFinishedOfferCondition;
    explicit TutorialStepFinishedOfferConditionHandler(const Config& config) : _config(config) {}

    bool IsConditionFulfilled() const override
    {
        // Looks at the `Main` line alone; a segment with this id in another line does not count.
        return _tutorial->IsTutorialSegmentCompleted(TutorialLines::Main, _config.TutorialID);
    }

private:
    const Config& _config;
    Inject<TutorialSaveService> _tutorial;
};

class TutorialStepStartedOfferConditionHandler final : public OneShotOfferConditionHandler {
public:
    using Config = TutorialStepStartedOfferCondition;
    explicit TutorialStepStartedOfferConditionHandler(const Config& config) : _config(config)
    {
        // The id in the event is ignored: `Update` asks the service about the configured segment,
        // whichever one has just started.
        _tutorial->OnTutorialSegmentStarted().Subscribe(*_listening, [this](const std::string&) { Update(); });
        // Catches a segment that started before the handler was made.
        Update();
        // For a one-time condition, a start that lies in the past is spent at once and does not
        // activate the offer.
        if (_isFulfilled && config.IsOneTimeConditionOnly)
            ResetHandler();
    }

private:
    void Update() { _isFulfilled = _tutorial->IsTutorialSegmentStarted(TutorialLines::Main, _config.TutorialID); }

    const Config& _config;
    Inject<TutorialSaveService> _tutorial;
};

} // namespace

void RegisterCommonOfferConditions()
{
    // A handler missing from this list is unknown to the factory, so a new class has to be added
    // here.
    OfferConditionsFactory::Register<
        AlwaysLockedOfferConditionHandler, CooldownOfferConditionHandler, CurrencyAmountOfferConditionHandler,
        FeatureUnlockedOfferConditionHandler, ForceShowCooldownConditionHandler, InterstitialCountOfferConditionHandler,
        OfferPurchasedOfferConditionHandler, OfferShownOfferConditionHandler,
        ToolBoosterFreeWasUsedOfferConditionHandler, TutorialStepFinishedOfferConditionHandler,
        TutorialStepStartedOfferConditionHandler>();
}

} // namespace Game
