/*
 * Coarsens the meshes of real models and compares each with its original: the size of its bounds
 * and the area of each colour may change only a little. The triangles are counted over a whole
 * model, so a node that loses few can be made up for by others. A limit of 1 only asks that the
 * count does not grow.
 */
#include "Engine/Render/CoarseMesh.h"

#include "Engine/Render/Model.h"

#include <gtest/gtest.h>

#include <map>

namespace Engine {
namespace {

/// Square metres of each colour.
std::map<uint32_t, float> PaintOn(const Mesh& mesh)
{
    std::map<uint32_t, float> paint;
    for (size_t index = 0; index < mesh.Indices().size(); index += 3) {
        const auto corner = [&](size_t number) { return mesh.Vertices().at(mesh.Indices()[index + number]); };
        const Vector3 start = corner(0).position;
        // The packed colour serves as the key, and the first corner's colour stands for the whole
        // triangle. Half the length of the cross product is the area.
        paint[glm::packUnorm4x8(Vector4(corner(0).color) / 255.f)] +=
            glm::length(glm::cross(corner(1).position - start, corner(2).position - start)) / 2;
    }
    return paint;
}

TEST(CoarseMeshTest, AModelLosesTrianglesAndKeepsItsSizeAndEveryColour)
{
    constexpr float Tolerance = 0.015f;
    const struct {
        const char* model;
        float trianglesLeft;
    } cases[] = {
        {"models/props/bench.glb", 0.5f},
        {"models/characters/prisoner_1.glb", 0.6f},
        {"models/props/barred_door.glb", 1},
        {"models/rooms/cell_rug_1.glb", 1},
    };
    for (const auto& [model, trianglesLeft] : cases) {
        SCOPED_TRACE(model);
        float before = 0, after = 0;
        for (const ModelNode& node : Model::Load(model).Nodes()) {
            if (!node.mesh)
                continue;
            SCOPED_TRACE(node.name);
            const Mesh coarse = Coarsened(*node.mesh, Tolerance);
            before += static_cast<float>(node.mesh->Indices().size());
            after += static_cast<float>(coarse.Indices().size());

            // If every face moved by the full 0.015, each axis would change by 0.03 and the size
            // by 0.052, which is within the 0.09 allowed here.
            EXPECT_LT(glm::distance(coarse.GetBounds().size, node.mesh->GetBounds().size), 6 * Tolerance);
            // Not const, because `[]` adds a colour that has vanished with an area of 0, which
            // then fails the comparison.
            std::map<uint32_t, float> paint = PaintOn(coarse);
            for (const auto& [color, area] : PaintOn(*node.mesh))
                EXPECT_NEAR(paint[color], area, area / 3);
        }
        EXPECT_LE(after / before, trianglesLeft);
    }
}

} // namespace
} // namespace Engine
