/*
 * Turns the bytes of a binary glTF file into a `Model`. The constructor of `Reader` parses them;
 * `Read` then settles the origin and its scale, walks the node tree with the meshes, and reads the
 * clips last. That order matters: places need `_size`, and clips need the node indices that the
 * walk leaves in `_indexOf`. A `Reader` serves for one `Read`, which moves the nodes out and
 * clears the origin's scale. Errors start with "it" or "its", because `ReadModelFile` puts the
 * model's name in front.
 */
#include "Engine/Render/ModelFile.h"

#include "Engine/Render/LinearColor.h"

#include <fmt/core.h>
#include <tiny_gltf.h>

#include <cstring>
#include <stdexcept>

namespace Engine {
namespace {

constexpr int NotInScene = -1;

Vector3 MirroredPoint(Vector4 point)
{
    return {-point.x, point.y, point.z};
}

Quaternion MirroredRotation(Vector4 xyzw)
{
    // A mirror in x keeps the x part of a rotation's axis and flips the other two, as the sense of
    // turning flips as well. Note that the constructor takes w first, while glTF stores it last.
    return glm::normalize(Quaternion(xyzw.w, xyzw.x, -xyzw.y, -xyzw.z));
}

Vector3 AsScale(Vector4 scale)
{
    return scale;
}

Vector4 VectorOr(const std::vector<double>& numbers, Vector4 vector)
{
    // glTF leaves out what has its default value, so an empty list returns `vector` unchanged.
    for (size_t i = 0; i < numbers.size() && i < 4; ++i)
        vector[static_cast<int>(i)] = static_cast<float>(numbers[i]);
    return vector;
}

template <class T>
const T& Entry(const std::vector<T>& list, int index, std::string_view what)
{
    // Every index from the file goes through here before it is used. glTF readers store a missing
    // reference as -1, which therefore throws too.
    if (index < 0 || static_cast<size_t>(index) >= list.size())
        throw std::runtime_error(fmt::format("it refers to {} {}, but has {}", what, index, list.size()));
    return list[index];
}

template <class T>
float NumberAt(const uint8_t* bytes, bool normalized)
{
    T number;
    // Copied, not cast, since the bytes need not be aligned for T.
    std::memcpy(&number, bytes, sizeof number);
    // Normalized numbers map the type's range onto 0 to 1: a byte of 51 becomes 51 / 255 = 0.2.
    return static_cast<float>(number) / (normalized ? static_cast<float>(std::numeric_limits<T>::max()) : 1);
}

float NumberAt(const uint8_t* bytes, const tinygltf::Accessor& accessor)
{
    switch (accessor.componentType) {
    case TINYGLTF_COMPONENT_TYPE_FLOAT: return NumberAt<float>(bytes, false);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE: return NumberAt<uint8_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT: return NumberAt<uint16_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT: return NumberAt<uint32_t>(bytes, false);
    }
    throw std::runtime_error(fmt::format("it has numbers of type {}, not floats or unsigned", accessor.componentType));
}

class Reader {
public:
    explicit Reader(std::string_view bytes)
    {
        std::string error, warning;
        if (!tinygltf::TinyGLTF().LoadBinaryFromMemory(&_file, &error, &warning,
                                                       reinterpret_cast<const unsigned char*>(bytes.data()),
                                                       static_cast<unsigned>(bytes.size())))
            throw std::runtime_error("it is no binary glTF file. " + error);
        // Nodes that the scene does not reach keep this mark.
        _indexOf.assign(_file.nodes.size(), NotInScene);
    }

    Model Read(std::string_view name)
    {
        // A file that names no default scene has -1 here and gets its first scene.
        const std::vector<int>& roots = Entry(_file.scenes, std::max(_file.defaultScene, 0), "scene").nodes;
        const bool hasOrigin = roots.size() == 1 && CanBeOrigin(roots[0]);
        // Takes the scale out of the node, so that `ReadNode` gives the origin a scale of 1 and
        // the size is not applied twice. One component is enough, as `CanBeOrigin` demands three
        // equal ones.
        if (hasOrigin)
            _size = VectorOr(std::exchange(_file.nodes[roots[0]].scale, {}), Vector4(1)).x;
        else
            _nodes.emplace_back();
        for (const int root : roots)
            ReadNode(root, hasOrigin ? -1 : 0);

        std::vector<ModelClip> clips;
        for (const tinygltf::Animation& animation : _file.animations)
            clips.push_back(ReadClip(animation));
        return Model(std::string(name), std::move(_nodes), std::move(clips));
    }

private:
    // For vertices, node offsets and position keys alike. With a size of 0.9, the point (1, 2, 0)
    // ends up at (-0.9, 1.8, 0). Normals and scales must not go through here.
    Vector3 Place(Vector4 point) const { return MirroredPoint(point) * _size; }

