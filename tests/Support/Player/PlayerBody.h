#pragma once

#include "Support/GameFixture.h"

namespace Game {

/// The test player's finger, feet and sense of time. Each of his moves plays a frame or two.
class PlayerBody {
public:
    explicit PlayerBody(GameFixture& game) : _game(game) {}

    /// The seconds that he has played, over all restarts.
    double Now() const { return _now; }
    void PassTime(double seconds) { _now += seconds; }

    Vector3 Position() const;
    /// Over the ground.
    float DistanceTo(Vector3 place) const { return Distance(Position(), place); }
    static float Distance(Vector3 a, Vector3 b) { return glm::length(Flat(a - b)); }
    bool CanSteer() const { return _game.CanSteer(); }

    /// Call these again and again: they go on where they were. The first says whether he has tapped now.
    bool TapAfterReading(SceneObject& object);
    void StandAt(Vector3 place);
    void Wait() { _game.LiftFinger(); }

private:
    GameFixture& _game;
    double _now = 0;
    Ref<SceneObject> _reading;
    double _readingSince = 0;
    double _walkedLast = 0;
    std::optional<Vector3> _stepAside;
};

} // namespace Game
