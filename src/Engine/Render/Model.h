#pragma once

#include "Engine/Render/Mesh.h"
#include "Engine/Render/ModelClip.h"

#include <boost/describe.hpp>

#include <list>
#include <optional>
#include <string_view>

namespace Engine {

/// A part of a model that can move on its own, or an empty one that marks a place: "arm_l", "grip".
struct ModelNode {
    std::string name;
    /// Parents come before their children. The first node has none.
    int parent = -1;

    // At rest, relative to the parent.
    Vector3 position;
    Quaternion rotation;
    Vector3 scale{1};

    std::optional<Mesh> mesh;

    /// Some clip moves it, or one of its parents.
    bool moves = false;
    /// At rest, from the node into the model. The model works it out.
    Matrix toModel{1};
};

/// Paints all that has one colour of the palette in another.
struct ColorSwap {
    Color From;
    Color To;

    bool operator==(const ColorSwap&) const = default;
};
BOOST_DESCRIBE_STRUCT(ColorSwap, (), (From, To))

/// Meshes in a tree of nodes, and the clips that move them. Models need no window, and last until the program ends.
/// The first node is the model's origin: it has no offset, and no clip moves it.
class Model {
public:
    /// White shapes of one metre that `Load` knows without a file. The box stands on the origin; the plane faces up.
    static constexpr std::string_view Box = "primitives/box";
    static constexpr std::string_view Plane = "primitives/plane";

    /// Read once: "models/props/bench.glb". Throws if it is missing or broken.
    /// Any thread may call it.
    static const Model& Load(std::string_view name);

    Model(std::string name, std::vector<ModelNode> nodes, std::vector<ModelClip> clips);

    const std::vector<ModelNode>& Nodes() const { return _nodes; }
    const std::vector<ModelClip>& Clips() const { return _clips; }

    /// At rest.
    const Bounds& GetBounds() const { return _bounds; }

    const ModelClip* FindClipOrNull(std::string_view name) const;
    const ModelClip& FindClip(std::string_view name) const;

    /// The same in other colours, made once for each list of swaps.
    const Model& Recolored(const std::vector<ColorSwap>& swaps) const;

private:
    std::string _name;
    std::vector<ModelNode> _nodes;
    std::vector<ModelClip> _clips;
    Bounds _bounds;
    std::vector<ColorSwap> _swaps;
    mutable std::list<Model> _recolored;
};

} // namespace Engine
