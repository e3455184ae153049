/*
 * Runs the tutorial steps that open quests, point at the quest card and wait for the reward. The
 * processors share a base that reads the current quest from the quest service and waits by polling
 * it, since the player may finish a quest at any moment. For that reason the steps that point at
 * the card check again after a wait whether anything is left to do. Skipping or restoring a step
 * settles its quest through the same helper, and a step that opens none looks up the one of its
 * segment.
 */
#include "Game/Story/Steps/QuestSteps.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/QuestOrder.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Prison/Zones/InventoryItemFinderService.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestHudPanelStatusBar.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/Story/Quests/QuestHudStatusBarLayouts.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/Story/Quests/QuestUtils.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Guide/AttentionService.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/StagesControllerEntity.h"

namespace Game {
namespace {

// What the quest steps share. Members of the template base need `this->`, as the compiler does not
// look into a dependent base for plain names.
template <class Step>
class QuestStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

protected:
    // Has to come before a wait for the reward, which the player can only earn if he may act.
    void LetPlayerPlay() const { _blockers->Unblock(Blocker::Tutorial, this->_lineId); }

    /// A quest that is played again may have its reward saved from before, while it is still open.
    Task<> WaitForRewardAsync(std::string questId, CancellationToken)
    {
        // Both halves are needed. In a replay the saved reward alone would end the wait at once;
        // the closed quest alone would end it before the reward is saved.
        co_await Until([&] {
            const bool isOpen = _quests->MainQuest() && _quests->MainQuest()->Id == questId;
            return !isOpen && _questSaves->WasQuestRewardGranted(questId);
        });
    }

    // Ends at once if no main quest is open. The id is read a single time and passed by value, so
    // the wait keeps to this quest even when it is gone or another has followed.
    Task<> WaitForMainRewardAsync(CancellationToken token)
    {
        if (_quests->MainQuest())
            co_await WaitForRewardAsync(_quests->MainQuest()->Id, token);
    }

    Task<> WaitForCardAsync(CancellationToken token)
    {
        return QuestUtils::WaitForQuestAsync(*_ui, *_quests, *_presenter, token);
    }

    void SkipQuestOf(const IActivateQuestStep& step) const
    {
        QuestUtils::SkipQuest(*_upgrades, *_entities, step.GetQuest().get());
    }

    /// For a step that waits for the quest of another.
    void SkipQuestOfSegment() const
    {
        for (const TutorialSegmentConfig* segment : GetMainSegments(*_tutorial)) {
            // Steps are compared by address, so another step with the same content does not match.
            if (std::ranges::none_of(segment->Steps, [this](const auto& step) { return step.get() == &this->_step; }))
                continue;
            const IActivateQuestStep* questStep = segment->FirstQuestStepOrNull();
            // A step that waits for a quest needs one that opens it in the same segment; a segment
            // without it is a configuration error.
            if (!questStep)
                throw std::logic_error("The segment " + segment->AnalyticsId() + " waits for a quest, but opens none.");
            SkipQuestOf(*questStep);
        }
    }

    Inject<QuestService> _quests;
    Inject<QuestSaveService> _questSaves;
    Inject<QuestHudPresenter> _presenter;
    Inject<TutorialArrowsService> _arrows;
    Inject<EntitySearchService> _entities;

private:
    Inject<BlockerService> _blockers;
    Inject<UIService> _ui;
    Inject<UpgradesService> _upgrades;
    Inject<TutorialContent> _tutorial;
};

// Opens the quest and ends without waiting for it, so the next step can run while the quest is
// open.
class ActivateQuestStepProcessor final : public QuestStepProcessor<ActivateQuestStep> {
public:
    using QuestStepProcessor::QuestStepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        _quests->TriggerMainQuest(_step);
        co_return;
    }

    void Restore() override { SkipQuestOf(_step); }
};

class ActivateQuestAndWaitForRewardStepProcessor final : public QuestStepProcessor<ActivateQuestAndWaitForRewardStep> {
public:
    using QuestStepProcessor::QuestStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        LetPlayerPlay();
        _quests->TriggerMainQuest(_step);
        co_await WaitForRewardAsync(_step.GetQuestId(), token);
    }

    void Skip(TutorialSkipReason) override { SkipQuestOf(_step); }
    void Restore() override { SkipQuestOf(_step); }
};

// Works in two stages: the hook opens the quest as the golden one, and processing later makes it
// the main quest. The hook must therefore have run first.
class HookGoldenQuestStepProcessor final : public QuestStepProcessor<HookGoldenQuestStep> {
public:
    using QuestStepProcessor::QuestStepProcessor;