    bool CanBeOrigin(int index) const
    {
        // The origin becomes the object itself, so a root that a clip moves has to stay an
        // ordinary node below an empty origin.
        for (const tinygltf::Animation& animation : _file.animations)
            if (std::ranges::count(animation.channels, index, &tinygltf::AnimationChannel::target_node) > 0)
                return false;
        const tinygltf::Node& node = Entry(_file.nodes, index, "node");
        const Vector3 scale = VectorOr(node.scale, Vector4(1));
        // Holds only for three equal scales that are not negative: a size cannot stand for
        // stretching or mirroring.
        return node.translation.empty() && node.rotation.empty() && scale == Vector3(std::abs(scale.x));
    }

    void ReadNode(int index, int parent)
    {
        const tinygltf::Node& node = Entry(_file.nodes, index, "node");
        // A node that is its own ancestor is caught here as well, so the recursion ends.
        if (_indexOf[index] != NotInScene)
            throw std::runtime_error(fmt::format("its node '{}' has two parents", node.name));
        if (!node.matrix.empty())
            throw std::runtime_error(
                fmt::format("its node '{}' has a matrix in place of translation, rotation and scale", node.name));

        // Set before the children are read, which need it as their parent. Adding a node ahead of
        // its children also gives the order that `Model` relies on.
        _indexOf[index] = static_cast<int>(_nodes.size());
        _nodes.push_back({.name = node.name,
                          .parent = parent,
                          .position = Place(VectorOr(node.translation, Vector4(0))),
                          .rotation = MirroredRotation(VectorOr(node.rotation, {0, 0, 0, 1})),
                          .scale = VectorOr(node.scale, Vector4(1))});
        if (node.mesh >= 0)
            _nodes.back().mesh = ReadMesh(Entry(_file.meshes, node.mesh, "mesh"));
        for (const int child : node.children)
            ReadNode(child, _indexOf[index]);
    }

    Mesh ReadMesh(const tinygltf::Mesh& mesh) const
    {
        std::vector<Vertex> vertices;
        std::vector<uint32_t> indices;
        for (const tinygltf::Primitive& primitive : mesh.primitives) {
            const auto positions = Attribute(mesh, primitive, "POSITION");
            const auto normals = Attribute(mesh, primitive, "NORMAL");
            const auto colors = Attribute(mesh, primitive, "COLOR_0");
            // The loop below reads all three lists with one index, so they must be equally long.
            if (primitive.mode != TINYGLTF_MODE_TRIANGLES || normals.size() != positions.size() ||
                colors.size() != positions.size())
                throw std::runtime_error(
                    fmt::format("its mesh '{}' is not triangles with a normal and a colour at each corner", mesh.name));

            for (const Vector4& index : Values(primitive.indices)) {
                // Written as a negation so that NaN, which fails every comparison, is refused too.
                if (!(index.x >= 0 && index.x < static_cast<float>(positions.size())))
                    throw std::runtime_error(
                        fmt::format("its mesh '{}' uses corner {}, but has {}", mesh.name, index.x, positions.size()));
                // All primitives share one list of vertices. After a first one with 24 corners,
                // index 3 of the second becomes 27. The primitive's own vertices must therefore be
                // added after its indices.
                indices.push_back(static_cast<uint32_t>(vertices.size()) + static_cast<uint32_t>(index.x));
            }
            // Rounded because the conversion to a signed byte cuts off: 0.999 * 127 = 126.87 would
            // become 126.
            for (size_t i = 0; i < positions.size(); ++i)
                vertices.push_back({Place(positions[i]), Vector4(glm::round(MirroredPoint(normals[i]) * 127.f), 0),
                                    ToBytes(colors[i])});
        }
        return Mesh(std::move(vertices), std::move(indices));
    }

