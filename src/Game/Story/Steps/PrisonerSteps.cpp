#include "Game/Story/Steps/PrisonerSteps.h"

#include "Engine/Core/ScopeExit.h"
#include "Game/Data/Map/NeedsRoomConfig.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Prisoners/PrisonerEntity.h"
#include "Game/Prison/Prisoners/States/CellStates.h"
#include "Game/Prison/Prisoners/StayEntities.h"
#include "Game/Prison/Rooms/Cleaning/CleanerStationEntity.h"
#include "Game/Prison/Rooms/NeedsRoomsService.h"
#include "Game/Prison/Rooms/Registration/RegistrationPlaceEntity.h"
#include "Game/Prison/Rooms/Registration/RegistratorView.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {
namespace {

using enum PrisonerStateType;
constexpr PrisonerStateType Sick = WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable;

/// A limit of 0 or less is none.
Delay FollowLimit(float seconds)
{
    return Seconds(seconds > 0 ? seconds : std::numeric_limits<double>::infinity());
}

/// A step that lets the camera follow somebody.
template <class Step>
class FollowingStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    [[nodiscard]] Guard Follow(Ref<SceneObject> figure) const
    {
        return _camera->FollowWhileHeld(std::make_shared<FollowCameraCommand>(figure));
    }

    auto CameraIs(CameraState state) const
    {
        return Until([this, state] { return _camera->CameraState() == state; });
    }

    Task<> Celebrate(Ref<SceneObject> figure, std::function<void()> playEffect, CancellationToken)
    {
        constexpr double Pause = 0.7;
        const Guard follow = Follow(figure);
        co_await Seconds(Pause);
        playEffect();
        co_await Seconds(Pause);
    }

    Inject<LevelCameraService> _camera;
    Inject<EntitySearchService> _entities;
};

/// A step about one prisoner. He may leave the prison at any time: then no wait for him goes on.
template <class Step>
class PrisonerStepProcessor : public FollowingStepProcessor<Step> {
public:
    using FollowingStepProcessor<Step>::FollowingStepProcessor;

protected:
    Task<> ChooseFirstPrisoner(CancellationToken)
    {
        while (_prisoners->Prisoners().empty())
            co_await NextFrame();
        _prisoner = _prisoners->Prisoners().front().second;
    }

    Task<> ChoosePrisonerWhoNeeds(NeedsRoomType room, CancellationToken token)
    {
        _prisoner = co_await _prisoners->SearchSuitablePrisonerForTutorialAsync(token);
        _prisoner->Satisfaction().SetSatisfactionToZero();
        _prisoner->Requirement().SelectRequirement(room);
    }

    [[nodiscard]] Guard FollowPrisoner() const
    {
        return this->Follow(_prisoner ? _prisoner->Context().Transform : nullptr);
    }

    bool HeIs(PrisonerStateType state) const { return _prisoner && _prisoner->State() == state; }

    auto UntilHeIs(PrisonerStateType state) const
    {
        return Until([this, state] { return !_prisoner || HeIs(state); });
    }

    auto WhileHeIs(PrisonerStateType state) const
    {
        return Until([this, state] { return !HeIs(state); });
    }

    Inject<ConfigSearchService> _configs;
    Inject<PrisonerCreatorService> _prisoners;
    Ref<PrisonerEntity> _prisoner;
};

const NeedsRoomConfig& GetNeedsRoom(ConfigSearchService& configs, const Target& target)
{
    const auto* room = configs.GetConfig(target).ConfigOrNull<NeedsRoomConfig>();
    if (!room)
        throw std::runtime_error("'" + target.EntityId + "' is no needs room of this level");
    return *room;
}

class SpawnPrisonersStepProcessor final : public PrisonerStepProcessor<SpawnPrisonersStep> {
public:
    using PrisonerStepProcessor::PrisonerStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        static constexpr const char* BlockerId = "SpawnPrisonersStepProcessor";

        // The game was ended before the first photo. He has seen them come.
        if (_prisoners->AutoSpawnEnabled())
            co_return;

