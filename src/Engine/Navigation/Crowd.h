#pragma once

#include "Engine/Core/Math.h"

#include <vector>

namespace Engine {

class NavAgent;

/// Gives all agents their turn, and tells each who is near. Private to this folder.
class Crowd {
public:
    void Add(NavAgent& agent);
    void Remove(NavAgent& agent);
    void Walk(float seconds);

private:
    struct Member {
        NavAgent* agent;
        Vector2 position;
    };

    void IntroduceNeighbours();

    /// From west to east, as of the last frame.
    std::vector<Member> _members;
};

} // namespace Engine
