/*
 * Walks the segments of a tutorial line in order and leaves the save, the quests and the steps'
 * effects as playing would have left them. Completed segments only get their always-skip steps
 * repeated; open ones have their steps skipped, the matching quests settled and their completion
 * saved. The walk starts on request, or when a golden quest of the line is completed early, and
 * both ways share InternalSkip. Each step is handled by a processor made for that one call.
 */
#include "Game/Story/Tutorial/TutorialLineSkipper.h"

#include "Engine/Core/Waits.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Keys/LevelIds.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/Story/Tutorial/TutorialProcessorFabric.h"
#include "Game/Story/Tutorial/TutorialServiceHelper.h"
#include "Game/World/LevelUp/LevelUpService.h"

namespace Game {

// The line is kept by reference, so it must outlive the skipper.
TutorialLineSkipper::TutorialLineSkipper(std::string lineId, const TutorialLine& line)
    : _lineId(std::move(lineId)), _line(line)
{
}

void TutorialLineSkipper::Skip(const std::string& lastStep, TutorialSkipReason reason)
{
    // Released before the walk, so that an error in a step can't leave the blocker held under this
    // line's id.
    _blockers->Unblock(Blocker::Tutorial, _lineId);
    InternalSkip(lastStep, reason);
    // Other lines leave the main quest and the level alone. The level is recalculated last, after
    // the walk and the quests have had their effect.
    if (_lineId == TutorialLines::Main) {
        ClosePassedQuests();
        _levelUp->RecalculateForce();
    }
}

void TutorialLineSkipper::SkipAlwaysSkipSteps()
{
    for (const TutorialSegmentConfig* segment : _line.Segments()) {
        if (IsCompleted(*segment))
            RestoreSegment(*segment, TutorialSkipReason::Migration);
    }
}

Task<> TutorialLineSkipper::WaitForGoldenQuestSkipAsync(CancellationToken)
{
    const auto isOurs = [this](const ActiveQuest& quest) { return FindGoldenQuestSegmentId(quest.Id).has_value(); };
    // Golden quests that no segment of this line activates are ignored. The same filter makes it
    // sound to dereference the segment id below without a check.
    const auto early = NextValue(_quests->OnGoldenQuestCompletedEarly(), isOurs);
    const ActiveQuest golden = co_await early;

    // The current main quest is completed first, so that the golden one doesn't find it in the
    // main slot when it is upgraded after the walk.
    CompleteMainQuest();
    InternalSkip(*FindGoldenQuestSegmentId(golden.Id), TutorialSkipReason::GoldenQuest);
    _quests->UpgradeGoldenToMain(true);
}

void TutorialLineSkipper::InternalSkip(const std::string& lastStep, TutorialSkipReason reason)
{
    // With segments A, B and C, A completed and lastStep B, this restores A, skips B and leaves C
    // untouched. The id is compared after the segment is handled, which is why the named one is
    // included.
    for (const TutorialSegmentConfig* segment : _line.Segments()) {
        if (IsCompleted(*segment))
            RestoreSegment(*segment, reason);
        else
            SkipSegment(*segment, reason);

        if (segment->Id() == lastStep)
            return;
    }
}

void TutorialLineSkipper::SkipSegment(const TutorialSegmentConfig& segment, TutorialSkipReason reason)
{
    for (const auto& step : segment.Steps) {
        const auto* quest = dynamic_cast<const IActivateQuestStep*>(step.get());
        // A quest is completed only if its step was really skipped, and after the step's own Skip
        // has run.
        if (TrySkipStep(*step, reason) && quest)
            CompleteQuest(quest->GetQuestId());
    }
    // Saved after all steps, so a segment whose step throws stays open, and the next skip goes
    // through all its steps again.
    _saves->SetTutorialSegmentCompleted(_lineId, segment.SaveId());
}

void TutorialLineSkipper::RestoreSegment(const TutorialSegmentConfig& segment, TutorialSkipReason reason)
{
    for (const auto& step : segment.Steps) {
        if (dynamic_cast<const IAlwaysSkipStep*>(step.get()))
            TrySkipStep(*step, reason);
    }
}

// Returns false, without touching the step, when its quest belongs to a level other than PRISON_1.
// Steps that activate no quest are always skipped.
bool TutorialLineSkipper::TrySkipStep(const TutorialStepConfig& step, TutorialSkipReason reason)
{
    const auto* quest = dynamic_cast<const IActivateQuestStep*>(&step);
    if (quest && TutorialServiceHelper::GetLevelForQuest(*_level, *_modes, *quest) != LevelIds::PRISON_1)
        return false;
    TutorialProcessorFabric::GetTutorialProcessor(step, _lineId)->Skip(reason);
    return true;
}

void TutorialLineSkipper::CompleteQuest(const std::string& questId)
{
    // Only the quest in the main slot has running logic to complete here; for one that isn't
    // there, just the reward is asked for.
    if (_quests->MainQuest() && _quests->MainQuest()->Id == questId)
        CompleteMainQuest();
    else
        _questSaves->TryGrantReward(questId);
}

void TutorialLineSkipper::CompleteMainQuest()
{
    // A copy, for completing the quest empties the slot.
    if (const std::optional<ActiveQuest> main = _quests->MainQuest())
        main->Logic->ForceComplete();
}

/// The quest of an expedition, or a golden one, may still stand in the way of the next.
void TutorialLineSkipper::ClosePassedQuests()
{
    // The main slot has to be cleared before the golden quest can move into it. It is then
    // completed by the same call.
    CompleteMainQuest();
    if (!_quests->GoldenQuest())
        return;
    const std::optional<std::string> segmentId = FindGoldenQuestSegmentId(_quests->GoldenQuest()->Id);
    if (segmentId && _saves->IsTutorialSegmentCompleted(_lineId, *segmentId)) {
        _quests->UpgradeGoldenToMain(false);
        CompleteMainQuest();
    }
}

bool TutorialLineSkipper::IsCompleted(const TutorialSegmentConfig& segment) const
{
    return _saves->IsTutorialSegmentCompleted(_lineId, segment.SaveId());
}

std::optional<std::string> TutorialLineSkipper::FindGoldenQuestSegmentId(const std::string& questId) const
{
    // The first segment with a golden step for this quest wins. A step with the same quest id that
    // isn't golden doesn't count.
    for (const TutorialSegmentConfig* segment : _line.Segments()) {
        for (const auto& step : segment->Steps) {
            const auto* quest = dynamic_cast<const IActivateQuestStep*>(step.get());
            if (quest && quest->IsGoldenQuest() && quest->GetQuestId() == questId)
                return segment->Id();
        }
    }
    return std::nullopt;
}

} // namespace Game
