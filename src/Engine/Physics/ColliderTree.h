#pragma once

#include "Engine/Physics/Collider.h"

#include <BulletCollision/BroadphaseCollision/btDbvt.h>

#include <vector>

namespace Engine {

/// Finds colliders by their bounds. Private to this folder.
class ColliderTree {
public:
    /// Adds it, or follows its move.
    void Place(Collider& collider);
    void Remove(Collider& collider);

    /// Appends those whose bounds touch these, in no certain order.
    void Collect(const Bounds& bounds, std::vector<Collider*>& found);

private:
    btDbvt _tree;
    btNodeStack _stack;
    int _addedSinceBalancing = 0;
};

} // namespace Engine
