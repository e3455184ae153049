#include "Engine/Render/CoarseMesh.h"

#include <algorithm>
#include <array>
#include <map>
#include <numeric>

namespace Engine {
namespace {

/// How far a face may move, as a share of the thickness of its part.
constexpr float ShareOfThickness = 0.2f;
/// A flat part may still lose the points that change nothing.
constexpr float LeastTolerance = 0.0005f;
/// The cosine of the most that a triangle may turn when one of its corners moves.
constexpr float LeastAlignment = 0.3f;

/// Merges neighbouring points, the cheapest pair first, so that the triangles between them vanish. Vertices go along
/// with their point, and keep their normal and colour.
class Coarsener {
public:
    Coarsener(const Mesh& mesh, float tolerance) : _mesh(mesh)
    {
        Weld();
        NotePlanes();
        NoteTolerances(tolerance);
        while (MergeOnce()) {
        }
    }

    Mesh Result() const
    {
        std::vector<Vertex> vertices;
        std::vector<uint32_t> indices;
        std::map<uint32_t, uint32_t> newIndexOf;
        for (const Triangle& triangle : _triangles) {
            for (int corner = 0; corner < 3; ++corner) {
                const auto [entry, isNew] = newIndexOf.emplace(triangle.vertices[corner], vertices.size());
                if (isNew)
                    vertices.emplace_back(_mesh.Vertices()[entry->first]).position = PlaceOf(triangle.points[corner]);
                indices.push_back(entry->second);
            }
        }
        return Mesh(std::move(vertices), std::move(indices));
    }

private:
    using Corners = std::array<uint32_t, 3>;

    struct Triangle {
        Corners vertices;
        Corners points;
    };

    /// All vertices at one place.
    struct Point {
        Vector3 place;
        /// p × planes × p is the sum of the squared distances of p from the planes that it should lie on, each times
        /// its weight.
        glm::dmat4 planes{0};
        double weight = 0;
        float tolerance = 0;
    };

    struct Merge {
        uint32_t kept, gone;
        Vector3 place;
        /// The mean squared distance from their planes.
        double cost;
    };

    Vector3 PlaceOf(uint32_t point) const { return _points[point].place; }

    /// As long as twice the area.
    Vector3 NormalOf(const Corners& points) const
    {
        return glm::cross(PlaceOf(points[1]) - PlaceOf(points[0]), PlaceOf(points[2]) - PlaceOf(points[0]));
    }

    void Weld()
    {
        std::map<std::array<float, 3>, uint32_t> pointAt;
        for (size_t index = 0; index < _mesh.Indices().size() / 3 * 3; ++index) {
            const uint32_t vertex = _mesh.Indices()[index];
            const Vector3 place = _mesh.Vertices()[vertex].position;
            const auto [entry, isNew] = pointAt.emplace(std::array{place.x, place.y, place.z}, _points.size());
            if (isNew)
                _points.push_back({place});
            Triangle& triangle = index % 3 == 0 ? _triangles.emplace_back() : _triangles.back();
            triangle.vertices[index % 3] = vertex;
            triangle.points[index % 3] = entry->second;
        }
        DropVanished();
    }

    void AddPlane(uint32_t point, Vector3 direction, double weight)
    {
        if (direction == Vector3(0))
            return;
        const glm::dvec3 normal = glm::normalize(glm::dvec3(direction));
        const glm::dvec4 plane(normal, -glm::dot(normal, glm::dvec3(PlaceOf(point))));
        _points[point].planes += glm::outerProduct(plane, plane) * weight;
        _points[point].weight += weight;
    }

    // Besides those of the faces, one stands upright on each edge at which a colour or the surface ends.
    void NotePlanes()
    {
        std::map<std::pair<uint32_t, uint32_t>, glm::u8vec4> colorAlong;
        for (const auto& [vertices, points] : _triangles)
            for (int corner = 0; corner < 3; ++corner)
                colorAlong[{points[corner], points[(corner + 1) % 3]}] = _mesh.Vertices()[vertices[0]].color;

        for (const auto& [vertices, points] : _triangles) {
            const Vector3 normal = NormalOf(points);
            for (int corner = 0; corner < 3; ++corner) {
                const uint32_t start = points[corner], end = points[(corner + 1) % 3];
                const Vector3 edge = PlaceOf(end) - PlaceOf(start);
                AddPlane(start, normal, glm::length(normal));
                const auto beyond = colorAlong.find({end, start});
                if (beyond == colorAlong.end() || beyond->second != _mesh.Vertices()[vertices[0]].color)
                    for (const uint32_t point : {start, end})
                        AddPlane(point, glm::cross(normal, edge), glm::dot(edge, edge));
            }
        }
    }

