#include "Support/Player/TutorialPlayer.h"

namespace Game {
namespace {

constexpr double PicturePeriod = 5;
constexpr double ReactionTime = 0.25;

} // namespace

void TutorialPlayer::PlayUntil(std::string_view what, const std::function<bool()>& condition, double atMost)
{
    const double end = _body.Now() + atMost;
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
        _game.TakePicture(fmt::format("{:04.0f}", _nextPicture));
        _nextPicture += PicturePeriod;
    }

    const double start = Clock::RealTime();
    if (_game.IsInGameplay()) {
        NoticeLevel();
        if (_body.Now() >= _nextLook)
            Look();
        Act();
    } else {
        _body.Wait();
    }
    _body.PassTime(Clock::RealTime() - start);
}

void TutorialPlayer::NoticeLevel()
{
    if (ScreenReading::IsOnExpedition() == _expedition.has_value())
        return;
    if (_expedition)
        _expedition.reset();
    else
        _expedition.emplace(_body);
    _nextLook = 0;
}

void TutorialPlayer::Look()
{
    using namespace ScreenReading;
    _nextLook = _body.Now() + ReactionTime;
    const std::vector<Spot> spots = Spots();
    Here().lead.Look(spots);
    for (const auto& deed : Here().deeds)
        deed->Look(spots);

    if (IsPopupOpen() || FingerTargetOrNull() || PointedPlace() || !Here().lead.Quest().empty() || IsCameraAway())
        _lastLead = _body.Now();
    _longestWithoutLead = std::max(_longestWithoutLead, _body.Now() - _lastLead);
}

void TutorialPlayer::Act()
{
    if (std::ranges::none_of(Here().deeds, &Deed::TryMove))
        _body.Wait();
}

} // namespace Game
