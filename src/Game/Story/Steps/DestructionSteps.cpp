#include "Game/Story/Steps/DestructionSteps.h"

#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Destruction/ObjectsHelper.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

namespace {

/// Each of the words is taken out everywhere before the next is looked for.
std::string Without(std::string text, std::initializer_list<std::string_view> words)
{
    for (const std::string_view word : words) {
        for (size_t at = text.find(word); at != std::string::npos; at = text.find(word, at))
            text.erase(at, word.size());
    }
    return text;
}

using ObjectsHelper::Objects;

/// What the steps share that lead the player to rubble. A piece may break at any moment of them.
template <class Step>
class RubbleStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    void FindObjectsWithPrefix()
    {
        _objects = ObjectsHelper::GetObjectsWithPrefix(*_entities, this->_step.ObjectIdPrefix);
    }

    int CountStanding() const { return static_cast<int>(std::ranges::count_if(_objects, ObjectsHelper::IsAlive)); }

    bool AreArrowsShown() const { return _arrows->IsGroupAlreadyAdded(ArrowGroup()); }

    /// The pieces light up, and then get their arrows.
    Task<> HighlightAsync(bool withGuidePath, CancellationToken)
    {
        co_await Seconds(1);
        if (const std::optional<Vector3> nearest = NearestOf(_objects, *_player); nearest && withGuidePath)
            _navigation->Navigate(*nearest);
        for (const Ref<DestructibleObjectEntity>& object : _objects) {
            if (ObjectsHelper::IsAlive(object))
                object->PlayShowEffect();
        }
        co_await Seconds(0.3);
        _arrows->ShowArrowForGroup(ArrowGroup());
    }

    /// Also after this step has ended.
    void LeadToNearest(TutorialControlledQuest& quest) const
    {
        quest.SetTargetPositionGetter(*_player, [objects = _objects, &player = *_player] {
            return NearestOf(objects, player).value_or(Vector3(0));
        });
    }

    Inject<EntitySearchService> _entities;
    Inject<DestructibleObjectsTrackerService> _tracker;
    Inject<TutorialArrowsService> _arrows;
    Inject<NavigationService> _navigation;
    Objects _objects;

private:
    static std::optional<Vector3> NearestOf(const Objects& objects, const PlayerService& player)
    {
        return ObjectsHelper::NearestLiveObject(objects, player.PlayerView()->Object().Position());
    }

    std::vector<TutorialArrowObjectData> ArrowGroup() const
    {
        std::vector<const DestructibleObjectConfig*> seeds;
        for (const Ref<DestructibleObjectEntity>& object : _objects) {
            if (ObjectsHelper::IsAlive(object))
                seeds.push_back(&object->Config());
        }
        return ObjectsHelper::BuildStackArrowData(*_entities, *_tracker, seeds);
    }

    Inject<PlayerService> _player;
};

class ShowObjectsStepProcessor final : public RubbleStepProcessor<ShowObjectsStep> {
public:
    using RubbleStepProcessor::RubbleStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        FindObjectsWithPrefix();
        if (!AreArrowsShown())
            co_await HighlightAsync(false, token);
    }
};

class GetClothStepProcessor final : public RubbleStepProcessor<GetClothStep> {
public:
    using RubbleStepProcessor::RubbleStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        constexpr float FocusStay = 1.5f;
        for (const Target& target : _step.Targets)
            _objects.emplace_back(_entities->GetEntityOrNull<DestructibleObjectEntity>(target));
        if (CountStanding() == 0)
            co_return;

        co_await HighlightAsync(false, token);
        co_await Seconds(0.5);
        if (const auto first = std::ranges::find_if(_objects, ObjectsHelper::IsAlive); first != _objects.end())
            _camera->Focus(FocusCameraCommand((*first)->Config().Position, FocusStay));
    }

private:
    Inject<LevelCameraService> _camera;
};

class DestructObjectsStepProcessor final : public RubbleStepProcessor<DestructObjectsStep> {
public:
    using RubbleStepProcessor::RubbleStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        using enum DestructObjectsStep::DestructBehaviour;
        FindObjectsWithPrefix();
        _total = static_cast<int>(
            std::ranges::count_if(_configs->ConfigCache().DestructibleObjects,
                                  [this](const auto* piece) { return piece->ID.starts_with(_step.ObjectIdPrefix); }));
        if (_step.Behaviour == All || _step.Behaviour == StartQuest)
            co_await StartQuestAsync(token);
        if (_step.Behaviour == All || _step.Behaviour == FinishQuest)
            co_await FinishQuestAsync(token);
    }

    void Skip(TutorialSkipReason) override
    {
        FindObjectsWithPrefix();
        for (const Ref<DestructibleObjectEntity>& object : _objects) {
            if (object)
                object->SilentDestroy();
        }
    }

