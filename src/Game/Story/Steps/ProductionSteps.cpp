/*
 * Runs the tutorial steps in which the player feeds a production station or waits for the mine's
 * cart. A quest step opens its quest, drives the card from what the station, the shelf or the
 * timer reports, and forces the quest complete at the end. The two loading quests share a template
 * that measures progress by the station's total of received items; the shelf variant runs a
 * fetching phase on the same card first. Arrows, held cameras and subscriptions live in guards and
 * end with the scope that holds them.
 */
#include "Game/Story/Steps/ProductionSteps.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Map/ShelfConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/Mine/MineEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {
namespace {

/// A quest that is done when a station has received the step's `AmountToLoad` in all. That count is saved, so after a
/// restart the quest goes on where it was.
template <class Step>
class LoadQuestStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    using Quest = std::shared_ptr<TutorialControlledQuest>;

    /// Waits for ever if the level has no such station.
    Task<> LoadAsync(Quest quest, Target target, CancellationToken)
    {
        const int amount = this->_step.AmountToLoad;
        // Spot and maximum come from configuration, so the card can guide him while the station
        // itself is not there yet.
        const Vector3 loadingSpot = _configs->GetConfig(target).ActionPointPosition;
        quest->SetTargetPosition(loadingSpot);
        quest->SetMaxValue(static_cast<float>(amount));
        quest->SetCurrentValue(0);
        if (!AccumulatorOrNull(target))
            co_await Until([&] { return AccumulatorOrNull(target) != nullptr; });

        // The reference is kept across the waits below and in the card's subscription, so the
        // accumulator must live as long as this task.
        const IAccumulatorEntity& accumulator = *AccumulatorOrNull(target);
        // Capped, as the total may lie above the goal: with 14 received and 10 to load the card
        // gets 10, and the quest ends before any arrow or camera move.
        quest->SetCurrentValue(static_cast<float>(std::min(accumulator.TotalReceived(), amount)));
        const auto isLoaded = [&] { return accumulator.TotalReceived() >= amount; };
        if (isLoaded())
            co_return;

        const Guard card = KeepCardUpToDate(quest, accumulator);
        const Vector3 station = _entities->GetEntity<ProductionStationEntity>(target).Config().Accumulator.Position;
        Guard arrow = PointAt(station);
        // The source last shown. The wait below wakes only when the answer differs from it, so
        // arrow and path are renewed once per change. If his hands are empty, the shelf's position
        // replaces the empty value and he is sent there; once he carries an item, the value is
        // empty again and he is sent to the station. Where the base's answer stands, nothing
        // differs and only the full load ends the loop.
        std::optional<Vector3> source;
        while (true) {
            co_await Until([&] { return isLoaded() || SourceIfLacking() != source; });
            if (isLoaded())
                co_return;
            source = SourceIfLacking();
            quest->SetTargetPosition(source.value_or(loadingSpot));
            // Not `PointAt`, so a change of source does not move the camera again.
            arrow = ShowArrow(source.value_or(station));
            _navigation->Navigate(source.value_or(loadingSpot));
        }
    }

    /// A skipped segment leaves the station loaded, if it is unlocked.
    void LoadAtOnce(const Target& target, TutorialSkipReason reason)
    {
        // The whole amount is added on top of what was received before. A migration adds nothing.
        IAccumulatorEntity* accumulator = AccumulatorOrNull(target);
        if (accumulator && reason != TutorialSkipReason::Migration)
            accumulator->AddItem(this->_step.AmountToLoad);
    }

    /// Where to fetch the goods, while he has none of them. None if that is not for this quest to say.
    virtual std::optional<Vector3> SourceIfLacking() const { return {}; }

    // Called once as a phase begins, so an override may do more than show the arrow.
    [[nodiscard]] virtual Guard PointAt(Vector3 spot) { return ShowArrow(spot); }
    [[nodiscard]] virtual Guard ShowArrow(Vector3 spot) = 0;

    Inject<TutorialArrowsService> _arrows;
    Inject<EntitySearchService> _entities;
    Inject<ConfigSearchService> _configs;

private:
    // Null if the station is not found, and also if it has no accumulator yet. It looks both up
    // anew on each call, so a wait can poll it.
    IAccumulatorEntity* AccumulatorOrNull(const Target& target) const
    {
        const auto* station = _entities->GetEntityOrNull<ProductionStationEntity>(target);
        return station ? station->AccumulatorEntity() : nullptr;
    }

