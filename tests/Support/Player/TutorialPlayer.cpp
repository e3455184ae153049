/*
 * Plays the game in small moments, in one loop that PlayUntil and PlayFor share. In each moment of
 * gameplay he notices a change of level, looks if a look is due, lets the first deed that has a
 * move act, and books the time it took. Looks fill the memory of the current level, which Here()
 * picks, and between looks the deeds act on what the last one showed them.
 */
#include "Support/Player/TutorialPlayer.h"

#include "Game/Keys/InventoryItems.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {
namespace {

constexpr double PicturePeriod = 5;
constexpr double ReactionTime = 0.25;
/// Before he believes that there is nothing more to do for the quest. He looks at a working machine more often.
constexpr double SecondsOfWaiting = 30;

} // namespace

void TutorialPlayer::PlayUntil(std::string_view what, const std::function<bool()>& condition, double atMost)
{
    const double end = _body.Now() + atMost;
    // The condition is tested before the deadline, so a moment that fulfils it late still counts.
    while (!condition()) {
        if (_body.Now() > end) {
            _game.TakePicture("stuck");
            throw std::runtime_error(
                fmt::format("Played {} s in vain until {}. The card says '{}', the warden is at ({:.1f}, {:.1f})",
                            atMost, what, Here().lead.Quest(), _body.Position().x, _body.Position().z));
        }
        PlayAMoment();
    }
}

void TutorialPlayer::PlayFor(double seconds)
{
    for (const double end = _body.Now() + seconds; _body.Now() < end;)
        PlayAMoment();
}

void TutorialPlayer::PlayAMoment()
{
    if (_body.Now() >= _nextPicture) {
        // The name carries the planned time, so the second picture is 0005 even if it is taken a
        // little later.
        _game.TakePicture(fmt::format("{:04.0f}", _nextPicture));
        _nextPicture += PicturePeriod;
    }

    const double start = Clock::RealTime();
    const std::type_info* doing = &typeid(Deed);
    // Outside gameplay these defaults stand: the time is booked under the plain Deed type and
    // counts as use for the quest, so it does not make him idle.
    Deed::Use use = Deed::Use::Quest;
    if (_game.IsInGameplay()) {
        NoticeLevel();
        if (_body.Now() >= _nextLook)
            Look();
        const Deed* deed = Act();
        use = deed ? deed->UseOfMove() : Deed::Use::None;
        if (deed)
            doing = &typeid(*deed);
    } else {
        _body.Wait();
    }
    _body.PassTime(Clock::RealTime() - start);

    if (use == Deed::Use::Quest && _game.IsInGameplay() && !_expedition && _game.Warden().CurrentSpeed() > 0)
        _secondsWalked += Clock::RealTime() - start;
    _secondsSpent[doing] += Clock::RealTime() - start;
    if (use != Deed::Use::None)
        _lastUse = _body.Now();
    if (use == Deed::Use::Quest)
        _lastQuestMove = _body.Now();
}

void TutorialPlayer::Survey()
{
    NoticeLevel();
    ScreenReading::FromAbove([this] { Look(); });
}

double TutorialPlayer::SecondsToWait()
{
    const auto isMoney = [](const auto& line) { return line.first == InventoryItems::Dollar; };
    // A countdown matters only once he has made no quest move for 30 seconds and lacks no dollars.
    if (!_game.IsInGameplay() || _body.Now() - _lastQuestMove < SecondsOfWaiting ||
        std::ranges::any_of(Here().chains.Lacking(), isMoney))
        return 0;
    double seconds = ScreenReading::SecondsToWait();
    // The longest wait wins: countdowns of 40 and 90 seconds give 90.
    for (const auto& deed : Here().deeds)
        seconds = std::max(seconds, deed->SecondsToWait());
    return seconds;
}

std::map<std::string, double> TutorialPlayer::TakeSecondsSpent()
{
    std::map<std::string, double> byName;
    for (const auto& [deed, seconds] : std::exchange(_secondsSpent, {}))
        byName[*deed == typeid(Deed) ? "nothing" : TypeName(*deed)] = seconds;
    return byName;
}

void TutorialPlayer::NoticeLevel()
{
    if (ScreenReading::IsOnExpedition() == _expedition.has_value())
        return;
    if (_expedition)
        _expedition.reset();
    else
        _expedition.emplace(_body);
    // The memory may be new and empty, so a look is due at once.
    _nextLook = 0;
}

void TutorialPlayer::Look()
{
    using namespace ScreenReading;
    _nextLook = _body.Now() + ReactionTime;
    const std::vector<Spot> spots = Spots();
    // Lead and chains look before the deeds, which were made with references to them and would
    // else work with the state of the previous look.
    Here().lead.Look(spots);
    Here().chains.Look(_body.Now());
    for (const auto& deed : Here().deeds)
        deed->Look(spots);

    if (IsPopupOpen() || FingerTargetOrNull() || PointedPlace() || !Here().lead.Quest().empty() || IsCameraAway())
        _lastLead = _body.Now();
    // With a lead in sight the gap is 0. If the last one was seen at 12 s and this look comes at
    // 19.5 s, it is 7.5 s.
    _longestWithoutLead = std::max(_longestWithoutLead, _body.Now() - _lastLead);
}

// The order of the deeds is their priority: the first whose TryMove succeeds ends the search, so a
// moment holds one successful move at most.
const Deed* TutorialPlayer::Act()
{
    for (const auto& deed : Here().deeds)
        if (deed->TryMove())
            return deed.get();
    _body.Wait();
    return nullptr;
}

} // namespace Game
