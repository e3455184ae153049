#include "Support/Player/PlayerBody.h"

#include "Engine/Canvas/RectTransform.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {
namespace {

constexpr double ReadingTime = 1.5;
/// For standing on a spot that does nothing.
constexpr double Patience = 5;
constexpr float StepAsideLength = 1.5f;

} // namespace

Vector3 PlayerBody::Position() const
{
    return _game.Warden().Object().Position();
}

bool PlayerBody::TapAfterReading(SceneObject& object)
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
        return true;
    }
    return false;
}

/// Some spots count only if he walks in. So if one does nothing, he steps off it and comes again.
void PlayerBody::StandAt(Vector3 place)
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

} // namespace Game
