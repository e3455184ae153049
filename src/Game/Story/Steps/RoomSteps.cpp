#include "Game/Story/Steps/RoomSteps.h"

#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/Rooms/Office/SafeEntity.h"
#include "Game/Prison/Rooms/PhotoCameraProperties.h"
#include "Game/Prison/Rooms/Supply/CapacityBubble.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/Prison/Rooms/Supply/SupplyUnitEntity.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Quests/QuestSaveService.h"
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

/// A quest that is done at one spot, which the camera and an arrow show.
template <class Step>
class SpotQuestStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    Task<> RunQuestAt(Vector3 spot, std::string arrowId, CancellationToken token)
    {
        constexpr float FocusDelay = 0.5f;

        const auto quest = co_await OpenQuestAsync(this->_step, this->_lineId, token);
        quest->SetTargetPosition(spot);
        const Guard arrow = _arrows->ShowArrowWhileHeld(arrowId, spot);
        _camera->Focus(FocusCameraCommand(spot, this->_step.CameraFocusDuration, {}, FocusDelay));

        co_await WaitForDeed(token);
        quest->ForceComplete();
    }

private:
    /// It ends in the frame of the deed, so that the deed is never saved without the quest.
    virtual Task<> WaitForDeed(CancellationToken token) = 0;

    Inject<TutorialArrowsService> _arrows;
    Inject<LevelCameraService> _camera;
};

class PhotoCameraInteractionStepProcessor final : public SpotQuestStepProcessor<PhotoCameraInteractionStep> {
public:
    using SpotQuestStepProcessor::SpotQuestStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        return RunQuestAt(FirstCamera().Position, "PhotoCameraInteractionStep", token);
    }

private:
    const PhotoCameraConfig& FirstCamera() const
    {
        for (const RegistrationPlaceConfig* desk : _configs->ConfigCache().RegistrationPlaces)
            for (const RegistrationPlaceStageConfig& stage : desk->StageConfigs)
                if (!stage.PhotoCameras.empty())
                    return stage.PhotoCameras.front();
        throw std::runtime_error("The level has no photo camera");
    }

    Task<> WaitForDeed(CancellationToken) override
    {
        const auto isAwaited = [this](PhotoCameraEvent event, const std::string&) {
            return event == _step.PhotoCameraEvent;
        };
        auto call = NextValue(_cameras->PhotoCameraCalls.Later(), isAwaited);
        co_await call;
    }

    Inject<ConfigSearchService> _configs;
    Inject<PhotoCameraProperties> _cameras;
};

class SafeInteractionStepProcessor final : public SpotQuestStepProcessor<SafeInteractionStep> {
public:
    using SpotQuestStepProcessor::SpotQuestStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        constexpr int Gift = 20;
        // The step is played again after a restart. The gift was saved with the start of its quest.
        if (!_questSaves->WasQuestStarted(_step.GetQuestId()))
            Safe().ForceAddMoney(Gift);
        return RunQuestAt(Safe().Config().ActionPointConfig.Position, "SafeInteractionStep", token);
    }

private:
    SafeEntity& Safe() const { return _entities->GetSingleEntity<SafeEntity>(TargetType::Safe); }

    Task<> WaitForDeed(CancellationToken) override
    {
        if (Safe().CurrentAmount() == 0)
            co_return; // he has taken the gift already
        auto claim = NextValue(Safe().OnPlayerClaimed());
        co_await claim;
    }

    Inject<QuestSaveService> _questSaves;
    Inject<EntitySearchService> _entities;
};

class InteractShelfStepProcessor final : public StepProcessor<InteractShelfStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        const Vector3 spot = Spot();
        quest->SetTargetPosition(spot);
        quest->SetMaxValue(static_cast<float>(_step.Amount));
        quest->SetCurrentValue(0);
        _arrow = _arrows->ShowArrowWhileHeld(ArrowId, spot);
        const bool mayLackGoods = _step.Behaviour == Behaviour::PutOnShelfFromPlayer && !_step.Source.EntityId.empty();
        if (!mayLackGoods || NextPlace() == spot)
            _navigation->Navigate(spot);
        if (mayLackGoods)
            LeadToGoodsAsync(quest).Forget();

        const Subject<>& counted = IsTaking() ? Shelf().OnItemProvided() : Shelf().OnItemReceived();
        counted.Subscribe(*this, [this, quest] { quest->SetCurrentValue(static_cast<float>(++_count)); });

        co_await Until([this] { return _count >= _step.Amount || IsNothingLeftToDo(); });
        _arrow.Reset();
        quest->ForceComplete();
    }

    void Skip(TutorialSkipReason) override
    {
        if (!IsTaking()) {
            Shelf().ReceiveItems(_step.Amount);
            return;
        }
        for (int taken = 0; taken < _step.Amount; ++taken)
            Shelf().ProvideItem();
    }

