/*
 * Turns claimed rewards into flights and reports once when the last is over. SetStartValues notes
 * the balances before the grant; LaunchItemsFlight starts a Fly for each reward that counters
 * show, and each takes its noted balance as the value to count from. ReportEnd waits for them all.
 */
#include "Game/Economy/Hud/RewardClaimItemsFlightHandler.h"

#include "Engine/Core/Random.h"
#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"

namespace Game {

void RewardClaimItemsFlightHandler::SetStartValues(const std::vector<RewardItem>& rewardItems)
{
    _cachedStartValues.clear();
    // One entry for each reward, duplicates included, since TakeStartValue uses one up for each
    // flight.
    for (const RewardItem& reward : rewardItems)
        _cachedStartValues.push_back({reward.ID(), _inventoryService->GetBalance(reward.ID())});
}

void RewardClaimItemsFlightHandler::LaunchItemsFlight(const RewardPositions& rewardsPositions)
{
    _wasAnimationStarted = true;
    std::vector<Task<>> flights;
    for (const auto& [reward, position] : rewardsPositions)
        if (_inventoryContent->IsItemShownInCounters(reward.ID()))
            flights.push_back(Fly(reward, position));
    // Must stay the last step: with nothing to wait for, the end is emitted in here, and its
    // listener may destroy this handler.
    ReportEnd(std::move(flights)).Forget();
}

// Removes the entry it returns. An item that was never noted, or whose entries are used up, counts
// from 0.
int RewardClaimItemsFlightHandler::TakeStartValue(std::string_view itemId)
{
    const auto entry = std::ranges::find(_cachedStartValues, itemId, &ItemValueBeforeClaim::ID);
    if (entry == _cachedStartValues.end())
        return 0;
    const int value = entry->Value;
    _cachedStartValues.erase(entry);
    return value;
}

Task<> RewardClaimItemsFlightHandler::Fly(RewardItem reward, Vector3 position)
{
    // Starting at game time 10, it gives up in the first frame after 11 if there is still no
    // receiver. That is a normal return, so ReportEnd is not held up.
    constexpr double LongestWait = 1;
    const double deadline = Clock::GameTime() + LongestWait;
    while (!_uiItemsFlightService->HasReceiverForItem(reward.ID())) {
        co_await NextFrame();
        if (Clock::GameTime() > deadline)
            co_return;
    }

    const std::string id = Random::NewGuid();
    // Set up before the flight is created, and filtered by the new id because the service reports
    // the ends of other flights as well.
    const auto landed =
        NextValue(_uiItemsFlightService->OnFlightCompleted(), [id](const std::string& ended) { return ended == id; });
    _uiItemsFlightService->CreateItemFlight({.ItemId = reward.ID(),
                                             .AdditionalValue = reward.Value(),
                                             .ValueBefore = TakeStartValue(reward.ID()),
                                             .StartPointPosition = position,
                                             .FlightSequenceId = id,
                                             .SoundType = FlightSoundType::Receive});
    co_await landed;
}

Task<> RewardClaimItemsFlightHandler::ReportEnd(std::vector<Task<>> flights)
{
    // The flights already run side by side, so waiting for them in turn takes no longer than the
    // longest.
    for (const Task<>& flight : flights)
        co_await flight;
    _onAnimationCompleted.Emit();
}

} // namespace Game
