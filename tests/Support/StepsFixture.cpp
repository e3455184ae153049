/*
 * Builds tutorial steps as JSON, feeds them to the game as remote settings, and plays them one at
 * a time. StartWith puts each step into a segment of its own, so the index for Play and Skip is
 * the place in its list. Play and PlaySegment go through BeginRun, which takes the tutorial
 * blocker and gives all steps the token of one shared run.
 */
#include "Support/StepsFixture.h"

#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Story/Tutorial/TutorialProcessorFabric.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Guide/TutorialArrowsService.h"

#include <fmt/ranges.h>

namespace Game {
namespace {

// The step is held by reference across the wait, so its config must outlive the task. The
// processor lives in the coroutine until the step ends.
Task<> Process(const TutorialStepConfig& step, CancellationToken token)
{
    const auto processor = TutorialProcessorFabric::GetTutorialProcessor(step, TutorialLines::Main);
    co_await processor->ProcessAsync(token);
}

Task<> ProcessAll(const TutorialSegmentConfig& segment, CancellationToken token)
{
    for (const auto& step : segment.Steps)
        co_await Process(*step, token);
    // Playing a whole segment ends with the clean-up: arrows go, and the blocker that BeginRun has
    // taken is released. A step that throws leaves the coroutine before this.
    Container::Innermost().Resolve<TutorialArrowsService>().HideAll();
    Container::Innermost().Resolve<BlockerService>().Unblock(Blocker::Tutorial, TutorialLines::Main);
}

// Keeps the JSON valid when there are no further members: an empty text adds no comma.
std::string AfterComma(std::string_view members)
{
    return members.empty() ? "" : fmt::format(", {}", members);
}

} // namespace

std::string StepsFixture::Step(std::string_view kind, std::string_view members)
{
    // Step("ShowShelf") gives {"$type": "ShowShelfStep"}.
    return fmt::format(R"({{"$type": "{}Step"{}}})", kind, AfterComma(members));
}

std::string StepsFixture::QuestStep(std::string_view kind, std::string_view members)
{
    return Step(kind, R"("Quest": {"$type": "TutorialControlledQuestConfig", "TitleText": "quest_tutorial_start_1",
                                   "IconLink": "sprites/icons/Prisoner.png"})" +
                          AfterComma(members));
}

// Gives a member without braces around it, to be passed as the members of Step or QuestStep.
std::string StepsFixture::TargetOf(std::string_view type, std::string_view id)
{
    return fmt::format(R"("Target": {{"Level": "Prison_1", "TargetType": "{}", "EntityId": "{}"}})", type, id);
}

void StepsFixture::StartWith(const std::vector<std::string>& steps)
{
    std::vector<std::string> segments;
    for (const std::string& step : steps)
        segments.push_back(R"({"Steps": [)" + step + "]}");
    SetRemoteConfig(fmt::format(
        R"({{"game_settings": {{"Tutorials": {{"Lines": {{"Main": {{"Chapters": [{{"Segments": [{}]}}]}}}}}}}}}})",
        fmt::join(segments, ",")));
    StartAndLoad();
}

const TutorialStepConfig& StepsFixture::StepAt(size_t index) const
{
    // Only the first step of the segment is taken, which is the whole segment after StartWith.
    return *Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments().at(index)->Steps.front();
}

CancellationToken StepsFixture::BeginRun()
{
    // The run is made once and belongs to the mode, so its token ends with the mode at the latest.
    if (!_run)
        _run = Resolve<ModeEntry>().AddDisposable(Make<BaseDisposable>());
    Resolve<BlockerService>().Block(Blocker::Tutorial, TutorialLines::Main);
    return _run->Token();
}

Task<> StepsFixture::Play(size_t index)
{
    return Process(StepAt(index), BeginRun());
}

Task<> StepsFixture::PlaySegment(const std::string& id)
{
    for (const TutorialSegmentConfig* segment : Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments()) {
        // Compares with Id(), not with the SaveId() under which completion is saved.
        if (segment->Id() == id)
            return ProcessAll(*segment, BeginRun());
    }
    throw std::invalid_argument("The main line has no segment '" + id + "'");
}

void StepsFixture::Skip(size_t index, TutorialSkipReason reason)
{
    // Makes a new processor for the step, and takes neither the blocker nor a token.
    TutorialProcessorFabric::GetTutorialProcessor(StepAt(index), TutorialLines::Main)->Skip(reason);
}

void StepsFixture::CancelSteps()
{
    // Cancels every step begun with this run. One must have been played before, since BeginRun
    // makes the run.
    _run->Dispose();
}

void StepsFixture::RunUntilDone(const Task<>& step)
{
    RunUntil("the step is done", [&] { return step.IsDone(); });
    step.Result();
}

void StepsFixture::RunUntilCameraIsBack()
{
    // Asks the blocker for cinematics, whereas IsCameraAway asks the camera itself whether it is
    // animating.
    RunUntil("the camera is back", [this] { return !Resolve<BlockerService>().IsBlocked(Blocker::Cinematic); });
}

bool StepsFixture::HoldsPlayer() const
{
    return Resolve<BlockerService>().IsBlocked(Blocker::Tutorial);
}

bool StepsFixture::HasArrow() const
{
    return !Resolve<TutorialArrowsService>().ShownArrows().empty();
}

bool StepsFixture::IsCameraAway() const
{
    return Resolve<LevelCameraService>().Animating();
}

} // namespace Game
