#pragma once

#include "Engine/Navigation/NavPath.h"
#include "Engine/Physics/Footprint.h"

#include <recastnavigation/DetourNavMeshQuery.h>

#include <array>

struct rcPolyMesh;

namespace Engine {

/// A square of ground as a picture, to be baked. Private to this folder.
class TilePlan {
public:
    static constexpr float Cell = 0.1f;
    static constexpr int InnerCells = 64;
    /// Recast looks this far into the neighbours, so that the tiles fit together.
    static constexpr int BorderCells = 2;
    static constexpr int Side = InnerCells + 2 * BorderCells;

    /// The first and the last tile that show some of it.
    static std::pair<glm::ivec2, glm::ivec2> TilesUnder(const Footprint& footprint);

    explicit TilePlan(glm::ivec2 tile);

    /// Without an area it closes the ground.
    void Paint(const Footprint& footprint, std::optional<int> area);

private:
    friend class NavTiles;

    glm::ivec2 _tile;
    Vector2 _corner;
    /// Zero where closed, else the area's index plus one.
    std::array<uint8_t, Side * Side> _cells{};
};

/// The polygons behind `NavMesh`: Recast bakes them, Detour finds the ways. Private to this folder.
class NavTiles {
public:
    NavTiles();

    void Bake(const TilePlan& plan);

    /// Looks in a square that reaches so far from the point.
    std::optional<NavPlace> Nearest(Vector3 point, float reach, AreaMask areas) const;
    void FindPath(const NavPlace& from, const NavPlace& to, AreaMask areas, NavPath& path) const;
    NavPlace Slide(const NavPlace& from, Vector3 to, AreaMask areas) const;

private:
    void Add(glm::ivec2 tile, rcPolyMesh& polygons);
    bool IsClear(Vector3 from, Vector3 to, AreaMask areas) const;

    dtNavMesh _mesh;
    dtNavMeshQuery _query;
};

} // namespace Engine
