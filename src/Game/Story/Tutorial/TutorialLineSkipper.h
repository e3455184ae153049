#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Story/Tutorial/TutorialSkipReason.h"

#include <optional>
#include <string>

namespace Game {

class BlockerService;
class GameModeService;
class LevelUpService;
class QuestSaveService;
class QuestService;
class TutorialSaveService;
struct LevelConfig;
struct TutorialLine;
struct TutorialSegmentConfig;
struct TutorialStepConfig;

/// Passes over segments of a line, and leaves the game as if they had been played. Steps whose quest is done on an
/// expedition are left out. An error ends a skip where it is: what was passed stays passed.
class TutorialLineSkipper {
public:
    TutorialLineSkipper(std::string lineId, const TutorialLine& line);

    /// Through the segment with that id, or through the whole line if none has it.
    void Skip(const std::string& lastStep, TutorialSkipReason reason);

    /// Restores those effects of the completed segments that no save holds.
    void SkipAlwaysSkipSteps();

    /// Ends when a golden quest of this line has been done before its turn, and the line has been skipped up to it.
    Task<> WaitForGoldenQuestSkipAsync(CancellationToken token);

private:
    void InternalSkip(const std::string& lastStep, TutorialSkipReason reason);
    void SkipSegment(const TutorialSegmentConfig& segment, TutorialSkipReason reason);
    void RestoreSegment(const TutorialSegmentConfig& segment, TutorialSkipReason reason);
    bool TrySkipStep(const TutorialStepConfig& step, TutorialSkipReason reason);
    void CompleteQuest(const std::string& questId);
    void CompleteMainQuest();
    void ClosePassedQuests();
    bool IsCompleted(const TutorialSegmentConfig& segment) const;
    std::optional<std::string> FindGoldenQuestSegmentId(const std::string& questId) const;

    std::string _lineId;
    const TutorialLine& _line;
    Inject<QuestService> _quests;
    Inject<QuestSaveService> _questSaves;
    Inject<const LevelConfig> _level;
    Inject<GameModeService> _modes;
    Inject<TutorialSaveService> _saves;
    Inject<LevelUpService> _levelUp;
    Inject<BlockerService> _blockers;
};

} // namespace Game
