#include "StepsPlayTest.h"

#include "Game/Camera/LevelCameraService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Modes/BlockerService.h"
#include "Game/Tutorial/TutorialArrowsService.h"
#include "Game/Tutorial/TutorialContent.h"
#include "Game/Tutorial/TutorialProcessorFabric.h"

#include <fmt/ranges.h>

namespace Game {
namespace {

Task<> Process(const TutorialStepConfig& step, CancellationToken token)
{
    const auto processor = TutorialProcessorFabric::GetTutorialProcessor(step, TutorialLines::Main);
    co_await processor->ProcessAsync(token);
}

std::string AfterComma(std::string_view members)
{
    return members.empty() ? "" : fmt::format(", {}", members);
}

} // namespace

std::string StepsPlayTest::Step(std::string_view kind, std::string_view members)
{
    return fmt::format(R"({{"$type": "{}Step"{}}})", kind, AfterComma(members));
}

std::string StepsPlayTest::QuestStep(std::string_view kind, std::string_view members)
{
    return Step(kind, R"("Quest": {"$type": "TutorialControlledQuestConfig", "TitleText": "quest_tutorial_start_1",
                                   "IconLink": "sprites/icons/Prisoner.png"})" +
                          AfterComma(members));
}

std::string StepsPlayTest::TargetOf(std::string_view type, std::string_view id)
{
    return fmt::format(R"("Target": {{"Level": "Prison_1", "TargetType": "{}", "EntityId": "{}"}})", type, id);
}

void StepsPlayTest::StartWith(const std::vector<std::string>& steps)
{
    std::vector<std::string> segments;
    for (const std::string& step : steps)
        segments.push_back(R"({"Steps": [)" + step + "]}");
    SetRemoteConfig(fmt::format(
        R"({{"game_settings": {{"Tutorials": {{"Lines": {{"Main": {{"Chapters": [{{"Segments": [{}]}}]}}}}}}}}}})",
        fmt::join(segments, ",")));
    StartAndLoad();
}

const TutorialStepConfig& StepsPlayTest::StepAt(size_t index) const
{
    return *Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments().at(index)->Steps.front();
}

Task<> StepsPlayTest::Play(size_t index)
{
    if (!_run)
        _run = Resolve<ModeEntry>().AddDisposable(Make<BaseDisposable>());
    Resolve<BlockerService>().Block(Blocker::Tutorial, TutorialLines::Main);
    return Process(StepAt(index), _run->Token());
}

void StepsPlayTest::Skip(size_t index, TutorialSkipReason reason)
{
    TutorialProcessorFabric::GetTutorialProcessor(StepAt(index), TutorialLines::Main)->Skip(reason);
}

void StepsPlayTest::CancelSteps()
{
    _run->Dispose();
}

void StepsPlayTest::RunUntilDone(const Task<>& step)
{
    RunUntil("the step is done", [&] { return step.IsDone(); });
    step.Result();
}

void StepsPlayTest::RunUntilCameraIsBack()
{
    RunUntil("the camera is back", [this] { return !Resolve<BlockerService>().IsBlocked(Blocker::Cinematic); });
}

bool StepsPlayTest::HoldsPlayer() const
{
    return Resolve<BlockerService>().IsBlocked(Blocker::Tutorial);
}

bool StepsPlayTest::HasArrow() const
{
    return !Resolve<TutorialArrowsService>().ShownArrows().empty();
}

bool StepsPlayTest::IsCameraAway() const
{
    return Resolve<LevelCameraService>().Animating();
}

} // namespace Game
