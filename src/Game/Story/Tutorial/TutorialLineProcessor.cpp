#include "Game/Story/Tutorial/TutorialLineProcessor.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/Story/Quests/TutorialControlledQuest.h"
#include "Game/Story/Tutorial/TutorialProcessorFabric.h"
#include "Game/Story/Tutorial/TutorialServiceHelper.h"
#include "Game/World/Camera/SharedFollowCamera.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

class [[nodiscard]] RaisedFlag {
public:
    explicit RaisedFlag(bool& flag) : _flag(flag) { _flag = true; }
    ~RaisedFlag() { _flag = false; }

private:
    bool& _flag;
};

} // namespace

TutorialLineProcessor::TutorialLineProcessor(std::string lineId)
    : _lineId(std::move(lineId)), _line(GetEntry(_content->Lines, _lineId, "Tutorials.Lines")), _skipper(_lineId, _line)
{
}

void TutorialLineProcessor::Skip(const std::string& lastStep)
{
    ReleasePlayer();
    const RaisedFlag skipping(_isSkipping);
    _skipper.Skip(lastStep, TutorialSkipReason::Migration);
}

void TutorialLineProcessor::SkipAlwaysSkipSteps()
{
    const RaisedFlag skipping(_isSkipping);
    _skipper.SkipAlwaysSkipSteps();
}

Task<> TutorialLineProcessor::StartTutorialAsync(CancellationToken token)
{
    _segment = nullptr;
    _step = nullptr;

    bool cancelled = false;
    try {
        co_await PlayLine(token);
    } catch (const Cancelled&) {
        cancelled = true;
    } catch (const std::exception& error) {
        GiveUp(error.what());
    }
    _blockers->Unblock(Blocker::Tutorial, _lineId);

    if (cancelled) {
        // If the run is still wanted a frame later, it was not the end of the mode that took away what a step waited
        // for.
        co_await NextFrame();
        GiveUp("What it waited for was cancelled");
    }
}

Task<> TutorialLineProcessor::PlayLine(CancellationToken token)
{
    SkipAlwaysSkipSteps();
    if (IsMainLine())
        co_await _levelUp->ShowPendingLevelUpsAsync(token);

    for (const TutorialChapter& chapter : _line.Chapters) {
        for (size_t index = 0; index < chapter.Segments.size(); ++index) {
            if (!IsCompleted(chapter.Segments[index]))
                co_await PlaySegment(chapter, index, token);
        }
    }
}

Task<> TutorialLineProcessor::PlaySegment(const TutorialChapter& chapter, size_t index, CancellationToken token)
{
    const TutorialSegmentConfig& segment = chapter.Segments[index];
    _segment = &segment;
    _step = nullptr;

    co_await UntilNothingIsShown(token);
    _blockers->Block(Blocker::Tutorial, _lineId);
    co_await ExecuteHooks(chapter, index, token);
    _saves->SetTutorialSegmentStarted(_lineId, segment.SaveId());

    const bool played = co_await PlayUnlessOvertaken(segment, token);
    if (!played) {
        _arrows->HideAll();
        co_return;
    }

    _saves->SetTutorialSegmentCompleted(_lineId, segment.SaveId());
    _arrows->HideAll();
    Lumeno::trackTutorialStep(chapter.TutorialName, segment.AnalyticsId());

    const IActivateQuestStep* questStep = segment.FirstQuestStepOrNull();
    if (IsMainLine() && questStep && !IsWrongLevel(*questStep)) {
        const std::string questId = questStep->GetQuestId();
        co_await UntilNothingIsShown(token);
        co_await _levelUp->UpdateProgressAsync(questId, token);
    }
}

Task<> TutorialLineProcessor::ExecuteHooks(const TutorialChapter& chapter, size_t index, CancellationToken token)
{
    for (size_t later = index; later < chapter.Segments.size(); ++later) {
        const TutorialSegmentConfig& segment = chapter.Segments[later];
        for (const auto& step : segment.Steps) {
            const auto* hook = dynamic_cast<const IHookStep*>(step.get());
            if (!hook || _executedHooks.contains(hook) || IsCompleted(segment))
                continue;

            _step = step.get();
            if (IsDue(*hook, chapter, index)) {
                const auto processor = TutorialProcessorFabric::GetTutorialProcessor(*step, _lineId);
                co_await processor->HookAsync(token);
                _executedHooks.insert(hook);
            }
            _step = nullptr;
        }
    }
}

