#include "Support/Player/TutorialPlayer.h"

#include "Engine/Canvas/RectTransform.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {
namespace {

constexpr double PicturePeriod = 5;
constexpr double ReactionTime = 0.25;
constexpr double ReadingTime = 1.5;
/// For standing on a spot that does nothing.
constexpr double Patience = 5;
/// Before he looks again at a place where there was nothing to do.
constexpr double RetryAfter = 6;

/// Closer than this, two things are at the same place.
constexpr float SamePlace = 0.9f;
/// An arrow may stand over a piece of furniture or a room, and mean the spot beside it or in it.
constexpr float ArrowReach = 2.5f;
constexpr float StepAsideLength = 1.5f;

float Distance(Vector3 a, Vector3 b)
{
    return glm::length(Flat(a - b));
}

} // namespace

void TutorialPlayer::PlayUntil(std::string_view what, const std::function<bool()>& condition, double atMost)
{
    const double end = _now + atMost;
    while (!condition()) {
        if (_now > end) {
            _game.TakePicture("stuck");
            throw std::runtime_error(
                fmt::format("Played {} s in vain until {}. The card says '{}', the warden is at ({:.1f}, {:.1f})",
                            atMost, what, _quest, Position().x, Position().z));
        }
        PlayAMoment();
    }
}

void TutorialPlayer::PlayFor(double seconds)
{
    for (const double end = _now + seconds; _now < end;)
        PlayAMoment();
}

void TutorialPlayer::PlayAMoment()
{
    if (_now >= _nextPicture) {
        _game.TakePicture(fmt::format("{:04.0f}", _nextPicture));
        _nextPicture += PicturePeriod;
    }

    const double start = Clock::RealTime();
    if (_game.IsInGameplay()) {
        if (_now >= _nextLook)
            Look();
        Act();
    } else {
        Wait();
    }
    _now += Clock::RealTime() - start;
}

void TutorialPlayer::Look()
{
    using namespace ScreenReading;
    _nextLook = _now + ReactionTime;
    const std::vector<Spot> spots = Spots();
    RememberChores(spots);
    RememberGoal(spots);

    if (IsPopupOpen() || FingerTargetOrNull() || PointedPlace() || !_quest.empty() || IsCameraAway())
        _lastLead = _now;
    _longestWithoutLead = std::max(_longestWithoutLead, _now - _lastLead);
}

void TutorialPlayer::RememberChores(const std::vector<Spot>& spots)
{
    for (Chore& chore : _chores) {
        if (ScreenReading::IsInView(chore.spot.position)) {
            chore.lastSeen = _now;
            chore.isWaiting = false;
        }
    }
    for (const Spot& spot : spots) {
        // Bills that fly are not yet where they will lie.
        if (spot.kind == Spot::Kind::PaySpot || spot.position.y > 0.3f)
            continue;
        auto known = std::ranges::find_if(_chores, [&](const Chore& chore) {
            return chore.spot.kind == spot.kind && Distance(chore.spot.position, spot.position) < SamePlace;
        });
        Chore& chore = known != _chores.end() ? *known : _chores.emplace_back(Chore{spot, _now});
        chore.isWaiting = spot.isUsable;
    }
}

void TutorialPlayer::RememberGoal(const std::vector<Spot>& spots)
{
    if (std::string quest = ScreenReading::QuestTitle(); quest != _quest) {
        _quest = std::move(quest);
        _pointedPlace = std::nullopt;
        _goal = std::nullopt;
    }
    if (const std::optional<Vector3> place = ScreenReading::PointedPlace())
        _pointedPlace = place;
    if (!_pointedPlace || !ScreenReading::IsInView(*_pointedPlace))
        return;

    _goal = std::nullopt;
    float nearest = ArrowReach;
    for (const Spot& spot : spots) {
        const float distance = Distance(spot.position, *_pointedPlace);
        if (spot.kind != Spot::Kind::Money && distance < nearest) {
            nearest = distance;
            _goal = spot;
        }
    }
}

void TutorialPlayer::Act()
{
    using namespace ScreenReading;
    if (SceneObject* target = FingerTargetOrNull())
        TapAfterReading(*target);
    else if (SceneObject* button = PopupButtonOrNull())
        TapAfterReading(*button);
    else if (IsCameraAway() || !_game.CanSteer())
        Wait();
    else if (_goal)
        Pursue(*_goal);
    else if (_pointedPlace && !IsInView(*_pointedPlace))
        StandAt(*_pointedPlace);
    else if (SceneObject* card = QuestCardOrNull(); card && !_pointedPlace)
        TapAfterReading(*card);
    else
        DoChores();
}

void TutorialPlayer::TapAfterReading(SceneObject& object)
{
    if (_reading.Get() != &object) {
        _reading = object;
        _readingSince = _now;
    }
    Wait();
    if (_reading && _now - _readingSince >= ReadingTime) {
        _game.TakePicture(fmt::format("{:04.0f}-tap", _now));
        _game.Tap(_reading->GetComponent<RectTransform>().ScreenRect().Center());
        _reading = {};
    }
}

void TutorialPlayer::Pursue(const Spot& goal)
{
    if (goal.isUsable)
        StandAt(goal.position);
    else
        DoChores();
}

void TutorialPlayer::DoChores()
{
    if (const Chore* chore = NextChoreOrNull())
        StandAt(chore->spot.position);
    else if (_pointedPlace && Distance(Position(), *_pointedPlace) > ArrowReach)
        StandAt(*_pointedPlace);
    else
        Wait();
}

/// The nearest of those that he has seen waiting, else of those that he has not seen for a while.
TutorialPlayer::Chore* TutorialPlayer::NextChoreOrNull()
{
    const auto rank = [this](const Chore& chore) {
        return std::pair(!chore.isWaiting, Distance(Position(), chore.spot.position));
    };
    Chore* next = nullptr;
    for (Chore& chore : _chores) {
        const bool isWorthIt = chore.isWaiting || _now - chore.lastSeen > RetryAfter;
        if (isWorthIt && (!next || rank(chore) < rank(*next)))
            next = &chore;
    }
    return next;
}

/// Some spots count only if he walks in. So if one does nothing, he steps off it and comes again.
void TutorialPlayer::StandAt(Vector3 place)
{
    if (_stepAside) {
        _game.Steer(*_stepAside - Position());
        if (Distance(Position(), place) > StepAsideLength || _now - _walkedLast > 1)
            _stepAside = std::nullopt;
    } else if (!_game.StepToward(place)) {
        _walkedLast = _now;
    } else if (_now - _walkedLast > Patience) {
        _stepAside = Position() - _game.Warden().Object().Forward() * (2 * StepAsideLength);
        _walkedLast = _now;
    }
}

void TutorialPlayer::Wait()
{
    _game.LiftFinger();
}

Vector3 TutorialPlayer::Position() const
{
    return _game.Warden().Object().Position();
}

} // namespace Game
