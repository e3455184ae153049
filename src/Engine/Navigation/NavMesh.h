#pragma once

#include "Engine/Core/System.h"
#include "Engine/Navigation/NavPatch.h"
#include "Engine/Navigation/NavPath.h"

#include <limits>
#include <memory>
#include <set>
#include <string_view>

namespace Engine {

class Crowd;
class NavTiles;
class TilePlan;

/// Where one can walk: all running `NavGround`s without the `NavObstacle`s. It is flat and lies at height 0; the height
/// of a point that is asked about is of no account. It keeps itself up to date, so an answer is always that of the
/// scene as it is. It also walks the agents, once a frame.
class NavMesh final : public System<NavMesh> {
public:
    /// The mesh keeps this far from obstacles, give or take 0.1 m.
    static constexpr float WalkerRadius = 0.25f;
    /// The ends of a path, and agents, may be this far from the mesh.
    static constexpr float Reach = 3;
    static constexpr float AnyDistance = std::numeric_limits<float>::infinity();

    /// Area 0, that of every ground that names no other.
    static constexpr std::string_view DefaultArea = "Navigation";

    NavMesh();
    ~NavMesh() override;

    /// Gives the index of a further area. There is room for 16.
    int DefineArea(std::string name);

    /// These two throw for a name that was not defined.
    int AreaIndex(std::string_view name) const;
    AreaMask MaskOf(std::string_view name) const { return {1u << AreaIndex(name)}; }

    std::optional<Vector3> NearestPoint(Vector3 point, float within, AreaMask areas = {});

    /// The way between the points of the mesh that are nearest to these two. Gives the path's status.
    PathStatus FindPath(Vector3 start, Vector3 goal, NavPath& path, AreaMask areas = {});

    /// Bakes what has changed. Queries and frames do that by themselves; call it to choose the moment.
    void BakeChanges();

private:
    friend class NavAgent;
    friend class NavPatch;

    std::optional<NavPlace> NearestPlace(Vector3 point, float within, AreaMask areas);

    void LookAgainAt(NavPatch& patch);
    void Remove(NavPatch& patch);
    void TakeChangesOf(NavPatch& patch);
    void MarkTilesUnder(const NavPatch& patch);
    void BakeStaleTiles();
    TilePlan PlanOf(glm::ivec2 tile) const;

    std::unique_ptr<NavTiles> _tiles;
    std::unique_ptr<Crowd> _crowd;
    std::vector<std::string> _areas{std::string(DefaultArea)};

    /// Those that have pieces, the oldest first.
    std::vector<NavPatch*> _patches;
    Link _changedPatches;
    std::set<std::pair<int, int>> _staleTiles;
    std::vector<NavPatch::Piece> _newPieces;

    /// No ground has ever been farther from the origin.
    float _extent = 0;
    /// Counts the bakings.
    int _version = 0;
};

} // namespace Engine
