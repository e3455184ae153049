/*
 * Keeps the walkable ground as tiles, and bakes again only those under patches that have changed.
 * A changed patch waits in a list until `BakeChanges` compares its pieces with the baked ones,
 * marks the tiles under both, bakes these in parallel and raises the version, by which agents
 * notice that their places and paths are out of date. Searches bake first, so they answer for the
 * ground as it is now. Once a frame the mesh is brought up to date, and then the crowd walks on
 * it.
 */
#include "Engine/Navigation/NavMesh.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Parallel.h"
#include "Engine/Core/Suggestions.h"
#include "Engine/Navigation/Crowd.h"
#include "Engine/Navigation/NavTiles.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr size_t MostAreas = 16;
constexpr float FirstSearchReach = 0.25f;
constexpr size_t TilesWorthAThread = 4;

// Furniture that shakes or bounces a little is not worth a baking.
constexpr float SmallestChange = 0.04f;

// The mesh has tiles for no more. A slip of the pen beyond that would have millions of them baked.
constexpr float WidestPiece = 400;
constexpr float FarthestPiece = 10'000;

void CheckFits(const Footprint& piece)
{
    const Vector2 size = 2.f * piece.Reach();
    // Put as a negation so that a NaN, for which every comparison is false, is refused too.
    if (!(size.x <= WidestPiece && size.y <= WidestPiece && glm::length(piece.center) <= FarthestPiece))
        throw std::runtime_error(
            fmt::format("It covers {} by {} m at x {}, z {}. Up to {} m a side would fit, within {} m of the origin.",
                        size.x, size.y, piece.center.x, piece.center.y, WidestPiece, FarthestPiece));
}

bool AreAlike(const Footprint& a, const Footprint& b)
{
    // Scaled by the half size, a turn counts as roughly the metres by which the corners move. For
    // a crate with half sides of 0.5 m, 3 degrees make 0.037 and pass as alike, 4 degrees make
    // 0.049 and do not.
    const float change = glm::distance(a.center, b.center) + glm::distance(a.halfSize, b.halfSize) +
                         glm::distance(a.axis, b.axis) * glm::length(a.halfSize) + std::abs(a.radius - b.radius);
    return change < SmallestChange;
}

} // namespace

NavMesh::NavMesh() : _tiles(std::make_unique<NavTiles>()), _crowd(std::make_unique<Crowd>())
{
    FrameLoop::At(FramePoint::Navigation).Subscribe(*this, [this] {
        BakeChanges();
        _crowd->Walk(Clock::Delta());
    });
}

// Defined here, where `NavTiles` and `Crowd` are complete types, as their unique pointers need for
// deleting them.
NavMesh::~NavMesh() = default;

int NavMesh::DefineArea(std::string name)
{
    // Defining a name again gives its old index. Indices follow the order of definition, from 0 to
    // 15.
    if (std::ranges::find(_areas, name) == _areas.end()) {
        if (_areas.size() == MostAreas)
            throw std::runtime_error(
                fmt::format("No room for the navigation area '{}': there are {}", name, MostAreas));
        _areas.push_back(name);
    }
    return AreaIndex(name);
}

int NavMesh::AreaIndex(std::string_view name) const
{
    const auto area = std::ranges::find(_areas, name);
    if (area == _areas.end())
        throw std::runtime_error(fmt::format("There is no navigation area '{}'. {}", name, Suggest(name, _areas)));
    return static_cast<int>(area - _areas.begin());
}

std::optional<Vector3> NavMesh::NearestPoint(Vector3 point, float within, AreaMask areas)
{
    const std::optional<NavPlace> place = NearestPlace(point, within, areas);
    return place ? std::optional(place->point) : std::nullopt;
}

// In growing squares, for nearly every point lies on the mesh or close by.
std::optional<NavPlace> NavMesh::NearestPlace(Vector3 point, float within, AreaMask areas)
{
    BakeChanges();
    point = Flat(point);
    // No ground lies farther from the origin than `_extent`, so none lies farther from the point
    // than this sum. It bounds the search even if the caller sets no limit.
    within = std::min(within, glm::length(point) + _extent);
    for (float reach = std::min(FirstSearchReach, within);; reach = std::min(reach * 3, within)) {
        const std::optional<NavPlace> place = _tiles->Nearest(point, reach, areas);
        // A square's corners are farther away than its sides. With a reach of 0.25, a hit at 0.3
        // in a corner may hide a nearer one at 0.27 just outside a side, so the next square, of
        // 0.75, has to decide.
        if (place && glm::distance(place->point, point) <= reach)
            return place;
        if (!(reach < within))
            return std::nullopt;
    }
}