bool TutorialLineProcessor::IsDue(const IHookStep& hook, const TutorialChapter& chapter, size_t index) const
{
    const auto before =
        std::ranges::find(chapter.Segments, hook.GetExecuteBeforeTutorial(), &TutorialSegmentConfig::Id);
    if (before == chapter.Segments.end())
        throw std::logic_error("Set Up Is Wrong: the chapter has no segment '" + hook.GetExecuteBeforeTutorial() + "'");
    return before <= chapter.Segments.begin() + index;
}

/// False if a golden quest was done meanwhile: the skipper has then passed the segment.
Task<bool> TutorialLineProcessor::PlayUnlessOvertaken(const TutorialSegmentConfig& segment, CancellationToken token)
{
    const Owned<BaseDisposable> race = Make<BaseDisposable>();
    race->EndWith(token);

    // The watch comes first, for the very first step may complete the golden quest.
    const Task<> golden = _skipper.WaitForGoldenQuestSkipAsync(race->Token());
    const Task<> content = ProcessSegmentContent(segment, race->Token());
    const int first = co_await WhenAny(golden, content);
    co_return first == 1;
}

Task<> TutorialLineProcessor::ProcessSegmentContent(const TutorialSegmentConfig& segment, CancellationToken token)
{
    const IActivateQuestStep* questStep = segment.FirstQuestStepOrNull();
    if (questStep && IsWrongLevel(*questStep))
        co_await ProcessOnWrongLevel(segment, *questStep, token);
    else
        co_await ProcessSteps(segment.Steps, token);
}

Task<> TutorialLineProcessor::ProcessOnWrongLevel(const TutorialSegmentConfig& segment,
                                                  const IActivateQuestStep& questStep, CancellationToken token)
{
    if (questStep.IsGoldenQuest()) {
        _quests->UpgradeGoldenToMain(true);
    } else if (questStep.OpensOnWrongLevel()) {
        _quests->TriggerMainQuest(questStep);
    } else {
        if (_quests->GoldenQuest())
            _quests->UpgradeGoldenToMain(false);
        co_await ProcessSteps(segment.WrongLevelSteps, token);
        co_await Forever();
    }

    if (!_quests->MainQuest())
        co_return;
    if (auto* quest = dynamic_cast<TutorialControlledQuest*>(_quests->MainQuest()->Logic.get()))
        quest->SetTargetPosition(_configs->GetExitPosition());
    co_await ProcessSteps(segment.WrongLevelSteps, token);
    _blockers->Unblock(Blocker::Tutorial, _lineId);
    co_await Until([this] { return !_quests->MainQuest(); });
}

Task<> TutorialLineProcessor::ProcessSteps(const Steps& steps, CancellationToken token)
{
    for (const auto& step : steps) {
        token.ThrowIfCancelled(); // the step before may itself have completed the golden quest
        const auto* aimed = dynamic_cast<const IStepTarget*>(step.get());
        if (aimed && TutorialServiceHelper::IsWrongLevelForTarget(*_level, aimed->GetTarget()))
            continue;
        if (dynamic_cast<const IPrisonStep*>(step.get()) && _modes->GameMode() != GameMode::Level) {
            ReleasePlayer();
            _blockers->Unblock(Blocker::Tutorial, _lineId);
            co_await Forever();
        }

        _step = step.get();
        const auto processor = TutorialProcessorFabric::GetTutorialProcessor(*step, _lineId);
        co_await processor->ProcessAsync(token);
    }
    _step = nullptr;
}

Task<> TutorialLineProcessor::UntilNothingIsShown(CancellationToken)
{
    co_await Until([this] { return !_blockers->IsBlocked(Blocker::Dispatcher); });
}

bool TutorialLineProcessor::IsWrongLevel(const IActivateQuestStep& questStep) const
{
    return TutorialServiceHelper::IsWrongLevel(*_level, *_modes, questStep);
}

bool TutorialLineProcessor::IsCompleted(const TutorialSegmentConfig& segment) const
{
    return _saves->IsTutorialSegmentCompleted(_lineId, segment.SaveId());
}

bool TutorialLineProcessor::IsMainLine() const
{
    return _lineId == TutorialLines::Main;
}

void TutorialLineProcessor::GiveUp(const std::string& error)
{
    Log::Error("The tutorial line '{}' failed{}{}: {}", _lineId,
               _segment ? " in segment '" + _segment->SaveId() + "'" : "", _step ? " at its " + _step->Kind() : "",
               error);
    ReleasePlayer();
}

void TutorialLineProcessor::ReleasePlayer()
{
    _arrows->HideAll();
    _overlay->HideUiTutorialOverlay();
    _sharedCamera->RevokeSharedFollowCameraCommandIfExist();
    _blockers->Unblock(Blocker::Cinematic, TutorialServiceHelper::InputBlockerId);
}

} // namespace Game
