#include "Engine/Navigation/Crowd.h"

#include "Engine/Navigation/NavAgent.h"
#include "Engine/Physics/Footprint.h"

#include <algorithm>

namespace Engine {
namespace {

// When the ground changes everybody wants a new path. They take turns, or the frame would stutter; until then the mesh
// itself keeps them out of what is new.
constexpr int NewPathsInAFrame = 4;

} // namespace

void Crowd::Add(NavAgent& agent)
{
    _members.push_back({&agent});
}

void Crowd::Remove(NavAgent& agent)
{
    std::erase_if(_members, [&](const Member& member) { return member.agent == &agent; });
}

void Crowd::Walk(float seconds)
{
    if (seconds <= 0)
        return;

    int newPaths = 0;
    for (auto& [agent, position] : _members) {
        agent->CatchUp();
        if (newPaths < NewPathsInAFrame && agent->IsPathStale()) {
            agent->Reconsider();
            ++newPaths;
        }
        position = FromAbove(agent->_position);
    }
    IntroduceNeighbours();
    for (const Member& member : _members)
        member.agent->Walk(seconds);
}

void Crowd::IntroduceNeighbours()
{
    std::ranges::sort(_members, {}, [](const Member& member) { return member.position.x; });
    for (auto a = _members.begin(); a != _members.end(); ++a) {
        for (auto b = a + 1; b != _members.end() && b->position.x - a->position.x < NavAgent::Sight; ++b) {
            if (std::abs(b->position.y - a->position.y) < NavAgent::Sight) {
                a->agent->MakeWayFor(*b->agent);
                b->agent->MakeWayFor(*a->agent);
            }
        }
    }
}

} // namespace Engine
