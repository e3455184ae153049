#pragma once

#include "Game/Story/Tutorial/TutorialLineSkipper.h"

#include <memory>
#include <set>
#include <vector>

namespace Game {

class ConfigSearchService;
class IActivateQuestStep;
class IHookStep;
class SharedFollowCamera;
class TutorialArrowsService;
class UiTutorialOverlayService;
struct TutorialChapter;
struct TutorialContent;

/// Plays one line of the tutorial in the current mode: see docs/tutorial.md. It must outlive its runs.
class TutorialLineProcessor {
public:
    /// Throws for a line that the content does not have.
    explicit TutorialLineProcessor(std::string lineId);

    /// Plays on from the first segment that is not completed, until the token is cancelled or the line ends. It also
    /// ends with an error, which it logs: that segment is then played again by the next run. However it ends, it no
    /// longer holds the blocker `Tutorial`.
    Task<> StartTutorialAsync(CancellationToken token);

    /// Through the segment with that id. No run may be going on.
    void Skip(const std::string& lastStep);
    /// Restores those effects of the completed segments that no save holds. A run does this first.
    void SkipAlwaysSkipSteps();

    /// What is unlocked meanwhile is not the player's doing, and gets no ceremony.
    bool IsSkipping() const { return _isSkipping; }

private:
    using Steps = std::vector<std::shared_ptr<TutorialStepConfig>>;

    Task<> PlayLine(CancellationToken token);
    Task<> PlaySegment(const TutorialChapter& chapter, size_t index, CancellationToken token);
    Task<> ExecuteHooks(const TutorialChapter& chapter, size_t index, CancellationToken token);
    bool IsDue(const IHookStep& hook, const TutorialChapter& chapter, size_t index) const;
    Task<bool> PlayUnlessOvertaken(const TutorialSegmentConfig& segment, CancellationToken token);
    Task<> ProcessSegmentContent(const TutorialSegmentConfig& segment, CancellationToken token);
    Task<> ProcessOnWrongLevel(const TutorialSegmentConfig& segment, const IActivateQuestStep& questStep,
                               CancellationToken token);
    Task<> ProcessSteps(const Steps& steps, CancellationToken token);
    Task<> UntilNothingIsShown(CancellationToken token);
    bool IsWrongLevel(const IActivateQuestStep& questStep) const;
    bool IsCompleted(const TutorialSegmentConfig& segment) const;
    bool IsMainLine() const;
    void GiveUp(const std::string& error);
    /// Takes away what steps have left for later ones, which will not come.
    void ReleasePlayer();

    Inject<const TutorialContent> _content;
    Inject<QuestService> _quests;
    Inject<const LevelConfig> _level;
    Inject<ConfigSearchService> _configs;
    Inject<GameModeService> _modes;
    Inject<TutorialSaveService> _saves;
    Inject<TutorialArrowsService> _arrows;
    Inject<UiTutorialOverlayService> _overlay;
    Inject<SharedFollowCamera> _sharedCamera;
    Inject<LevelUpService> _levelUp;
    Inject<BlockerService> _blockers;

    std::string _lineId;
    const TutorialLine& _line;
    TutorialLineSkipper _skipper;
    bool _isSkipping = false;
    // What a hook has opened lasts as long as the mode, also over a skip.
    std::set<const IHookStep*> _executedHooks;

    // Where the run is, for its error.
    const TutorialSegmentConfig* _segment = nullptr;
    const TutorialStepConfig* _step = nullptr;
};

} // namespace Game
