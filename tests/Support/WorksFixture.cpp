#include "Support/WorksFixture.h"

#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Data/Values/QuestCustomData.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/Player/CardReading.h"

namespace Game {
namespace {

constexpr int LastSeconds = 7;

void Cut(GameTimer& timer, int secondsLeft)
{
    if (timer.RemainingTime() > secondsLeft)
        timer.SkipTimer(timer.RemainingTime() - secondsLeft, false, 0);
}

} // namespace

void WorksFixture::OpenBefore(const std::string& segment, bool plays)
{
    PlayTutorial(false);
    StartAndLoad();
    const auto& segments = Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments();
    const auto found = std::ranges::find(segments, segment, [](const auto* each) { return each->SaveId(); });
    if (found == segments.end())
        throw std::invalid_argument("The main line has no segment '" + segment + "'");
    SkipTutorialThrough((*(found - 1))->SaveId());
    RunFrames();
    PlayTutorial(plays);
    Restart();
}

bool WorksFixture::IsCompleted(const std::string& segment) const
{
    return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, segment);
}

void WorksFixture::PlayASecond()
{
    player.PlayFor(1);
    if (!IsInGameplay())
        return;
    for (const auto& [item, amount] : ScreenReading::LackingWithOrder())
        if (!earned.contains(item) && !item.starts_with("Craft"))
            SetBalance(item, Balance(item) + amount);

    if (const std::optional<ActiveQuest>& quest = Resolve<QuestService>().MainQuest()) {
        const auto* wait = dynamic_cast<const QuestTimerData*>(quest->Logic->QuestCustomData().Value().get());
        if (wait && wait->GameTimer)
            Cut(*wait->GameTimer, LastSeconds);
    }
    if (ScreenReading::CardLacksAirDrop() && Resolve<TimerService>().IsTimerExists(AirDropOrderService::TimerId))
        CutTimer(AirDropOrderService::TimerId, LastSeconds);
}

void WorksFixture::PlayThrough(const std::string& lastSegment, int longest)
{
    std::vector<std::string> ids;
    for (const auto* segment : Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments())
        ids.push_back(segment->SaveId());
    for (const std::string& id : ids) {
        for (int second = 0; !IsCompleted(id) && second < longest; ++second)
            PlayASecond();
        player.PlayUntil(
            "'" + id + "' is completed", [&] { return IsCompleted(id); }, 0);
        if (id == lastSegment)
            return;
    }
}

void WorksFixture::PutWardenAt(Vector3 place)
{
    Warden().Object().SetPosition(place);
    RunSeconds(1.5);
    RunUntil("the camera is with him", [this] { return !IsCameraAway(); });
}

void WorksFixture::CutTimer(const std::string& id, int secondsLeft)
{
    const std::shared_ptr<GameTimer> timer = Resolve<TimerService>().GetCreatedTimer(id);
    Cut(*timer, secondsLeft);
}

} // namespace Game
