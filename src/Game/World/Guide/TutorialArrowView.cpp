#include "Game/World/Guide/TutorialArrowView.h"

#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/World/Guide/ArrowClearance.h"
#include "Game/World/Player/PlayerService.h"

namespace Game {

namespace {

constexpr float RootHeight = 4;
/// A note, or a ring on the floor.
constexpr float LowestGoal = 0.2f;
/// From the edge of the goal to his middle.
constexpr float ArmsLength = 0.9f;

/// The tallest thing that stands on the spot, or the spot itself.
Footprint GoalAt(Vector3 place)
{
    Footprint goal{.center = FromAbove(place), .top = LowestGoal};
    std::vector<Footprint> scenery;
    PhysicsWorld::Current().FindScenery({place + Axis::Up, Vector3(0.1f, 1.5f, 0.1f)}, scenery);
    for (const Footprint& thing : scenery)
        if (thing.top > goal.top && thing.DistanceTo(FromAbove(place)) <= 0)
            goal = thing;
    return goal;
}

} // namespace

void TutorialArrowView::PointAt(Vector3 place)
{
    // A thing's position may be that of its tooltip, above the floor.
    place.y = 0;
    Object().SetPosition(place + Axis::Up * RootHeight);
    _goal = GoalAt(place);
    Update();
}

void TutorialArrowView::Update()
{
    const Vector3 place = Object().Position() - Axis::Up * RootHeight;
    _hanger->SetLocalPosition(Axis::Up * (std::max(_goal.top, ArrowClearance::HeightAt(place)) - RootHeight));
    _hanger->SetActive(_goal.DistanceTo(FromAbove(_player->FollowedPosition())) > ArmsLength);
}

} // namespace Game