PathStatus NavMesh::FindPath(Vector3 start, Vector3 goal, NavPath& path, AreaMask areas)
{
    path.status = PathStatus::None;
    path.corners.clear();
    // The first search bakes whatever has changed, so the second finds nothing to bake and `from`
    // still fits the tiles.
    const std::optional<NavPlace> from = NearestPlace(start, Reach, areas), to = NearestPlace(goal, Reach, areas);
    if (from && to)
        _tiles->FindPath(*from, *to, areas, path);
    return path.status;
}

void NavMesh::BakeChanges()
{
    while (!_changedPatches.IsAlone())
        TakeChangesOf(static_cast<NavPatch::Baked&>(_changedPatches.Next()).patch);
    // Without stale tiles the version stays, and nobody plans a new path for nothing.
    if (_staleTiles.empty())
        return;
    BakeStaleTiles();
    ++_version;
}

void NavMesh::LookAgainAt(NavPatch& patch)
{
    patch._baked.JoinBefore(_changedPatches);
}

void NavMesh::Remove(NavPatch& patch)
{
    patch._baked.Leave();
    // Has to come before the pieces are cleared, for they tell which tiles to mark.
    MarkTilesUnder(patch);
    patch._baked.pieces.clear();
    std::erase(_patches, &patch);
}

void NavMesh::TakeChangesOf(NavPatch& patch)
{
    // Leaving the list first is what lets the loop in `BakeChanges` end, even if the patch fails
    // below.
    patch._baked.Leave();
    _newPieces.clear();
    try {
        patch.AddPieces(_newPieces);
        for (const NavPatch::Piece& piece : _newPieces)
            CheckFits(piece.footprint);
    } catch (...) {
        // One bad piece drops the whole patch. What it had baked before is then taken out of the
        // mesh, as the empty list differs from it.
        _newPieces.clear();
        Log::Failure(fmt::format("Baking '{}'", patch.Object().Path()));
    }
    const auto areAlike = [](const NavPatch::Piece& a, const NavPatch::Piece& b) {
        return a.area == b.area && AreAlike(a.footprint, b.footprint);
    };
    // The old pieces stay as the measure, so small moves add up: after two of 0.03 m the same way,
    // the second leads to a baking.
    if (std::ranges::equal(_newPieces, patch._baked.pieces, areAlike))
        return;

    // Marks the tiles under the old pieces; those under the new ones follow below. A crate that
    // moves thus frees one place and blocks another.
    Remove(patch);
    patch._baked.pieces = _newPieces;
    MarkTilesUnder(patch);
    // Sorted by id, so that the order of painting does not depend on which patch changed last.
    _patches.insert(std::ranges::upper_bound(_patches, patch.InstanceId(), {}, &NavPatch::InstanceId), &patch);
}

void NavMesh::MarkTilesUnder(const NavPatch& patch)
{
    for (const auto& [footprint, area] : patch._baked.pieces) {
        const auto [first, last] = TilePlan::TilesUnder(footprint);
        for (int x = first.x; x <= last.x; ++x)
            for (int z = first.y; z <= last.y; ++z)
                _staleTiles.emplace(x, z);
        // Only ground counts, not obstacles. A piece at (-30, 10) that reaches 5 m each way gives
        // the length of (35, 15), about 38.1. It never shrinks, which at worst makes a vain search
        // longer.
        if (area)
            _extent = std::max(_extent, glm::length(glm::abs(footprint.center) + footprint.Reach()));
    }
}

void NavMesh::BakeStaleTiles()
{
    const std::vector<std::pair<int, int>> stale(_staleTiles.begin(), _staleTiles.end());
    _staleTiles.clear();

    std::vector<BakedTile> baked(stale.size());
    ForEachInParallel(stale.size(), TilesWorthAThread, [&](size_t index) {
        // Each call writes only its own slot and `PlanOf` changes nothing, so the threads need no
        // lock. The tiles in use are replaced afterwards, one by one.
        baked[index] = NavTiles::Bake(PlanOf({stale[index].first, stale[index].second}));
    });
    for (BakedTile& tile : baked)
        _tiles->Replace(std::move(tile));
}

TilePlan NavMesh::PlanOf(glm::ivec2 tile) const
{
    TilePlan plan(tile);
    // All ground is painted before any obstacle. Patch by patch, a floor with a higher id would be
    // painted over a crate with a lower one.
    for (const bool open : {true, false})
        for (const NavPatch* patch : _patches)
            for (const auto& [footprint, area] : patch->_baked.pieces)
                if (area.has_value() == open)
                    plan.Paint(footprint, area);
    return plan;
}

} // namespace Engine