private:
    Task<> StartQuestAsync(CancellationToken token)
    {
        if (!AreArrowsShown())
            co_await HighlightAsync(_step.ShowNavigation, token);
        _quests->TriggerMainQuest(_step);
        co_await Until([this] { return _quests->MainQuest() && _quests->MainQuest()->Id == _step.GetQuestId(); });

        const auto quest = MainQuest();
        LeadToNearest(*quest);
        quest->SetMaxValue(static_cast<float>(_total));
        quest->SetCurrentValue(Progress());
    }

    Task<> FinishQuestAsync(CancellationToken)
    {
        _blockers->Unblock(Blocker::Tutorial, _lineId);
        const auto quest = MainQuest();
        quest->SetCurrentValue(Progress());
        _tracker->OnDestroyed().Subscribe(
            *this, [this, quest](const DestructibleObjectConfig&) { quest->SetCurrentValue(Progress()); });
        co_await Until([&] { return Progress() >= quest->MaxValue(); });
        quest->ForceComplete();
    }

    float Progress() const { return static_cast<float>(_total - CountStanding()); }

    std::shared_ptr<TutorialControlledQuest> MainQuest() const
    {
        const std::optional<ActiveQuest>& main = _quests->MainQuest();
        auto quest = main ? std::dynamic_pointer_cast<TutorialControlledQuest>(main->Logic) : nullptr;
        if (!quest)
            throw std::runtime_error("The step of quest '" + _step.GetQuestId() +
                                     "' finds no TutorialControlledQuest to drive");
        return quest;
    }

    Inject<QuestService> _quests;
    Inject<BlockerService> _blockers;
    Inject<ConfigSearchService> _configs;
    int _total = 0;
};

class HitAttemptStepProcessor final : public RubbleStepProcessor<HitAttemptStep> {
public:
    using RubbleStepProcessor::RubbleStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        FindObjectsWithPrefix();
        const auto found =
            std::ranges::find(_objects, _step.MainObjectId, [](const auto& object) { return object->Id(); });
        if (found == _objects.end() || !ObjectsHelper::IsAlive(*found))
            co_return;

        const Ref<DestructibleObjectEntity> main = *found;
        const Vector3 spot = main->Config().Position;
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(spot);
        if (_step.ShowNavigation)
            _navigation->Navigate(spot);
        Guard arrow = _arrows->ShowArrowWhileHeld("HitAttemptStepProcessor", spot);

        for (const Ref<DestructibleObjectEntity>& object : _objects) {
            if (object)
                object->OnAnyHit().Subscribe(*this, [this] { _wasHit = true; });
        }
        co_await Until([&] { return _wasHit || !ObjectsHelper::IsAlive(main); });
        arrow.Reset();
        quest->ForceComplete();
        co_await Seconds(0.5);
    }

private:
    bool _wasHit = false;
};

class DestructFlammableObjectsStepProcessor final : public RubbleStepProcessor<DestructFlammableObjectsStep> {
public:
    using RubbleStepProcessor::RubbleStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        FindObjectsWithPrefix();
        co_await HighlightAsync(false, token);
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        LeadToNearest(*quest);
        quest->SetMaxValue(1);
        quest->SetCurrentValue(0);
        co_await Until([this] { return CountStanding() == 0 || _sceneSave->GetGasAmount() == 0; });
        quest->ForceComplete();
    }

private:
    /// The prison lacks it, and this step may be skipped there.
    LateInject<ExpeditionSceneSaveService> _sceneSave;
};

} // namespace

std::string DestructObjectsStep::GetQuestId() const
{
    return "clear_" + Without(ObjectIdPrefix, {"Tutorial_", "Tutorial160_", "_Object"});
}

std::string HitAttemptStep::GetQuestId() const
{
    return "hit_attempt_" + Without(ObjectIdPrefix, {"Tutorial_", "_Object"});
}

void RegisterDestructionSteps()
{
    RegisterStep<ShowObjectsStep, ShowObjectsStepProcessor>();
    RegisterStep<GetClothStep, GetClothStepProcessor>();
    RegisterStep<DestructObjectsStep, DestructObjectsStepProcessor>();
    RegisterStep<HitAttemptStep, HitAttemptStepProcessor>();
    RegisterStep<DestructFlammableObjectsStep, DestructFlammableObjectsStepProcessor>();
}

} // namespace Game