    // Puts the open cost on the card and keeps it current. The caller must hold the returned guard
    // for as long as the card is to follow the deliveries.
    [[nodiscard]] Guard KeepCardUpToDate(const Quest& quest, const IAccumulatorEntity& accumulator)
    {
        const std::string& item = accumulator.InputInventoryItemID();
        // With 10 to load and 4 received, 6 are missing. The subtraction is done in 64 bits so
        // that it cannot overflow before it is cut back to int.
        const int missing = SaturateToInt(int64_t{this->_step.AmountToLoad} - accumulator.TotalReceived());
        // Shared by the card's data and the handler below, so what the handler removes is gone
        // from the cost on the card too.
        const auto left = std::make_shared<Cost>(Cost{Price{item, static_cast<float>(missing)}});

        // What is pumped or carried has no balance to set against it.
        if (_inventoryContent->GetItemInfo(item)) {
            auto data = std::make_shared<QuestCostData>(_costHistory->CreateQuestCostData(*left));
            data->Cost = left;
            quest->SetQuestCustomData(std::move(data));
        }

        Guard subscription = Make<BaseDisposable>();
        // Quest, cost and item id are captured by copy, as this method has returned by the time
        // the handler runs. A delivery of 2 takes an open cost of 6 down to 4, while the card's
        // value is read afresh from the total.
        accumulator.OnItemsReceived().Subscribe(*subscription, [quest, left, item, &accumulator](int units) {
            left->Remove({Price{item, static_cast<float>(units)}});
            quest->SetCurrentValue(static_cast<float>(accumulator.TotalReceived()));
        });
        return subscription;
    }

    Inject<NavigationService> _navigation;
    Inject<InventoryContent> _inventoryContent;
    Inject<CostHistoryService> _costHistory;
};

class SpendItemsToAccumulatorStepProcessor final : public LoadQuestStepProcessor<SpendItemsToAccumulatorStep> {
public:
    using LoadQuestStepProcessor::LoadQuestStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        co_await LoadAsync(quest, _step.Target, token);
        quest->ForceComplete();
    }

    void Skip(TutorialSkipReason reason) override { LoadAtOnce(_step.Target, reason); }

private:
    Guard ShowArrow(Vector3 spot) override
    {
        return _arrows->ShowArrowWhileHeld("SpendItemsToAccumulatorStepProcessor", spot);
    }
};

// Two phases on one quest: he takes `Amount` items from the shelf, then loads the station. The
// second phase sets target, maximum and value anew, so the card starts over.
class SpendItemsFromShelfToAccumulatorStepProcessor final
    : public LoadQuestStepProcessor<SpendItemsFromShelfToAccumulatorStep> {
public:
    using LoadQuestStepProcessor::LoadQuestStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        co_await TakeFromShelfAsync(quest, token);
        co_await LoadAsync(quest, _step.AccumulatorTarget, token);
        quest->ForceComplete();
    }

    void Skip(TutorialSkipReason reason) override
    {
        // The shelf gives its goods too, as if he had taken them. Without a shelf only the station
        // is loaded.
        if (ShelfEntity* shelf = ShelfOrNull()) {
            for (int taken = 0; taken < _step.Amount; ++taken)
                shelf->ProvideItem();
        }
        LoadAtOnce(_step.AccumulatorTarget, reason);
    }

private:
    ShelfEntity* ShelfOrNull() const { return _entities->GetEntityOrNull<ShelfEntity>(_step.ShelfTarget); }

    Task<> TakeFromShelfAsync(Quest quest, CancellationToken)
    {
        ShelfEntity* shelf = ShelfOrNull();
        if (!shelf) {
            // With no shelf to take from, the card points to the exit and the task stays here
            // until it is cancelled.
            quest->SetTargetPosition(_configs->GetExitPosition());
            co_await Forever();
        }

        const ItemsProviderConfig& provider = shelf->Config().ItemProvider;
        // What he already carries counts: with an `Amount` of 5 and 2 in his hands, 3 more are
        // needed. From here on it goes up with each item the shelf provides and is not lowered
        // when items leave his hands.
        int count = CountInHands();
        quest->SetTargetPosition(provider.Position);
        quest->SetMaxValue(static_cast<float>(_step.Amount));
        quest->SetCurrentValue(static_cast<float>(std::min(count, _step.Amount)));
        if (count >= _step.Amount)
            co_return;

        const Guard arrow = PointAt(provider.Position);
        // Declared after `count`, so it is released first, and the handler cannot touch a counter
        // that is gone.
        const Guard subscription = Make<BaseDisposable>();
        shelf->OnItemProvided().Subscribe(*subscription, [&] { quest->SetCurrentValue(static_cast<float>(++count)); });
        // What was in his hands before a restart is gone. He brings the rest first.
        co_await Until([&] { return count >= _step.Amount || (shelf->IsEmpty() && CountInHands() > 0); });
    }

    // Needs the shelf, so callers must have checked that it is there.
    int CountInHands() const
    {
        const auto& items = _player->PlayerView()->ItemCarryingEntity().Items();
        return static_cast<int>(std::ranges::count(items, ShelfOrNull()->CarryType(), &CarryItemData::CarryType));
    }

    /// Ore vanishes from his hands when he leaves the mine's yard.
    std::optional<Vector3> SourceIfLacking() const override
    {
        // One carried item is enough to send him to the station. If the goal is still not met when
        // his hands are empty again, the shelf is the next source.
        if (!ShelfOrNull() || CountInHands() > 0)
            return {};
        return ShelfOrNull()->Config().ItemProvider.Position;
    }

    Guard PointAt(Vector3 spot) override
    {
        constexpr float FocusStay = 1.5f;
        _camera->Focus(FocusCameraCommand(spot, FocusStay));
        return ShowArrow(spot);
    }

    Guard ShowArrow(Vector3 spot) override
    {
        return _arrows->ShowArrowWhileHeld("SpendItemsFromShelfToAccumulatorStepProcessor", spot);
    }

    Inject<LevelCameraService> _camera;
    Inject<PlayerService> _player;
};

