#pragma once

#include "Engine/Render/ContentNames.h"
#include "Engine/Render/Visual.h"

namespace Engine {

/// Shows models at rest, each in many places around its object: floors, walls, woods. A copy has no object of its own,
/// so thousands cost next to nothing to make. What moves, or changes its look, needs a `ModelView`.
class ModelCopies final : public Visual {
public:
    /// Relative to the object.
    struct Place {
        Vector3 Position;
        Quaternion Rotation;
        Vector3 Scale{1};
        BOOST_DESCRIBE_CLASS(Place, (), (Position, Rotation, Scale), (), ())
    };

    struct Group {
        const Engine::Model* Model = nullptr;
        /// See `ModelView::SetInSurroundings`.
        bool InSurroundings = true;
        std::vector<Place> Places;
        BOOST_DESCRIBE_CLASS(Group, (), (Model, InSurroundings, Places), (), ())
    };

    void AddTo(DrawList& list) const override;

private:
    std::vector<Group> _groups;
    BOOST_DESCRIBE_CLASS(ModelCopies, (Visual), (), (), (_groups))
};

} // namespace Engine
