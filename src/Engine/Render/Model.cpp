/*
 * Provides models by name, built from squares or read from a file, and works out what follows from
 * their nodes: which of them can move, where they rest in the model, and the box around all
 * meshes. `Load` goes through `LoadOnce`, so `Read` does the work for a name and later calls share
 * the result. Recoloured variants are kept inside the model they were made from and live as long
 * as it does.
 */
#include "Engine/Render/Model.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Suggestions.h"
#include "Engine/Render/LinearColor.h"
#include "Engine/Render/LoadOnce.h"
#include "Engine/Render/ModelFile.h"

#include <fmt/core.h>
#include <glm/gtc/matrix_transform.hpp>

#include <stdexcept>

namespace Engine {
namespace {

/// White squares of one metre, each half a metre from `center` in the direction in which it faces.
Model SquaresModel(std::string_view name, Vector3 center, std::initializer_list<Vector3> normals)
{
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    for (const Vector3& normal : normals) {
        // Taken before the four corners are added, the size is the index of the square's first
        // corner: the second square gets 4, 5, 6 and 4, 6, 7.
        for (const uint32_t corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(static_cast<uint32_t>(vertices.size()) + corner);
        // Moving the components round by one gives a vector at a right angle to the normal only
        // because the normals lie along an axis.
        const Vector3 up(normal.z, normal.x, normal.y), right = glm::cross(normal, up);
        for (const Vector3& corner : {-right - up, right - up, right + up, up - right})
            vertices.push_back({center + (normal + corner) / 2.f, Vector4(normal * 127.f, 0), glm::u8vec4(255)});
    }
    return Model(std::string(name), {{.mesh = Mesh(std::move(vertices), std::move(indices))}}, {});
}

Model Read(std::string_view name)
{
    using namespace Axis;
    // With its center half a metre up, the box reaches from height 0 to 1. The plane's center is
    // as far below the origin, so its one square lies at -0.5 + 0.5 = 0.
    if (name == Model::Box)
        return SquaresModel(name, Up / 2.f, {Right, -Right, Up, -Up, Forward, -Forward});
    if (name == Model::Plane)
        return SquaresModel(name, -Up / 2.f, {Up});
    return ReadModelFile(Content::Read(name), name);
}

Matrix ToParent(const ModelNode& node)
{
    // Applied from right to left: a point is scaled, then rotated, then moved.
    return glm::scale(glm::translate(Matrix(1), node.position) * glm::mat4_cast(node.rotation), node.scale);
}

Bounds BoundsOf(const std::vector<ModelNode>& nodes)
{
    // Starts without a box, not with an empty one, which would pull the origin in: a lone mesh
    // between heights 2 and 3 must not get bounds from 0 to 3.
    std::optional<Bounds> all;
    for (const ModelNode& node : nodes) {
        if (!node.mesh)
            continue;
        const Bounds one = node.mesh->GetBounds().Transformed(node.toModel);
        all = all ? Bounds::Between(glm::min(all->Min(), one.Min()), glm::max(all->Max(), one.Max())) : one;
    }
    return all.value_or(Bounds{});
}

/// A mesh that has none of the colours stays the same, so that it is still drawn in one call with the original.
Mesh Repainted(const Mesh& mesh, const std::vector<ColorSwap>& swaps)
{
    std::vector<Vertex> vertices = mesh.Vertices();
    bool changed = false;
    for (const auto& [from, to] : swaps) {
        const Vector3 wanted = ToLinear(from) * 255.f;
        const glm::u8vec4 paint = ToBytes(Vector4(ToLinear(to), 1));
        for (size_t i = 0; i < vertices.size(); ++i) {
            constexpr float Rounding = 1.5f;
            // Compares with the untouched mesh, not with `vertices`, so swaps do not chain: red to
            // blue together with blue to red exchanges the two. The distance is in steps of a
            // byte: one step off in two channels (1.41) still matches, one in all three (1.73)
            // does not.
            if (glm::distance(Vector3(mesh.Vertices()[i].color), wanted) < Rounding) {
                vertices[i].color = paint;
                changed = true;
            }
        }
    }
    return changed ? Mesh(std::move(vertices), mesh.Indices()) : mesh;
}

} // namespace

const Model& Model::Load(std::string_view name)
{
    return LoadOnce(name, [&] { return Read(name); });
}

Model::Model(std::string name, std::vector<ModelNode> nodes, std::vector<ModelClip> clips)
    : _name(std::move(name)), _nodes(std::move(nodes)), _clips(std::move(clips))
{
    // Marks the nodes that clips move directly; the next loop hands the mark down. A track for a
    // node that does not exist throws here.
    for (const ModelClip& clip : _clips)
        for (const NodeTrack& track : clip.tracks)
            _nodes.at(track.node).moves = true;
    // One pass is enough because parents come first: `moves` and `toModel` of the parent are final
    // when a child reads them.
    for (ModelNode& node : _nodes) {
        if (node.parent < 0)
            continue;
        const ModelNode& parent = _nodes.at(node.parent);
        node.moves |= parent.moves;
        node.toModel = parent.toModel * ToParent(node);
    }
    _bounds = BoundsOf(_nodes);
}

const ModelClip* Model::FindClipOrNull(std::string_view name) const
{
    const auto found = std::ranges::find(_clips, name, &ModelClip::name);
    return found == _clips.end() ? nullptr : &*found;
}

const ModelClip& Model::FindClip(std::string_view name) const
{
    if (const ModelClip* clip = FindClipOrNull(name))
        return *clip;
    std::vector<std::string> names;
    for (const ModelClip& clip : _clips)
        names.push_back(clip.name);
    throw std::runtime_error(fmt::format("'{}' has no clip '{}'. {}", _name, name, Suggest(name, names)));
}

const Model& Model::Recolored(const std::vector<ColorSwap>& swaps) const
{
    if (swaps.empty())
        return *this;
    // Lists are compared in order, so the same swaps in another order make another model.
    if (const auto made = std::ranges::find(_recolored, swaps, &Model::_swaps); made != _recolored.end())
        return *made;

    std::vector<ModelNode> nodes = _nodes;
    for (ModelNode& node : nodes)
        if (node.mesh)
            node.mesh = Repainted(*node.mesh, swaps);
    // A list never moves its elements, so references handed out earlier stay valid as more
    // variants are added.
    Model& model = _recolored.emplace_back(_name, std::move(nodes), _clips);
    model._swaps = swaps;
    return model;
}

} // namespace Engine
