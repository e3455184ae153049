/*
 * Draws each group's model at each of its places, straight from the nodes' rest matrices, without
 * scene objects for the copies. The object's matrix is read on each call, so the copies follow
 * their object.
 */
#include "Engine/Render/ModelCopies.h"

#include "Engine/Render/DrawList.h"
#include "Engine/Scene/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {

void ModelCopies::AddTo(DrawList& list) const
{
    const Matrix objectToWorld = Object().LocalToWorld();
    for (const Group& group : _groups) {
        if (!group.Model)
            continue;
        const MeshStyle style{.inSurroundings = group.InSurroundings, .standsStill = true, .canBeShrouded = true};
        for (const auto& [position, rotation, scale] : group.Places) {
            // Scale is applied first and the object's own matrix last, so places turn and grow
            // with the object.
            const Matrix toWorld =
                glm::scale(glm::translate(objectToWorld, position) * glm::mat4_cast(rotation), scale);
            for (const ModelNode& node : group.Model->Nodes())
                if (node.mesh)
                    list.AddMesh(*node.mesh, toWorld * node.toModel, style);
        }
    }
}

} // namespace Engine
