#pragma once

#include "Engine/Navigation/NavPath.h"
#include "Engine/Physics/Footprint.h"

#include <recastnavigation/DetourNavMeshQuery.h>

#include <array>
#include <memory>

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

/// What has become of a plan, ready to join the mesh. Private to this folder.
struct BakedTile {
    glm::ivec2 tile;
    /// Null if it has no ground.
    std::unique_ptr<unsigned char, void (*)(void*)> data{nullptr, dtFree};
    int size = 0;
    bool hasFailed = false;
};

/// The polygons behind `NavMesh`: Recast bakes them, Detour finds the ways. Private to this folder.
class NavTiles {
public:
    NavTiles();

    /// On any thread.
    static BakedTile Bake(const TilePlan& plan);
    void Replace(BakedTile baked);

    /// Looks in a square that reaches so far from the point.
    std::optional<NavPlace> Nearest(Vector3 point, float reach, AreaMask areas) const;
    void FindPath(const NavPlace& from, const NavPlace& to, AreaMask areas, NavPath& path) const;
    NavPlace Slide(const NavPlace& from, Vector3 to, AreaMask areas) const;

private:
    bool IsClear(Vector3 from, Vector3 to, AreaMask areas) const;

    dtNavMesh _mesh;
    dtNavMeshQuery _query;
};

} // namespace Engine
