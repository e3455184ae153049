#pragma once

#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Footprint.h"

#include <vector>

namespace Engine {

/// An upright capsule that is moved by hand. Scenery stops it, and it slides along walls and round corners; other
/// bodies do not. Unless its centre is changed, its feet are at its object's position.
class CharacterController final : public CapsuleCollider, public IMovingBody {
public:
    /// Shorter moves are not made, so a character whose speed only fades comes to exact rest.
    static constexpr float ShortestMove = 0.001f;

    CharacterController();

    /// Goes as far as the scenery lets it, however long the move. It steps onto what is low and lands on what is below;
    /// gravity is the caller's. If scenery has appeared on top of it, it is first put on the nearest free spot.
    /// Does nothing while disabled. To teleport, write the object's position.
    /// Rather than creep along a wall with less than the `leastShare` of its motion, it stands.
    void Move(Vector3 motion, float leastShare = 0);

    /// The same for a step of somebody who steers by hand, and whose aim is rough. Along a wall he passes a door,
    /// unless he heads for it. Where he would stop, he is led round what stands there if the way goes on just beside
    /// it.
    void Walk(Vector3 motion);

    /// What the last move really did, for each second of its frame. Being put on a free spot does not count.
    Vector3 Velocity() const { return _velocity; }

    /// Whether the last move ended on top of scenery.
    bool IsGrounded() const { return _isGrounded; }

private:
    template <class Way>
    void Go(Vector3 motion, const Way& way);
    Vector2 Steer(const Footprint& self, Vector2 wanted);
    void FindWalls(const Footprint& self, float reach);
    Vector2 PastDoors(const Footprint& self, Vector2 motion);
    Vector2 RoundWhatIsInTheWay(const Footprint& self, Vector2 motion, Vector2 end);
    void LeanOnWall(Footprint self, Vector2 motion, Vector2 end);
    /// Whether a wall that pushes it `away` goes on there, so far ahead along it.
    bool IsWallBeside(const Footprint& self, Vector2 away, Vector2 along, float ahead) const;
    Vector2 FreeSpot(const Footprint& self);
    float FloorBelow(const Footprint& self, float drop);

    /// Scenery up to this height is floor, not wall.
    float _stepHeight = 0.2f;

    Vector3 _velocity;
    /// From the flat wall that it slides along. Zero if there is none.
    Vector2 _leansAwayFrom;
    /// The side on which it is led round something. Zero if it is not.
    Vector2 _aside;
    Vector2 _endedAt;
    bool _isGrounded = false;
    std::vector<Footprint> _scenery;

    BOOST_DESCRIBE_CLASS(CharacterController, (CapsuleCollider), (), (), (_stepHeight))
};

} // namespace Engine
