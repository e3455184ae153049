/*
 * Puts a crew's workers on the map and moves them between stand and work as levels are bought and
 * tries begin and end. `_workers` maps an index to a body, and `_handledLevel` is the number of
 * workers whose purchase has been fully shown. A purchase may come while an earlier one is still
 * being shown or while the stand is filling up: `_isCatchingUp` keeps the shows in one run, and a
 * look into `_workers` keeps a place from being filled twice.
 */
#include "Game/Prison/Workers/Crews/GroupWorkersBehaviourService.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Prison/Workers/WorkerEffects.h"
#include "Game/ResourceMap/Shared_VFX/VFXWorkerUpgradePremium.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/Services/Timers/ICurrentGameMode.h"

#include <fmt/format.h>

namespace Game {

GroupWorkersBehaviourService::GroupWorkersBehaviourService(GroupWorkersService& crew,
                                                           const IGroupWorkerEnvironment& environment)
    : _crew(crew),
      _environment(environment),
      _animations(*this, Make<GroupWorkersGameAnimations>(crew.Content(), _workers))
{
}

void GroupWorkersBehaviourService::StartLevel()
{
    _crew.WhenVisualUnlocked(*this, [this] { Start(); });
}

// Bought workers, from index 0 to the level less one, appear at once and start; the others follow
// one by one. The handlers are attached last, as they rely on `_handledLevel` and on the places.
void GroupWorkersBehaviourService::Start()
{
    if (!CollectPositions())
        return;
    _handledLevel = _crew.WorkersLevel();
    for (int index = 0; index < _handledLevel; ++index) {
        CreateWorker(index, /*isBought*/ true);
        _workers.at(index)->StartWorking();
    }
    CreateStandWorkersOneByOneAsync().Forget();
    _crew.OnLevelUpdated().Subscribe(*this, [this] { HandleLevelUpdated(); });
    _crew.FirstTryState().Subscribe(*this, [this](FirstTryState state) { HandleFirstTryState(state); });
}

// False means that there are no places for this crew, and `Start` then leaves it out. Too few
// places are an error: 3 levels with 2 places at work throw. After this check each level's index
// is valid in `_purchasedPositions`.
bool GroupWorkersBehaviourService::CollectPositions()
{
    const bool needsStand = _crew.CanUpgradeWorkers();
    _standPositions = _environment.GetStandPositions();
    if (needsStand && _standPositions.empty())
        return false;
    _purchasedPositions = _environment.GetPurchasedPositions();
    if (_purchasedPositions.empty())
        return false;

    const size_t levels = _crew.LevelCount();
    if (_purchasedPositions.size() < levels || (needsStand && _standPositions.size() < levels))
        throw std::runtime_error(fmt::format("The crew '{}' has {} levels, but {} places on its stand and {} at work",
                                             GroupType(), levels, _standPositions.size(), _purchasedPositions.size()));
    // Only the first places are compared, and as objects, not by their coordinates.
    _hasSeparatePlaces = needsStand && _standPositions.front().Get() != _purchasedPositions.front().Get();
    return true;
}

void GroupWorkersBehaviourService::CreateWorker(int index, bool isBought)
{
    const Ref<SceneObject> standPoint = isBought ? Ref<SceneObject>() : _standPositions.at(index);
    // The last purchase may have taken the stand away before he came.
    const SceneObject& spot = standPoint ? *standPoint : *_purchasedPositions.at(index);
    const Ref<GroupWorkerBase> worker = Instantiate<GroupWorkerBase>(
        *this, _environment.GetWorkerTemplate(), Pose{_environment.GetSpawnPosition(spot.Position()), spot.Rotation()});
    // A bought worker gets the crew's current level. One on the stand gets the level that he would
    // bring: at index 2, the third entry of the content.
    worker->BuildView({fmt::format("{}Worker_{}", GroupType(), index), index, _purchasedPositions[index], standPoint},
                      isBought ? _crew.CurrentWorkersLevel() : _crew.Content().Workers.at(index), isBought);
    _workers[index] = worker;
}

void GroupWorkersBehaviourService::CreateMissingStandWorkers()
{
    for (int index = 0; index < _crew.LevelCount(); ++index)
        if (!_workers.contains(index))
            CreateWorker(index, /*isBought*/ false);
}

Task<> GroupWorkersBehaviourService::CreateStandWorkersOneByOneAsync()
{
    for (int index = _handledLevel; index < _crew.LevelCount(); ++index) {
        co_await Seconds(1);
        // A purchase or a try has called for all of them.
        if (_workers.contains(index))
            co_return;
        CreateWorker(index, /*isBought*/ false);
        PlayWorkerAddEffect(_workers.at(index)->Object());
    }
}

void GroupWorkersBehaviourService::HandleLevelUpdated()
{
    if (_crew.WorkersLevel() == _handledLevel)
        return;
    // Every newcomer needs a body before the lookups below and the show. This also ends the slow
    // filling of the stand.
    CreateMissingStandWorkers();
    // Only a worker on trial has a countdown. `_handledLevel` lags behind during a show, so an
    // index may come up again; its erase then returns 0 and nothing is repeated.
    for (int index = _handledLevel; index < _crew.WorkersLevel(); ++index)
        if (_countdowns.erase(index) > 0)
            _workers.at(index)->SetPlayerTriggerActive(false);
    if (!_isCatchingUp)
        CatchUpWithLevelAsync().Forget();
}

// Say one level is handled and the second is bought: this shows (1, 1). If the level rises to 4
// meanwhile, no second run starts; this one sets `_handledLevel` to 2 and goes on with (2, 3).
Task<> GroupWorkersBehaviourService::CatchUpWithLevelAsync()
{
    _isCatchingUp = true;
    const ScopeExit done([this] { _isCatchingUp = false; });
    while (_handledLevel < _crew.WorkersLevel()) {
        const int level = _crew.WorkersLevel();
        co_await ShowLevelUpAsync(_handledLevel, level - 1);
        _handledLevel = level;
    }
}

// `oldLevel` is both the number of workers from before and the index of the first newcomer;
// `topIndex` is the last newcomer. Without the chain, the newcomers come first and the older
// workers follow one at a time.
Task<> GroupWorkersBehaviourService::ShowLevelUpAsync(int oldLevel, int topIndex)
{
    const CancellationToken token = Token();
    if (IsInPrison() && !_hasSeparatePlaces) {
        co_await _animations->ShowWorkersLevelUpChainAsync(oldLevel, topIndex, token);
        co_return;
    }

    const Task<> newcomers =
        IsInPrison() ? _animations->PlayWorkersTeleportAnimationAsync(oldLevel, topIndex, _purchasedPositions, token)
                     : _animations->SendWorkersToWorkAfterLevelUpgradeAsync(oldLevel, topIndex, token);
    co_await newcomers;

    // It stays empty in prison; elsewhere each older worker is sent to work again.
    GroupWorkersGameAnimations::WorkerAction afterwards;
    if (!IsInPrison())
        afterwards = &GroupWorkerBase::StartWorking;
    for (int index = 0; index < oldLevel; ++index) {
        const Task<> levelUp = _animations->ShowWorkerLevelUpAsync(index, topIndex, afterwards, token);
        co_await levelUp;
    }
}

void GroupWorkersBehaviourService::HandleFirstTryState(FirstTryState state)
{
    if (state == FirstTryState::InProgress) {
        _endOfTry.Reset();
        BeginTry();
    } else if (state == FirstTryState::WaitingForWorkersReturn) {
        _endOfTry = Make<BaseDisposable>();
        EndTryAsync(_endOfTry->Token()).Forget();
    }
}

void GroupWorkersBehaviourService::BeginTry()
{
    CreateMissingStandWorkers();
    // Emptied first, because `try_emplace` would keep an entry of an earlier try under the same
    // index.
    _countdowns.clear();
    for (const auto& [index, worker] : StandWorkers()) {
        SceneObject& body = worker->Object();
        if (IsInPrison()) {
            body.SetPosition(_purchasedPositions[index]->Position());
            worker->StartWorking();
        } else {
            worker->StartWorking();
            worker->SetPlayerTriggerActive(true);
            _fx->ShowFXWithParent(ResourceMap::Shared_VFX::VFXWorkerUpgradePremium, body, body.Position(),
                                  body.Rotation());
        }
        _countdowns.try_emplace(index, *this, Make<WorkerCountdown>(*_crew.DemoTimer(), body));
    }
}

// Stopping is only a request: a cleaner finishes his step and walks back before he counts as
// waiting. `StandWorkers` is asked anew on each check, and with nobody left in it the wait is
// over. The crew is told last, when all are in their places.
Task<> GroupWorkersBehaviourService::EndTryAsync(CancellationToken)
{
    _countdowns.clear();
    for (const auto& [index, worker] : StandWorkers()) {
        worker->StopWorking();
        worker->SetPlayerTriggerActive(false);
    }
    // Nobody waits for one who is bought on his way back.
    co_await Until([this] {
        return std::ranges::all_of(StandWorkers(), [](const auto& entry) {
            return entry.second->WorkerState() == GroupWorkerStateType::WaitingOnStand;
        });
    });
    // They return as they have left: without a walk.
    if (IsInPrison() && _hasSeparatePlaces)
        for (const auto& [index, worker] : StandWorkers())
            worker->Object().SetPosition(_standPositions[index]->Position());
    _crew.NotifyWorkersReturnedToStation();
}

bool GroupWorkersBehaviourService::IsInPrison() const
{
    // Every mode but Expeditions counts as prison.
    return _mode->CurrentGameMode() != GameMode::Expeditions;
}

} // namespace Game
