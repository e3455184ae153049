/*
 * Gathers copies of meshes into batches, one for each mesh and each handedness. `Add` finds a
 * batch through `_places`, which holds its index plus one, so `SortFromTheTop` must rewrite
 * `_places` once it has moved the batches. `Clear` only forgets the batches: their vectors stay
 * for the next filling.
 */
#include "Engine/Render/MeshBatches.h"

#include <algorithm>

namespace Engine {
namespace {

size_t KeyOf(const Mesh& mesh, bool mirrored)
{
    // Mesh 3 has the keys 6 and, for mirrored copies, 7.
    return mesh.Number() * 2 + mirrored;
}

/// Its first copy stands for all.
float TopOf(const MeshBatches::Batch& batch)
{
    const Bounds& box = batch.mesh->GetBounds();
    // `place` is stored by rows, so [1] is the row that yields the height. A box with its center
    // at 0.5 and a size of 1, raised by 2, has its top at 2.5 + 0.5 = 3.
    const Vector4& toHeight = batch.instances.front().place[1];
    return glm::dot(toHeight, Vector4(box.center, 1)) + glm::dot(glm::abs(Vector3(toHeight)), box.size) / 2;
}

} // namespace

void MeshBatches::Clear()
{
    _used = 0;
    std::ranges::fill(_places, 0);
}

void MeshBatches::Add(const Mesh& mesh, const MeshInstance& instance)
{
    // A matrix that mirrors has a negative determinant. Rows standing as columns here does not
    // change it.
    const bool mirrored = glm::determinant(glm::mat3(instance.place)) < 0;
    const size_t key = KeyOf(mesh, mirrored);
    if (key >= _places.size())
        _places.resize(key + 1);

    if (_places[key] == 0) {
        if (_used == _batches.size())
            _batches.emplace_back();
        Batch& batch = _batches[_used];
        // Only the address is kept, so the mesh must outlive its batch.
        batch.mesh = &mesh;
        batch.mirrored = mirrored;
        batch.instances.clear();
        _places[key] = ++_used;
    }
    _batches[_places[key] - 1].instances.push_back(instance);
}

void MeshBatches::CopyFrom(const MeshBatches& other)
{
    Clear();
    for (const Batch& batch : other.Batches())
        for (const MeshInstance& instance : batch.instances)
            Add(*batch.mesh, instance);
}

void MeshBatches::SortFromTheTop()
{
    std::ranges::sort(std::span(_batches).first(_used), std::greater(),
                      [](const Batch& batch) { return std::pair(TopOf(batch), batch.mesh->Number()); });
    for (size_t index = 0; index < _used; ++index)
        _places[KeyOf(*_batches[index].mesh, _batches[index].mirrored)] = index + 1;
}

bool MeshBatches::operator==(const MeshBatches& other) const
{
    return std::ranges::equal(Batches(), other.Batches());
}

} // namespace Engine