    Task<> HookAsync(CancellationToken) override
    {
        _quests->TriggerGoldenQuest(_step);
        co_return;
    }

    Task<> ProcessAsync(CancellationToken) override
    {
        // Compares the configuration itself, not the id. Without this check another golden quest
        // could be promoted in its place.
        if (!_quests->GoldenQuest() || _quests->GoldenQuest()->Config != _step.GetQuest())
            throw std::logic_error("Quest " + _step.GetQuestId() + " must be current gold quest but it is not");
        _quests->UpgradeGoldenToMain(true);
        co_return;
    }

    void Skip(TutorialSkipReason) override { SkipQuestOf(_step); }
    void Restore() override { SkipQuestOf(_step); }
};

class ExecuteQuestClickBehaviourStepProcessor final : public QuestStepProcessor<ExecuteQuestClickBehaviourStep> {
public:
    using QuestStepProcessor::QuestStepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        if (!_quests->MainQuest())
            co_return;

        // Read once; the arrow does not follow if the quest's target moves later.
        const Vector3 target = _quests->MainQuest()->Logic->TargetPosition();
        _attention->NavigateAndFocus(target);
        // It outlives the step: the line hides it when the segment is over.
        if (_step.ShowArrow)
            _arrows->ShowArrow("ExecuteQuestClickBehaviourStepProcessor", target);
    }

private:
    Inject<AttentionService> _attention;
};

class ShowFingerOnQuestStepProcessor final : public QuestStepProcessor<ShowFingerOnQuestStep> {
public:
    using QuestStepProcessor::QuestStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        // A quest that the player has done ahead of time is over before its card could be tapped.
        const auto shownOrOver = WhenAny(WaitForCardAsync(token), Until([this] { return !_quests->MainQuest(); }));
        co_await shownOrOver;
        // Either half may have ended the wait, and without a main quest there is no card to point
        // at.
        if (!_quests->MainQuest())
            co_return;

        const QuestHud& card = *_presenter->MainQuestHud();
        const Guard finger = _overlay->ShowWhileHeld({card.Object(), card.BgRootTransform(), _step.Fade, true});
        // The subscription is bound to the processor and not to this call, so the flag is a member
        // rather than a local.
        card.OnFocusQuestTargetClicked().Subscribe(*this, [this](const ActiveQuest&) { _wasClicked = true; });
        co_await Until([this] { return _wasClicked || !_quests->MainQuest(); });
    }

private:
    Inject<UiTutorialOverlayService> _overlay;
    bool _wasClicked = false;
};

// Leads the player from the card to a resource he lacks: it points at the first lacking cell,
// takes his tap and shows where that item is found. It gives up early when the building needs
// nothing more.
class ShowFingerOnQuestResourcesStepProcessor final : public QuestStepProcessor<ShowFingerOnQuestResourcesStep> {
public:
    using QuestStepProcessor::QuestStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (IsNothingToDo())
            co_return;
        const auto shownOrOver = WhenAny(WaitForCardAsync(token), Until([this] { return IsNothingToDo(); }));
        co_await shownOrOver;
        if (IsNothingToDo())
            co_return;

        const QuestHudPanelStatusBar& panel = _presenter->MainQuestHud()->StatusBar();
        // The cast is to a reference, so a layout of another type throws `std::bad_cast`.
        const auto& layout =
            dynamic_cast<QuestHudStatusBarLayoutResources&>(panel.GetLayout(QuestHudPanelState::ResourcesRequired));
        // The finger waits until the panel has come to rest, so that it does not point at a cell
        // still in motion.
        co_await Until([&] { return IsNothingToDo() || (layout.Object().IsActive() && !panel.IsAnimationPlaying()); });

        // Each round picks the first cell that is still short. Say two resources are lacking: if
        // the first is filled up without a tap, the next round points at the second, and if that
        // is filled too, the step ends. A tap ends the loop and leads on to the item.
        while (!_tappedItemId) {
            _cell = layout.GetFirstNotEnoughCell().Visual;
            if (!_cell)
                co_return;
            co_await PointAtCellAsync(token);
        }
        co_await GuideToItemAsync(token);
    }