    ModelClip ReadClip(const tinygltf::Animation& animation) const
    {
        ModelClip clip{.name = animation.name};
        for (const tinygltf::AnimationChannel& channel : animation.channels) {
            const int node = Entry(_indexOf, channel.target_node, "node");
            // A clip may also move nodes outside the scene, which have no counterpart in the
            // model.
            if (node == NotInScene)
                continue;
            // Position, rotation and scale of a node are separate channels in the file; they are
            // gathered in one track.
            auto track = std::ranges::find(clip.tracks, node, &NodeTrack::node);
            if (track == clip.tracks.end())
                track = clip.tracks.insert(track, {.node = node});

            const tinygltf::AnimationSampler& sampler = Entry(animation.samplers, channel.sampler, "sampler");
            if (channel.target_path == "translation")
                track->position = ReadKeyframes(clip, sampler, [this](Vector4 point) { return Place(point); });
            else if (channel.target_path == "rotation")
                track->rotation = ReadKeyframes(clip, sampler, MirroredRotation);
            else if (channel.target_path == "scale")
                track->scale = ReadKeyframes(clip, sampler, AsScale);
        }
        return clip;
    }

    /// Makes the clip long enough for them.
    template <class Convert, class T = std::invoke_result_t<Convert, Vector4>>
    Keyframes<T> ReadKeyframes(ModelClip& clip, const tinygltf::AnimationSampler& sampler, Convert convert) const
    {
        Keyframes<T> keys;
        for (const Vector4& time : Values(sampler.input))
            keys.times.push_back(time.x);
        for (const Vector4& value : Values(sampler.output))
            keys.values.push_back(convert(value));
        // `Keyframes::At` relies on all of this. Cubic splines, which store three values for each
        // time, are refused by the count.
        if (keys.IsEmpty() || keys.values.size() != keys.times.size() || !std::ranges::is_sorted(keys.times))
            throw std::runtime_error(fmt::format("its clip '{}' needs rising times with one value each", clip.name));
        // Tracks that end at 0.8 and 1.2 seconds make a clip of 1.2 seconds.
        clip.duration = std::max(clip.duration, keys.times.back());
        return keys;
    }

    std::vector<Vector4> Attribute(const tinygltf::Mesh& mesh, const tinygltf::Primitive& primitive,
                                   const std::string& name) const
    {
        const auto found = primitive.attributes.find(name);
        if (found == primitive.attributes.end())
            throw std::runtime_error(fmt::format("its mesh '{}' has no {}", mesh.name, name));
        return Values(found->second);
    }

    /// Components that an accessor does not have are 1.
    std::vector<Vector4> Values(int index) const
    {
        const tinygltf::Accessor& accessor = Entry(_file.accessors, index, "accessor");
        const tinygltf::BufferView& view = Entry(_file.bufferViews, accessor.bufferView, "buffer view");
        const std::vector<uint8_t>& bytes = Entry(_file.buffers, view.buffer, "buffer").data;
        const int components = std::min(tinygltf::GetNumComponentsInType(accessor.type), 4);
        const int numberSize = tinygltf::GetComponentSizeInBytes(accessor.componentType);
        const int stride = accessor.ByteStride(view);

        const size_t start = view.byteOffset + accessor.byteOffset;
        // The three sizes are checked one by one first, so that huge values cannot make the sum
        // below wrap round and pass.
        if (stride <= 0 || accessor.count == 0 ||
            std::max({view.byteOffset, accessor.byteOffset, accessor.count}) > bytes.size() ||
            start + (accessor.count - 1) * stride + components * numberSize > bytes.size())
            throw std::runtime_error(fmt::format("its accessor {} is empty or reaches beyond the data", index));

        std::vector<Vector4> values(accessor.count, Vector4(1));
        for (size_t i = 0; i < values.size(); ++i)
            for (int component = 0; component < components; ++component)
                values[i][component] = NumberAt(&bytes[start + i * stride + component * numberSize], accessor);
        return values;
    }

    tinygltf::Model _file;
    /// The scale of the origin is worked into all places, so tall and short people have the same tree of nodes.
    float _size = 1;
    std::vector<ModelNode> _nodes;
    /// For each node of the file, its place in `_nodes`.
    std::vector<int> _indexOf;
};

} // namespace

Model ReadModelFile(std::string_view bytes, std::string_view name)
{
    // Covers the constructor of `Model` too, which can throw for a bad index.
    try {
        return Reader(bytes).Read(name);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("Can't use the model '{}': {}", name, error.what()));
    }
}

} // namespace Engine