    /// For each point, one that stands for all that are connected with it.
    std::vector<uint32_t> Parts() const
    {
        std::vector<uint32_t> parts(_points.size());
        std::iota(parts.begin(), parts.end(), 0);
        const auto rootOf = [&](uint32_t point) {
            while (parts[point] != point)
                point = parts[point] = parts[parts[point]];
            return point;
        };
        for (const Triangle& triangle : _triangles)
            for (const uint32_t point : triangle.points)
                parts[rootOf(point)] = rootOf(triangle.points[0]);
        for (uint32_t point = 0; point < parts.size(); ++point)
            parts[point] = rootOf(point);
        return parts;
    }

    // Twice the volume over the surface is the thickness of a board, and the radius of a rod.
    void NoteTolerances(float most)
    {
        const std::vector<uint32_t> parts = Parts();
        std::vector<float> volumes(parts.size()), surfaces(parts.size());
        for (const auto& [vertices, points] : _triangles) {
            const uint32_t part = parts[points[0]];
            volumes[part] += glm::dot(NormalOf(points), PlaceOf(points[0]) - PlaceOf(part)) / 6;
            surfaces[part] += glm::length(NormalOf(points)) / 2;
        }
        for (size_t point = 0; point < parts.size(); ++point) {
            const float thickness = 2 * std::abs(volumes[parts[point]]) / std::max(surfaces[parts[point]], 1e-9f);
            _points[point].tolerance = std::min(std::max(thickness * ShareOfThickness, LeastTolerance), most);
        }
    }

    // The place is where their planes meet, so a bevelled corner becomes a sharp one. Where the planes leave a choice,
    // a slight pull toward the middle makes it.
    Merge MergeOf(uint32_t kept, uint32_t gone) const
    {
        constexpr double Pull = 1e-3;
        const glm::dmat4 planes = (_points[kept].planes + _points[gone].planes) /
                                  std::max(_points[kept].weight + _points[gone].weight, 1e-12);
        const glm::dvec3 middle = (PlaceOf(kept) + PlaceOf(gone)) / 2.f;
        const glm::dvec4 place(
            glm::inverse(glm::dmat3(planes) + glm::dmat3(Pull)) * (middle * Pull - glm::dvec3(planes[3])), 1);
        return {kept, gone, Vector3(place), glm::dot(place, planes * place)};
    }

    std::vector<Merge> PossibleMerges() const
    {
        std::vector<Merge> merges;
        for (const auto& [vertices, points] : _triangles) {
            for (int corner = 0; corner < 3; ++corner) {
                const Merge merge = MergeOf(points[corner], points[(corner + 1) % 3]);
                if (merge.cost <= _points[merge.kept].tolerance * _points[merge.kept].tolerance)
                    merges.push_back(merge);
            }
        }
        std::ranges::stable_sort(merges, {}, &Merge::cost);
        return merges;
    }

    bool FoldsOver(const Corners& points, const Merge& merge) const
    {
        const auto moves = [&](uint32_t point) { return point == merge.kept || point == merge.gone; };
        if (std::ranges::count_if(points, moves) > 1)
            return false;
        const auto moved = [&](int corner) { return moves(points[corner]) ? merge.place : PlaceOf(points[corner]); };
        const Vector3 before = NormalOf(points), after = glm::cross(moved(1) - moved(0), moved(2) - moved(0));
        return glm::dot(before, after) < LeastAlignment * glm::length(before) * glm::length(after);
    }

    /// Each point takes part in one merge at the most. Returns whether there was any.
    bool MergeOnce()
    {
        std::vector<std::vector<Corners*>> around(_points.size());
        for (Triangle& triangle : _triangles)
            for (const uint32_t point : triangle.points)
                around[point].push_back(&triangle.points);

        std::vector<bool> isUsed(_points.size());
        for (const Merge& merge : PossibleMerges()) {
            const auto foldsOver = [&](const Corners* points) { return FoldsOver(*points, merge); };
            if (isUsed[merge.kept] || isUsed[merge.gone] || std::ranges::any_of(around[merge.kept], foldsOver) ||
                std::ranges::any_of(around[merge.gone], foldsOver))
                continue;
            for (Corners* points : around[merge.gone])
                std::ranges::replace(*points, merge.gone, merge.kept);
            Point& kept = _points[merge.kept];
            kept.place = merge.place;
            kept.planes += _points[merge.gone].planes;
            kept.weight += _points[merge.gone].weight;
            isUsed[merge.kept] = isUsed[merge.gone] = true;
        }
        return DropVanished() > 0;
    }

    size_t DropVanished()
    {
        return std::erase_if(_triangles, [](const Triangle& triangle) {
            const auto [a, b, c] = triangle.points;
            return a == b || b == c || c == a;
        });
    }

    const Mesh& _mesh;
    std::vector<Point> _points;
    std::vector<Triangle> _triangles;
};

} // namespace

Mesh Coarsened(const Mesh& mesh, float tolerance)
{
    return Coarsener(mesh, tolerance).Result();
}

} // namespace Engine
