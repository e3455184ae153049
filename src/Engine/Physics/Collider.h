#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Physics/Volume.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

struct btDbvtNode;

namespace Engine {

/// A component that moves its object about. The colliders beside it are bodies, triggers apart.
class IMovingBody {
protected:
    ~IMovingBody() = default;
};

/// A component that depends on the colliders beside it.
class IColliderWatcher {
public:
    /// One was enabled, disabled or given another shape. Only take note here.
    virtual void OnColliderChanged() = 0;

protected:
    ~IColliderWatcher() = default;
};

/// A shape that follows its object, and lies on that object's layer. While it runs, it is one of three things:
///
/// - scenery, which stops characters;
/// - a body, which stops nobody and sets off triggers: that of a character or an agent, or one marked with `SetBody`;
/// - a trigger, which tells who is inside. It can be marked as a body as well.
class Collider : public Component {
public:
    /// A trigger's events, with the other collider. A physics step raises all exits, then all enters, then a stay for
    /// each who is inside; older triggers first, and older colliders first. Handlers may do anything.
    ///
    /// Every enter has its exit: disabling, deactivating or destroying either side raises it at once, while both
    /// objects still have their components. Colliders on the trigger's own object or its parents do not count.
    Subject<Collider&> OnTriggerEnter{*this};
    Subject<Collider&> OnTriggerStay{*this};
    Subject<Collider&> OnTriggerExit{*this};

    bool IsTrigger() const { return _isTrigger; }
    void SetTrigger(bool isTrigger);
    void SetBody(bool isBody);

    /// Of a trigger: every collider sets it off, not only bodies. For a character's sense of what is near.
    void SetNoticesScenery(bool notices) { _noticesScenery = notices; }

    /// In the object's own space, like all sizes.
    Vector3 Center() const { return _center; }
    void SetCenter(Vector3 center);

    Volume WorldVolume() const;
    Bounds WorldBounds() const { return WorldVolume().GetBounds(); }

protected:
    /// Its half size and radius, for an object of this scale.
    virtual Volume ScaledShape(Vector3 scale) const = 0;
    void ShapeChanged();

private:
    friend class PhysicsWorld;
    friend class ColliderTree;

    /// What the world knows of it. It is in the world's list while that is out of date.
    struct Placement : Link {
        explicit Placement(Collider& collider) : collider(collider) {}
        Collider& collider;
        Volume volume;
        Bounds bounds;
        btDbvtNode* leaf = nullptr;
        bool isTrigger = false;
        bool isBody = false;
        /// Placed since the contacts were last found.
        bool isFresh = false;
    };

    void OnEnabled() final;
    void OnDisabled() final;
    void OnDestroyed() final;
    void OnMoved() final;
    void RoleChanged();
    void TellWatchers();

    Vector3 _center;
    bool _isTrigger = false;
    bool _isBody = false;
    bool _noticesScenery = false;
    Placement _placement{*this};

    BOOST_DESCRIBE_CLASS(Collider, (Component), (), (), (_center, _isTrigger, _isBody, _noticesScenery))
};

class BoxCollider final : public Collider {
public:
    Vector3 Size() const { return _size; }
    void SetSize(Vector3 size);

private:
    Volume ScaledShape(Vector3 scale) const override;

    Vector3 _size{1};

    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (), (), (_size))
};

/// It grows with the largest of its object's scales.
class SphereCollider final : public Collider {
public:
    void SetRadius(float radius);

private:
    Volume ScaledShape(Vector3 scale) const override;

    float _radius = 0.5f;

    BOOST_DESCRIBE_CLASS(SphereCollider, (Collider), (), (), (_radius))
};

/// Along its object's y. The height includes both caps.
class CapsuleCollider : public Collider {
public:
    float Height() const { return _height; }
    void SetRadius(float radius);

private:
    Volume ScaledShape(Vector3 scale) const final;

    float _radius = 0.3f;
    float _height = 1.8f;

    BOOST_DESCRIBE_CLASS(CapsuleCollider, (Collider), (), (), (_radius, _height))
};

} // namespace Engine