class SpendItemsToAccumulatorNoQuestStepProcessor final : public StepProcessor<SpendItemsToAccumulatorNoQuestStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        // The goal depends on what the player does, so the block must go before the waits.
        _blockers->Unblock(Blocker::Tutorial, _lineId);
        const auto& station = _entities->GetEntity<ProductionStationEntity>(_step.Target);
        if (!station.AccumulatorEntity())
            co_await Until([&] { return station.AccumulatorEntity() != nullptr; });

        const Guard arrow = _arrows->ShowArrowWhileHeld("SpendItemsToAccumulatorNoQuestStepProcessor",
                                                        station.Config().Accumulator.Position);
        const IAccumulatorEntity& accumulator = *station.AccumulatorEntity();
        // With 7 received before and 3 to load, the step ends at 10. The baseline is not saved, so
        // a restarted step counts afresh.
        const int64_t before = accumulator.TotalReceived();
        co_await Until([&] { return accumulator.TotalReceived() - before >= _step.AmountToLoad; });
    }

private:
    Inject<TutorialArrowsService> _arrows;
    Inject<EntitySearchService> _entities;
    Inject<BlockerService> _blockers;
};

class WaitMineTimerStepProcessor final : public StepProcessor<WaitMineTimerStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(_configs->GetConfig(_step.Target).Position);
        const MineEntity& mine = _entities->GetEntity<MineEntity>(_step.Target);
        // The wait covers a mine that has neither timer nor items yet; without it, such a mine
        // would be taken for one whose cart is in.
        co_await Until([&] { return _timers->IsTimerExists(mine.Id()) || mine.HasItems(); });

        Guard camera;
        if (_timers->IsTimerExists(mine.Id())) {
            const std::shared_ptr<GameTimer> timer = _timers->GetCreatedTimer(mine.Id());
            quest->SetQuestCustomData(std::make_shared<QuestTimerData>(timer));
            // A negative setting counts as 0. With 5, the camera joins when 5 seconds are left and
            // stays until the timer is done.
            co_await Until([&] { return timer->RemainingTime() <= std::max(0, _step.ShowTargetSecondsBeforeEnd); });
            if (!timer->IsCompleted())
                camera = TryToShow(mine);
            co_await Until([&] { return timer->IsCompleted(); });
        } else {
            camera = TryToShow(mine);
        }
        // Without a camera hold there is nothing to look at, so the quest completes at once.
        // Otherwise the guard keeps the camera there until this method ends.
        if (camera)
            co_await Seconds(LookAtCartSeconds);
        quest->ForceComplete();
    }

private:
    static constexpr float LookAtCartSeconds = 4;

    /// Empty while a screen is open.
    [[nodiscard]] Guard TryToShow(const MineEntity& mine)
    {
        if (_ui->IsShowingScreens())
            return {};
        // The mine must have at least one view, as `front()` on an empty list is undefined.
        return _camera->FollowWhileHeld(std::make_shared<FollowCameraCommand>(mine.AllViews().front()));
    }

    Inject<EntitySearchService> _entities;
    Inject<ConfigSearchService> _configs;
    Inject<TimerService> _timers;
    Inject<LevelCameraService> _camera;
    Inject<UIService> _ui;
};

} // namespace

// The processors are local to this source file, so they have to be registered here.
void RegisterProductionSteps()
{
    RegisterStep<SpendItemsToAccumulatorStep, SpendItemsToAccumulatorStepProcessor>();
    RegisterStep<SpendItemsFromShelfToAccumulatorStep, SpendItemsFromShelfToAccumulatorStepProcessor>();
    RegisterStep<SpendItemsToAccumulatorNoQuestStep, SpendItemsToAccumulatorNoQuestStepProcessor>();
    RegisterStep<WaitMineTimerStep, WaitMineTimerStepProcessor>();
}

} // namespace Game
