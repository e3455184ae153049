/*
 * Bakes painted squares of ground into Detour tiles and answers queries on them. A TilePlan is
 * painted cell by cell, Bake runs it through Recast into a BakedTile, and Replace swaps that into
 * the mesh. Bake touches no shared state, whereas Replace changes the mesh that the queries read,
 * so places found before it may no longer hold. Areas travel as index plus one in cells and
 * polygons, and as one bit each in the flags that a query's filter tests.
 */
#include "Engine/Navigation/NavTiles.h"

#include "Engine/Core/Log.h"

#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>

#include <algorithm>
#include <memory>

namespace Engine {
namespace {

constexpr float Cell = TilePlan::Cell;
constexpr float TileSize = TilePlan::InnerCells * Cell;
constexpr float Border = TilePlan::BorderCells * Cell;

// Together they fill the 22 bits that Detour has for them. That is 400 by 400 m.
constexpr int MostTiles = 4096;
// 4096 tiles take 12 bits and 1024 polygons 10. A square of 64 by 64 tiles, each 6.4 m wide,
// measures 409.6 m a side.
constexpr int MostPolygonsInATile = 1024;

constexpr int MostSearchNodes = 32768;
constexpr int MostPolygonsInAPath = 1024;
constexpr int MostPolygonsInAStep = 16;

// In cells. A pocket behind the furniture would only catch those who look for the nearest ground.
constexpr int SmallestIsland = 40;
// Recast tries to join regions smaller than this to a neighbour. 400 cells of 0.1 by 0.1 m are 4
// square metres.
constexpr int MergedBelow = 400;
constexpr float OutlineError = 1;

template <class T>
auto Own(T* made, void (*release)(T*))
{
    return std::unique_ptr<T, void (*)(T*)>(made, release);
}

dtQueryFilter FilterFor(AreaMask areas)
{
    dtQueryFilter filter;
    // Detour's flags have 16 bits, which is why there is room for 16 areas. A polygon passes if it
    // shares a bit with the mask.
    filter.setIncludeFlags(static_cast<unsigned short>(areas.bits));
    return filter;
}

BakedTile Packed(glm::ivec2 tile, rcPolyMesh& polygons)
{
    // Small islands may have been dropped until nothing is left. Detour refuses to build a tile
    // without polygons, which would then count as a failure.
    if (polygons.npolys == 0)
        return {tile};
    for (int i = 0; i < polygons.npolys; ++i)
        polygons.flags[i] = static_cast<unsigned short>(1 << (polygons.areas[i] - 1));

    dtNavMeshCreateParams parameters{.verts = polygons.verts,
                                     .vertCount = polygons.nverts,
                                     .polys = polygons.polys,
                                     .polyFlags = polygons.flags,
                                     .polyAreas = polygons.areas,
                                     .polyCount = polygons.npolys,
                                     .nvp = polygons.nvp,
                                     .tileX = tile.x,
                                     .tileY = tile.y,
                                     .walkableClimb = Cell,
                                     .cs = Cell,
                                     .ch = Cell};
    // These are the bounds of the inner cells, since Recast has already taken the border off the
    // outlines.
    std::copy_n(polygons.bmin, 3, parameters.bmin);
    std::copy_n(polygons.bmax, 3, parameters.bmax);

    unsigned char* data = nullptr;
    int size = 0;
    const bool hasFailed = !dtCreateNavMeshData(&parameters, &data, &size);
    return {tile, {data, dtFree}, size, hasFailed};
}

} // namespace

std::pair<glm::ivec2, glm::ivec2> TilePlan::TilesUnder(const Footprint& footprint)
{
    // The border counts too, because a neighbour paints it as well. A footprint that ends at x =
    // 6.35 lies in tile 0, but 6.55 / 6.4 makes tile 1 stale also.
    const Vector2 reach = footprint.Reach() + Border;
    return {glm::floor((footprint.center - reach) / TileSize), glm::floor((footprint.center + reach) / TileSize)};
}

TilePlan::TilePlan(glm::ivec2 tile) : _tile(tile), _corner(Vector2(tile) * TileSize - Border) {}

// Later paint covers earlier paint, so the order of the calls decides where footprints overlap. A
// cell takes the paint if its centre lies inside the footprint.
void TilePlan::Paint(const Footprint& footprint, std::optional<int> area)
{
    const Vector2 center = footprint.center - _corner, reach = footprint.Reach();
    const glm::ivec2 first = glm::max(glm::ivec2((center - reach) / Cell), 0);
    const glm::ivec2 end = glm::min(glm::ivec2(glm::ceil((center + reach) / Cell)), Side);
    for (int z = first.y; z < end.y; ++z)
        for (int x = first.x; x < end.x; ++x) {
            // From whole cells of the world, so that neighbouring tiles agree on their border to the last bit.
            const glm::ivec2 cell = _tile * InnerCells - BorderCells + glm::ivec2(x, z);
            if (footprint.DistanceTo((Vector2(cell) + 0.5f) * Cell) <= 0)
                _cells[z * Side + x] = static_cast<uint8_t>(area ? *area + 1 : RC_NULL_AREA);
        }
}

NavTiles::NavTiles()
{
    const dtNavMeshParams parameters{{0, 0, 0}, TileSize, TileSize, MostTiles, MostPolygonsInATile};
    if (dtStatusFailed(_mesh.init(&parameters)) || dtStatusFailed(_query.init(&_mesh, MostSearchNodes)))
        throw std::runtime_error("Detour could not be set up");
}

// The ground is flat, so no triangles are needed: each open cell is one span.
BakedTile NavTiles::Bake(const TilePlan& plan)
{
    // Null data without a failure makes Replace clear the place and add nothing.
    if (std::ranges::all_of(plan._cells, [](uint8_t cell) { return cell == RC_NULL_AREA; }))
        return {plan._tile};

    constexpr int Side = TilePlan::Side, Headroom = 3, Climb = 1;
    // The field begins one cell below height 0, so a span from 0 to 1 has its top exactly at
    // height 0.
    const Vector3 low = AtHeight(plan._corner, -Cell), high = AtHeight(plan._corner + Side * Cell, 1);
    rcContext context(false);
    const auto spans = Own(rcAllocHeightfield(), rcFreeHeightField);
    rcCreateHeightfield(&context, *spans, Side, Side, &low.x, &high.x, Cell, Cell);
    for (int i = 0; i < Side * Side; ++i)
        if (plan._cells[i] != RC_NULL_AREA)
            rcAddSpan(&context, *spans, i % Side, i / Side, 0, 1, plan._cells[i], Climb);

    const auto floor = Own(rcAllocCompactHeightfield(), rcFreeCompactHeightfield);
    const auto outlines = Own(rcAllocContourSet(), rcFreeContourSet);
    const auto polygons = Own(rcAllocPolyMesh(), rcFreePolyMesh);
    // Each step reads what the one before it made, and the first that fails ends the chain.
    if (rcBuildCompactHeightfield(&context, Headroom, Climb, *spans, *floor) &&
        rcBuildRegionsMonotone(&context, *floor, TilePlan::BorderCells, SmallestIsland, MergedBelow) &&
        rcBuildContours(&context, *floor, OutlineError, 0, *outlines) &&
        rcBuildPolyMesh(&context, *outlines, DT_VERTS_PER_POLYGON, *polygons))
        return Packed(plan._tile, *polygons);
    return {.tile = plan._tile, .hasFailed = true};
}

void NavTiles::Replace(BakedTile baked)
{
    // The old tile goes first, as Detour accepts no second one in the same place. It goes even if
    // the baking failed, so no outdated ground remains. Where there was no tile, the call does
    // nothing.
    _mesh.removeTile(_mesh.getTileRefAt(baked.tile.x, baked.tile.y, 0), nullptr, nullptr);
    const Vector2 corner = Vector2(baked.tile) * TileSize;
    if (baked.hasFailed)
        Log::Error("The ground at x {}, z {} could not be baked", corner.x, corner.y);
    if (!baked.data)
        return;

    // If the mesh does not take the tile, `baked` still owns the data and frees it.
    if (dtStatusSucceed(_mesh.addTile(baked.data.get(), baked.size, DT_TILE_FREE_DATA, 0, nullptr)))
        baked.data.release(); // the mesh frees it
    else
        Log::Error("The ground at x {}, z {} does not fit into the navigation mesh, which has room for 400 by 400 m",
                   corner.x, corner.y);
}

// Detour considers polygons whose bounds meet the square, so the point found can be farther away
// than `reach`. A caller that needs a true distance has to measure it, as Slide does.
std::optional<NavPlace> NavTiles::Nearest(Vector3 point, float reach, AreaMask areas) const
{
    const dtQueryFilter filter = FilterFor(areas);
    const Vector3 center = Flat(point), halfSize(reach, 1, reach);
    NavPlace found;
    _query.findNearestPoly(&center.x, &halfSize.x, &filter, &found.polygon, &found.point.x);
    found.point.y = 0;
    return found.polygon ? std::optional(found) : std::nullopt;
}

// Corners are appended, and without a route `path` stays as it came, so it has to come in cleared.
// Detour first finds the chain of polygons, then the bends within it.
void NavTiles::FindPath(const NavPlace& from, const NavPlace& to, AreaMask areas, NavPath& path) const
{
    const dtQueryFilter filter = FilterFor(areas);
    dtPolyRef polygons[MostPolygonsInAPath];
    float points[MostPolygonsInAPath][3];
    int length = 0, count = 0;
    _query.findPath(from.polygon, to.polygon, &from.point.x, &to.point.x, &filter, polygons, &length,
                    MostPolygonsInAPath);
    if (length == 0)
        return;
    _query.findStraightPath(&from.point.x, &to.point.x, polygons, length, points[0], nullptr, nullptr, &count,
                            MostPolygonsInAPath);
    const auto point = [&](int i) { return Vector3(points[i][0], 0, points[i][2]); };

    // The way bends at the corners of tiles too, where nothing stands: leave out what a straight line can skip.
    path.corners.push_back(from.point);
    // A bend stays only if the last kept corner cannot see the point after it. For S, A, B, G with
    // S to B clear and S to G blocked, A is dropped and B kept.
    for (int i = 1; i < count - 1; ++i)
        if (!IsClear(path.corners.back(), point(i + 1), areas))
            path.corners.push_back(point(i));

    // For a goal that is cut off, Detour ends the chain at the polygon nearest to it. A chain cut
    // short at the limit counts as partial too.
    path.status = polygons[length - 1] == to.polygon ? PathStatus::Complete : PathStatus::Partial;
    path.corners.push_back(path.status == PathStatus::Complete ? to.point : point(std::max(count - 1, 0)));
}

bool NavTiles::IsClear(Vector3 from, Vector3 to, AreaMask areas) const
{
    // A corner belongs to several polygons, and lies on the edge: keep a little away from both ends.
    constexpr float Inset = 0.01f;
    const Vector3 end = MoveTowards(to, from, Inset);
    const std::optional<NavPlace> start = Nearest(MoveTowards(from, to, Inset), Inset, areas);
    const dtQueryFilter filter = FilterFor(areas);
    // `t` is the share of the way at which the ray meets an edge, and Detour sets it to a huge
    // value if it meets none. Areas outside the filter stop the ray like walls.
    dtRaycastHit hit{};
    return start && dtStatusSucceed(_query.raycast(start->polygon, &start->point.x, &end.x, &filter, 0, &hit)) &&
           hit.t >= 1;
}

NavPlace NavTiles::Slide(const NavPlace& from, Vector3 to, AreaMask areas) const
{
    const dtQueryFilter filter = FilterFor(areas);
    dtPolyRef visited[MostPolygonsInAStep];
    int count = 0;
    Vector3 reached;
    _query.moveAlongSurface(from.polygon, &from.point.x, &to.x, &filter, &reached.x, visited, &count,
                            MostPolygonsInAStep);
    // `to` has to lie at height 0, or this exact comparison fails even when the step arrives.
    if (count > 0 && Flat(reached) == to)
        return {visited[count - 1], to};

    // Detour's own answer may lie anywhere when the step ends on the seam between two tiles.
    const float length = glm::distance(from.point, to);
    // `from` is itself `length` away from the target, so a point farther off than that would be
    // worse than staying.
    const std::optional<NavPlace> nearest = Nearest(to, length, areas);
    return nearest && glm::distance(nearest->point, to) <= length ? *nearest : from;
}

} // namespace Engine
