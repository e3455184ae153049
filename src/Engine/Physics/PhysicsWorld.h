#pragma once

#include "Engine/Core/System.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Footprint.h"
#include "Engine/Scene/Layer.h"

#include <memory>
#include <span>
#include <vector>

namespace Engine {

class ColliderTree;

struct RayHit : SurfaceHit {
    Collider* collider = nullptr;
};

/// Knows where all running colliders are, and raises the triggers' events in each physics step. A query sees things as
/// they are at that moment, and allocates nothing.
class PhysicsWorld final : public System<PhysicsWorld> {
public:
    PhysicsWorld();
    ~PhysicsWorld() override;

    /// Fills the buffer with the colliders that touch the sphere, triggers too, and gives the filled part of it. The
    /// oldest come first; those that do not fit are left out.
    std::span<Collider*> OverlapSphere(Vector3 center, float radius, std::span<Collider*> buffer,
                                       LayerMask layers = {});

    /// The same for a turned box.
    std::span<Collider*> OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, std::span<Collider*> buffer,
                                    LayerMask layers = {});

    /// The nearest hit. A ray passes through triggers, and through what it starts in.
    std::optional<RayHit> Raycast(Vector3 origin, Vector3 direction, float length, LayerMask layers = {});

    /// Replaces `found` by the scenery in and around these bounds.
    void FindScenery(const Bounds& bounds, std::vector<Footprint>& found);

private:
    friend class Collider;

    struct Contact {
        Contact(Collider& trigger, Collider& other);

        Collider* trigger;
        Collider* other;
        /// Their instance ids.
        std::pair<int, int> order;

        bool operator==(const Contact& contact) const { return order == contact.order; }
        bool operator<(const Contact& contact) const { return order < contact.order; }
    };

    void PlaceLater(Collider& collider);
    void PlaceMoved();
    void Place(Collider& collider);
    void Remove(Collider& collider);
    ColliderTree& TreeOf(const Collider& collider);

    enum class Among { Solids, Triggers, All };
    std::vector<Collider*>& Near(const Bounds& bounds, Among among);
    std::span<Collider*> Overlap(const Volume& volume, std::span<Collider*> buffer, LayerMask layers);

    void Step();
    void FindContacts();
    void FindFreshContacts();
    void AddIfTouching(Collider& trigger, Collider& other);
    void Begin(Contact contact);
    void End(Contact contact);
    void EndContactsOf(const Collider& collider);

    std::unique_ptr<ColliderTree> _solidTree;
    std::unique_ptr<ColliderTree> _triggerTree;
    std::vector<Collider*> _triggers;
    /// Those whose placement `isFresh`.
    std::vector<Collider*> _fresh;
    Link _moved;

    /// Those that have had their enter and not yet their exit, in order.
    std::vector<Contact> _contacts;

    // Kept for their memory.
    std::vector<Contact> _touching;
    std::vector<Contact> _kept;
    std::vector<Contact> _found;
    std::vector<Contact> _parted;
    std::vector<Collider*> _near;
};

} // namespace Engine
