#pragma once

#include "Game/Prison/Workers/Crews/GroupWorkersGameAnimations.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"
#include "Game/Prison/Workers/WorkerCountdown.h"

#include <ranges>

namespace Game {

/// Puts the workers of one crew into the level, and keeps them in step with what the player has of it. The bought ones
/// work. The others wait on the stand, and work only for the length of a try.
class GroupWorkersBehaviourService final : public BaseDisposable {
public:
    GroupWorkersBehaviourService(GroupWorkersService& crew, const IGroupWorkerEnvironment& environment);

    /// Waits until the crew may be seen. A level that has no place for it gets no workers.
    void StartLevel();

    const std::string& GroupType() const { return _crew.GroupType(); }
    /// A range of `Ref<GroupWorkerBase>`, in the order of their levels.
    auto SpawnedWorkers() const { return std::views::values(_workers); }

private:
    void Start();
    bool CollectPositions();
    /// Those who are not bought, by their indexes.
    auto StandWorkers() const
    {
        return std::ranges::subrange(_workers.lower_bound(_crew.WorkersLevel()), _workers.end());
    }

    void CreateWorker(int index, bool isBought);
    void CreateMissingStandWorkers();
    Task<> CreateStandWorkersOneByOneAsync();

    void HandleLevelUpdated();
    Task<> CatchUpWithLevelAsync();
    Task<> ShowLevelUpAsync(int oldLevel, int topIndex);

    void HandleFirstTryState(FirstTryState state);
    void BeginTry();
    Task<> EndTryAsync(CancellationToken token);
    bool IsInPrison() const;

    Inject<ICurrentGameMode> _mode;
    Inject<FXService> _fx;

    GroupWorkersService& _crew;
    const IGroupWorkerEnvironment& _environment;
    CrewPositions _standPositions;
    CrewPositions _purchasedPositions;
    /// The bought ones have places of their own, away from the stand.
    bool _hasSeparatePlaces = false;

    CrewWorkers _workers;
    std::map<int, Owned<WorkerCountdown>> _countdowns;
    Owned<GroupWorkersGameAnimations> _animations;
    /// Trails the bought level until its scene is over.
    int _handledLevel = 0;
    bool _isCatchingUp = false;
    Owned<BaseDisposable> _endOfTry{*this};
};

} // namespace Game