private:
    bool IsNothingToDo() const
    {
        // True once the target stage is reached, or earlier when everything for the running
        // upgrade is unloaded. With a `TargetStage` of 2, index 2 is enough; at index 1 it takes
        // an active upgrade with its unloading completed.
        const StagesControllerEntity& stages = _entities->GetEntity(_step.Target).Stages();
        const ActiveUpgrade* building = stages.KeyUpgrade().ActiveUpgrade();
        return stages.Index().CurrentStageIndex() >= _step.TargetStage ||
               (building && building->IsUnloadingCompleted().Value());
    }

    // A missing cell counts as satisfied, so a wait on it ends instead of hanging.
    bool IsCellSatisfied() const { return !_cell || _cell->IsEnough(); }

    Task<> PointAtCellAsync(CancellationToken)
    {
        const Guard finger =
            _overlay->ShowWhileHeld({_presenter->MainQuestHud()->Object(), _cell->Object(), true, true});
        // The handler stores the id it is given without comparing it with the cell pointed at.
        _presenter->SetExclusiveQuestResourceClickHandler([this](const std::string& id) { _tappedItemId = id; });
        // Gives the clicks back however this scope is left, by a tap, a filled cell or
        // cancellation.
        const Guard clicks = MakeGuard(*_presenter, [this] { _presenter->UnsetExclusiveQuestResourceClickHandler(); });
        co_await Until([this] { return _tappedItemId || IsCellSatisfied(); });
    }

    // Call it only after a tap, as it reads the tapped id unchecked.
    Task<> GuideToItemAsync(CancellationToken)
    {
        const Vector3 source = _itemFinder->GetWorldPositionByItemID(*_tappedItemId);
        const Guard arrow = _arrows->ShowArrowWhileHeld("ShowFingerOnQuestResourcesStepProcessor", source);
        _attention->NavigateAndFocus(source);
        // If the cell is filled on the way, the path is cancelled along with the arrow. Navigation
        // has to be started before the wait below, which otherwise would find none in progress and
        // end at once.
        const Guard path = MakeGuard(*_navigation, [this] { _navigation->RequestNavigationCancel(); });
        co_await Until([this] { return !_navigation->IsNavigationInProgress() || IsCellSatisfied(); });
    }

    Inject<AttentionService> _attention;
    Inject<InventoryItemFinderService> _itemFinder;
    Inject<NavigationService> _navigation;
    Inject<UiTutorialOverlayService> _overlay;
    Ref<QuestHudStatusPanelResourceCell> _cell;
    std::optional<std::string> _tappedItemId;
};

// Opens no quest itself, so a skip has to settle the one its segment opened.
class WaitQuestForRewardStepProcessor final : public QuestStepProcessor<WaitQuestForRewardStep> {
public:
    using QuestStepProcessor::QuestStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        LetPlayerPlay();
        co_await WaitForMainRewardAsync(token);
    }

    void Skip(TutorialSkipReason) override { SkipQuestOfSegment(); }
};

class WaitQuestForRewardWithArrowStepProcessor final : public QuestStepProcessor<WaitQuestForRewardWithArrowStep> {
public:
    using QuestStepProcessor::QuestStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        LetPlayerPlay();
        // Taken from the configuration, so the arrow does not depend on the entity being in the
        // level.
        const Vector3 target = _configs->GetConfig(_step.Target).Position;
        const Guard arrow = _arrows->ShowArrowWhileHeld("WaitQuestForRewardWithArrowStepProcessor", target);
        co_await WaitForMainRewardAsync(token);
    }

    void Skip(TutorialSkipReason) override { SkipQuestOfSegment(); }

private:
    Inject<ConfigSearchService> _configs;
};

} // namespace

// Each step type is bound to its processor here, as the processors cannot be named outside this
// source file.
void RegisterQuestSteps()
{
    RegisterStep<ActivateQuestStep, ActivateQuestStepProcessor>();
    RegisterStep<ActivateQuestAndWaitForRewardStep, ActivateQuestAndWaitForRewardStepProcessor>();
    RegisterStep<HookGoldenQuestStep, HookGoldenQuestStepProcessor>();
    RegisterStep<ExecuteQuestClickBehaviourStep, ExecuteQuestClickBehaviourStepProcessor>();
    RegisterStep<ShowFingerOnQuestStep, ShowFingerOnQuestStepProcessor>();
    RegisterStep<ShowFingerOnQuestResourcesStep, ShowFingerOnQuestResourcesStepProcessor>();
    RegisterStep<WaitQuestForRewardStep, WaitQuestForRewardStepProcessor>();
    RegisterStep<WaitQuestForRewardWithArrowStep, WaitQuestForRewardWithArrowStepProcessor>();
}

} // namespace Game
