#include "Engine/Render/MeshBatches.h"

#include <algorithm>

namespace Engine {

void MeshBatches::Clear()
{
    _used = 0;
    std::ranges::fill(_places, 0);
}

void MeshBatches::Add(const Mesh& mesh, const MeshInstance& instance)
{
    const bool mirrored = glm::determinant(glm::mat3(instance.place)) < 0;
    const size_t key = mesh.Number() * 2 + mirrored;
    if (key >= _places.size())
        _places.resize(key + 1);

    if (_places[key] == 0) {
        if (_used == _batches.size())
            _batches.emplace_back();
        Batch& batch = _batches[_used];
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

bool MeshBatches::operator==(const MeshBatches& other) const
{
    return std::ranges::equal(Batches(), other.Batches());
}

} // namespace Engine
