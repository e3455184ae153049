/*
 * Owns the run of the main line: the run holds the token of _run, so resetting that cancels it.
 * With the tutorial switched off, only the effects of completed segments are restored.
 */
#include "Game/Story/Tutorial/TutorialService.h"

#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/TutorialOptions.h"
#include "Game/Services/Saves/TutorialSaveService.h"

namespace Game {

TutorialService::TutorialService(TutorialSaveService& saves, const TutorialOptions& options)
    : _saves(saves), _options(options), _mainLine(TutorialLines::Main)
{
}

void TutorialService::StartLevel()
{
    if (!_options.IsOn) {
        _mainLine.SkipAlwaysSkipSteps();
        return;
    }
    _run = Make<BaseDisposable>();
    _mainLine.StartTutorialAsync(_run->Token()).Forget();
}

void TutorialService::Skip(const std::string& lastSegment)
{
    // A new run would find the quest of its first segment open already.
    if (_saves.IsTutorialSegmentCompleted(TutorialLines::Main, lastSegment))
        return;

    // The run has to end first, as the line must not be skipped while it plays.
    _run.Reset();
    _mainLine.Skip(lastSegment);
    StartLevel();
}

} // namespace Game