        _prisoners->StartSpawnPrisoners();
        co_await ChooseFirstPrisoner(token);

        _blockers->Block(Blocker::Cinematic, BlockerId);
        const ScopeExit unblock([this] { _blockers->Unblock(Blocker::Cinematic, BlockerId); });
        const Guard follow = FollowPrisoner();
        co_await WhileHeIs(MoveToRegistration);
        _prisoners->EnableAutoSpawn();
    }

    void Skip(TutorialSkipReason) override
    {
        _prisoners->StartSpawnPrisoners();
        _prisoners->EnableAutoSpawn();
    }

    void Restore() override
    {
        if (!_prisoners->AutoSpawnEnabled())
            _prisoners->EnableAutoSpawn();
    }

private:
    Inject<BlockerService> _blockers;
};

class FollowPrisonerToCellStepProcessor final : public PrisonerStepProcessor<FollowPrisonerToCellStep> {
public:
    using PrisonerStepProcessor::PrisonerStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        co_await ChooseFirstPrisoner(token);
        co_await Seconds(0.5);

        const Guard follow = FollowPrisoner();
        if (HeIs(MoveToCellPlace))
            co_await WhileHeIs(MoveToCellPlace);
        ShortenRest();
        co_await UntilHeIs(MoveToExit);
    }

private:
    void ShortenRest()
    {
        constexpr float ShortRest = 5;
        if (!_prisoner)
            return;
        _prisoner->Context().Save->TotalRestingTime = ShortRest;
        _prisoner->Context().RestingTimeLeft.Set(ShortRest);
    }
};

class PreparePrisonerToNeedsStepProcessor final : public PrisonerStepProcessor<PreparePrisonerToNeedsStep> {
public:
    using PrisonerStepProcessor::PrisonerStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const NeedsRoomConfig& room = GetNeedsRoom(*_configs, _step.Target);
        co_await CameraIs(CameraState::FollowPlayer);
        co_await ChoosePrisonerWhoNeeds(room.NeedsRoomType, token);

        const Guard follow = FollowPrisoner();
        co_await UntilHeIs(Sick);
        co_await Seconds(2);
    }
};

class SendPrisonerToNeedsStepProcessor final : public PrisonerStepProcessor<SendPrisonerToNeedsStep> {
public:
    using PrisonerStepProcessor::PrisonerStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        co_await CameraIs(CameraState::FollowPlayer);
        const NeedsRoomConfig& room = GetNeedsRoom(*_configs, _step.Target);
        if (_entities->GetEntity<ShelfEntity>(TargetType::Shelf, FirstShelfOf(room).ID).IsEmpty())
            co_return;
        co_await ChoosePrisonerWhoNeeds(room.NeedsRoomType, token);

        co_await Until([this] { return !_ui->IsShowingScreens() || !_prisoner || HeIs(MoveToCellPlace); });
        if (_ui->IsShowingScreens() || !_prisoner)
            co_return;
        co_await FollowToNeedsRoom(token);
        co_await CameraIs(CameraState::FollowPlayer);
    }

private:
    Task<> FollowToNeedsRoom(CancellationToken)
    {
        const Guard follow = FollowPrisoner();
        co_await Until([this] { return !_prisoner || _camera->CameraState() == CameraState::FollowNpc; });
        if (HeIs(RestingInCell))
            co_await WhileHeIs(RestingInCell);
        if (HeIs(Sick)) {
            co_await Seconds(0.5);
            SendIfSick();
        }

        Delay shortestFollow = Seconds(1.5);
        auto arrival = WhenAny(UntilHeIs(UsingNeedsPlace), FollowLimit(_step.MaximumFollowTime));
        co_await arrival;
        co_await shortestFollow;
    }

    void SendIfSick()
    {
        using SickState = WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailableState;
        if (HeIs(Sick))
            static_cast<SickState&>(_prisoner->StateObject()).MarkReadyForSending();
    }

    Inject<UIService> _ui;
};

