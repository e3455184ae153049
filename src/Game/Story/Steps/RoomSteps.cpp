#include "Game/Story/Steps/RoomSteps.h"

#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/Rooms/Office/SafeEntity.h"
#include "Game/Prison/Rooms/PhotoCameraProperties.h"
#include "Game/Prison/Rooms/Supply/CapacityBubble.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Game/Story/Steps/ShelfLesson.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"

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
        if (const PhotoCameraConfig* camera = _configs->ConfigCache().FirstPhotoCameraOrNull())
            return *camera;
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
        _lesson = ShelfLesson::For(_step);
        const Vector3 spot = _lesson->Spot();
        quest->SetTargetPosition(spot);
        quest->SetMaxValue(static_cast<float>(_step.Amount));
        quest->SetCurrentValue(0);
        _arrow = _arrows->ShowArrowWhileHeld(ArrowId, spot);
        LeadOnAsync(quest).Forget();

        _lesson->OnUnitDone().Subscribe(*this, [this, quest] { quest->SetCurrentValue(static_cast<float>(++_count)); });
        co_await Until([this] { return _count >= _step.Amount || _lesson->IsNothingLeftToDo(); });
        _arrow.Reset();
        quest->ForceComplete();
    }

    void Skip(TutorialSkipReason) override { ShelfLesson::For(_step)->Skip(); }

private:
    static constexpr const char* ArrowId = "InteractShelfStepProcessor";

    Vector3 NextPlace() const { return _lesson->NextPlace(_step.Amount - _count); }

    Task<> LeadOnAsync(std::shared_ptr<TutorialControlledQuest> quest)
    {
        constexpr float SecondsToLand = 1;
        const Vector3 spot = _lesson->Spot();
        Vector3 shown = spot;
        while (true) {
            co_await Until([&] { return NextPlace() != shown; });
            if (shown == spot)
                co_await Seconds(SecondsToLand);
            if (!_arrow)
                co_return;
            shown = NextPlace();
            quest->SetTargetPosition(shown);
            _arrow = _arrows->ShowArrowWhileHeld(ArrowId, shown);
            _navigation->Navigate(shown);
        }
    }

    Inject<TutorialArrowsService> _arrows;
    Inject<NavigationService> _navigation;
    std::unique_ptr<ShelfLesson> _lesson;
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