private:
    using Behaviour = InteractShelfStep::InteractBehaviour;
    static constexpr const char* ArrowId = "InteractShelfStepProcessor";

    /// His hands are empty after a restart, and if he has brought too few.
    Task<> LeadToGoodsAsync(std::shared_ptr<TutorialControlledQuest> quest)
    {
        constexpr float SecondsToLand = 1;
        Vector3 shown = Spot();
        while (true) {
            co_await Until([&] { return NextPlace() != shown; });
            if (shown == Spot())
                co_await Seconds(SecondsToLand);
            if (!_arrow)
                co_return;
            shown = NextPlace();
            quest->SetTargetPosition(shown);
            _arrow = _arrows->ShowArrowWhileHeld(ArrowId, shown);
            _navigation->Navigate(shown);
        }
    }

    /// The machine, until its store has what is still wanted; then the store; with goods in his hands, the shelf.
    Vector3 NextPlace() const
    {
        const CarryType goods = Shelf().CarryType();
        if (std::ranges::count(_player->PlayerView()->ItemCarryingEntity().Items(), goods, &CarryItemData::CarryType))
            return Spot();
        for (const Ref<ShelfEntity>& store : _entities->GetEntities<ShelfEntity>(TargetType::Shelf)) {
            const bool hasEnough = store->ItemsCount().Value() >= _step.Amount - _count || store->IsFull();
            if (store->CarryType() == goods && !IsNeedsRoomShelf(store->Config()) && hasEnough)
                return store->Config().ItemProvider.Position;
        }
        return MachineSpot();
    }

    Vector3 MachineSpot() const
    {
        return _entities->GetEntity<SupplyUnitEntity>(_step.Source).Config().ActionPoint.Position;
    }

    ShelfEntity& Shelf() const { return _entities->GetEntity<ShelfEntity>(_step.Target); }
    bool IsTaking() const { return _step.Behaviour == Behaviour::GetFromShelf; }

    /// The shelf may have been filled or emptied before a restart, and the player's hands filled before the quest.
    bool IsNothingLeftToDo() const
    {
        if (!IsTaking())
            return Shelf().IsFull();
        return Shelf().IsEmpty() || !_player->PlayerView()->ItemCarryingEntity().CanAddItem(Shelf().CarryType());
    }

    Vector3 Spot() const
    {
        if (_step.Behaviour == Behaviour::PutOnShelfFromSource)
            return MachineSpot();
        return IsTaking() ? Shelf().Config().ItemProvider.Position : Shelf().Config().ItemReceiverConfig.Position;
    }

    Inject<TutorialArrowsService> _arrows;
    Inject<EntitySearchService> _entities;
    Inject<PlayerService> _player;
    Inject<NavigationService> _navigation;
    Guard _arrow;
    int _count = 0;
};

class ShowShelfStepProcessor final : public StepProcessor<ShowShelfStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        ShelfEntity& shelf = _entities->GetEntity<ShelfEntity>(_step.Target);
        const Guard follow = _camera->FollowWhileHeld(std::make_shared<FollowCameraCommand>(shelf.View()));
        CapacityBubbleCreatorEntity& bubbles = shelf.CapacityBubbleCreator();
        bubbles.CreateBubble();
        const Guard bubble = MakeGuard(bubbles, [&bubbles] { bubbles.DisposeBubble(); });
        co_await Seconds(2);
    }

private:
    Inject<LevelCameraService> _camera;
    Inject<EntitySearchService> _entities;
};

} // namespace

std::string InteractShelfStep::GetQuestId() const
{
    return "supply_" + EnumName(Behaviour) + "_" + Target.EntityId;
}

void RegisterRoomSteps()
{
    RegisterStep<PhotoCameraInteractionStep, PhotoCameraInteractionStepProcessor>();
    RegisterStep<SafeInteractionStep, SafeInteractionStepProcessor>();
    RegisterStep<InteractShelfStep, InteractShelfStepProcessor>();
    RegisterStep<ShowShelfStep, ShowShelfStepProcessor>();
}

} // namespace Game
