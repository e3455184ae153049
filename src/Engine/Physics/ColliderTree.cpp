#include "Engine/Physics/ColliderTree.h"

namespace Engine {
namespace {

// What has moved once gets this much room, so that it seldom changes its place in the tree.
constexpr float RoomToMove = 0.75f;

// Bullet's own choice makes slightly better trees, in a hundred times the time.
constexpr int LeavesPairedByHand = 4;

btDbvtVolume ToBullet(const Bounds& bounds)
{
    const Vector3 min = bounds.Min(), max = bounds.Max();
    return btDbvtVolume::FromMM({min.x, min.y, min.z}, {max.x, max.y, max.z});
}

} // namespace

void ColliderTree::Place(Collider& collider)
{
    Collider::Placement& placement = collider._placement;
    btDbvtVolume volume = ToBullet(placement.bounds);
    if (placement.leaf) {
        _tree.update(placement.leaf, volume, RoomToMove);
    } else {
        placement.leaf = _tree.insert(volume, &collider);
        ++_addedSinceBalancing;
    }
}

void ColliderTree::Remove(Collider& collider)
{
    _tree.remove(std::exchange(collider._placement.leaf, nullptr));
}

void ColliderTree::Collect(const Bounds& bounds, std::vector<Collider*>& found)
{
    // Levels are built row by row, which makes a lopsided tree.
    if (_addedSinceBalancing > 16 + _tree.m_leaves / 2) {
        _tree.optimizeTopDown(LeavesPairedByHand);
        _addedSinceBalancing = 0;
    }

    struct Collector : btDbvt::ICollide {
        explicit Collector(std::vector<Collider*>& found) : found(found) {}
        using ICollide::Process;
        void Process(const btDbvtNode* leaf) override { found.push_back(static_cast<Collider*>(leaf->data)); }
        std::vector<Collider*>& found;
    } collector(found);
    _tree.collideTVNoStackAlloc(_tree.m_root, ToBullet(bounds), _stack, collector);
}

} // namespace Engine
