#pragma once

#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Footprint.h"

#include <string>
#include <vector>

namespace Engine {

/// Something that shapes the `NavMesh` while it runs, and follows its object.
class NavPatch : public Component {
public:
    /// Of its box, in the object's own space.
    Vector3 Size() const { return _size; }
    void SetSize(Vector3 size);

protected:
    /// A piece of ground in an area, or one that is closed.
    struct Piece {
        Footprint footprint;
        std::optional<int> area;
    };

    virtual void AddPieces(std::vector<Piece>& pieces) const = 0;
    Footprint OwnBox() const;
    void Changed();

private:
    friend class NavMesh;

    /// What the mesh was baked from. It is in the mesh's list while that may be out of date.
    struct Baked : Link {
        explicit Baked(NavPatch& patch) : patch(patch) {}
        NavPatch& patch;
        std::vector<Piece> pieces;
    };

    void OnEnabled() final { Changed(); }
    void OnMoved() final { Changed(); }
    void OnDisabled() final;

    Vector3 _center;
    Vector3 _size;
    Baked _baked{*this};

    BOOST_DESCRIBE_CLASS(NavPatch, (Component), (), (), (_center, _size))
};

/// A rectangle that can be walked on, up to its very edge; its height is of no account. Grounds that touch join up.
/// Where they overlap, the area of the younger one holds.
class NavGround final : public NavPatch {
public:
    void SetArea(std::string name);

private:
    void AddPieces(std::vector<Piece>& pieces) const override;

    /// Empty for the default area.
    std::string _area;

    BOOST_DESCRIBE_CLASS(NavGround, (NavPatch), (), (), (_area))
};

/// Closes the ground under its box, and a walker's radius around it. Without a size of its own it takes the shapes of
/// the enabled colliders beside it, triggers apart. What one can step over or walk under closes nothing.
class NavObstacle final : public NavPatch, public IColliderWatcher {
private:
    void AddPieces(std::vector<Piece>& pieces) const override;
    void OnColliderChanged() override { Changed(); }

    BOOST_DESCRIBE_CLASS(NavObstacle, (NavPatch), (), (), ())
};

} // namespace Engine