class RescueWorkerStepProcessor final : public FollowingStepProcessor<RescueWorkerStep> {
public:
    using FollowingStepProcessor::FollowingStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        const Vector3 spot = Worker().Config().ActionPoint.Position;
        quest->SetTargetPosition(spot);
        quest->SetCurrentValue(0);

        co_await LetPlayerFreeHim(spot, token);
        co_await FollowToWork(token);
        co_await CameraIs(CameraState::FollowPlayer);

        _upgrades->UnlockWorkerByTutorial(Worker().Config().ID);
        quest->ForceComplete();
    }

    void Skip(TutorialSkipReason) override
    {
        _upgrades->UnlockWorkerByTutorial(Worker().Config().ID);
        Worker().ForceMoveToRescue();
    }

    void Restore() override { _upgrades->UnlockWorkerByTutorial(_step.Target.EntityId); }

private:
    using Status = RescuableWorkerEntity::Status;

    RescuableWorkerEntity& Worker() const { return _entities->GetEntity<RescuableWorkerEntity>(_step.Target); }

    Task<> LetPlayerFreeHim(Vector3 spot, CancellationToken)
    {
        Worker().ActivateActionPoint();
        if (_step.FocusCamera) {
            _camera->Focus(FocusCameraCommand(spot, 1.5f));
            co_await Seconds(0.5);
        }
        const Guard arrow = _arrows->ShowArrowWhileHeld("RescueWorkerStepProcessor", spot);
        co_await Until([this] { return Worker().WorkerStatus() != Status::NonRescued; });
    }

    Task<> FollowToWork(CancellationToken)
    {
        const Guard follow = Follow(Worker().Transform());
        auto arrival = WhenAny(Until([this] { return Worker().WorkerStatus() == Status::Rescued; }),
                               FollowLimit(_step.MaximumFollowTime));
        co_await arrival;
    }

    Inject<TutorialArrowsService> _arrows;
    Inject<UpgradesService> _upgrades;
};

class ShowCleanerUpgradeStepProcessor final : public FollowingStepProcessor<ShowCleanerUpgradeStep> {
public:
    using FollowingStepProcessor::FollowingStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const Ref<CleanerEntity> cleaner = _entities->GetEntity<CleanerStationEntity>(_step.Target).FirstCleaner();
        if (!cleaner)
            throw std::runtime_error("'" + _step.Target.EntityId + "' has no cleaner yet");
        const auto playEffect = [cleaner] { cleaner->PlayUpgradeVfx(); };
        Task<> celebration = Celebrate(cleaner->ViewTransform(), playEffect, token);
        co_await celebration;
    }
};

class ShowRegistratorHireStepProcessor final : public FollowingStepProcessor<ShowRegistratorHireStep> {
public:
    using FollowingStepProcessor::FollowingStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const Ref<RegistratorView> clerk = _entities->GetEntity<RegistrationPlaceEntity>(_step.Target).Registrator();
        if (!clerk)
            throw std::runtime_error("'" + _step.Target.EntityId + "' has no clerk yet");
        const auto playEffect = [clerk] { clerk->PlayHireVfx(); };
        Task<> celebration = Celebrate(clerk->Object(), playEffect, token);
        co_await celebration;
    }
};

} // namespace

void RegisterPrisonerSteps()
{
    RegisterStep<SpawnPrisonersStep, SpawnPrisonersStepProcessor>();
    RegisterStep<FollowPrisonerToCellStep, FollowPrisonerToCellStepProcessor>();
    RegisterStep<PreparePrisonerToNeedsStep, PreparePrisonerToNeedsStepProcessor>();
    RegisterStep<SendPrisonerToNeedsStep, SendPrisonerToNeedsStepProcessor>();
    RegisterStep<RescueWorkerStep, RescueWorkerStepProcessor>();
    RegisterStep<ShowCleanerUpgradeStep, ShowCleanerUpgradeStepProcessor>();
    RegisterStep<ShowRegistratorHireStep, ShowRegistratorHireStepProcessor>();
}

} // namespace Game
