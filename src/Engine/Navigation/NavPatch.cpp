/*
 * Turns the grounds and obstacles of a scene into flat footprints for the mesh. A new size or
 * area, a move or a changed collider ends in Changed, which tells the mesh to look again.
 * AddPieces gives the footprints as they are now, with an area where they open ground and without
 * one where they close it.
 */
#include "Engine/Navigation/NavPatch.h"

#include "Engine/Navigation/NavMesh.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {
namespace {

constexpr float StepHeight = 0.2f;
constexpr float WalkerHeight = 1.8f;

// So that rounding leaves no crack between two grounds.
constexpr float GroundOverlap = 0.01f;

// A box keeps its square corners: they make a quarter of the polygons that round ones would.
Footprint WithRoomForAWalker(Footprint footprint)
{
    if (footprint.radius > 0)
        footprint.radius += NavMesh::WalkerRadius;
    else
        footprint.halfSize += NavMesh::WalkerRadius;
    return footprint;
}

} // namespace

void NavPatch::SetSize(Vector3 size)
{
    _size = size;
    Changed();
}

Footprint NavPatch::OwnBox() const
{
    // A negative scale mirrors the box, hence the absolute value: size 2 at scale -3 gives a half
    // size of 3.
    return Footprint::Of({.center = Object().TransformPoint(_center),
                          .rotation = Object().Rotation(),
                          .halfSize = glm::abs(_size * Object().Scale()) / 2.f});
}

void NavPatch::Changed()
{
    if (IsRunning())
        NavMesh::Current().LookAgainAt(*this);
}

void NavPatch::OnDisabled()
{
    if (NavMesh* mesh = NavMesh::CurrentOrNull())
        mesh->Remove(*this);
}

void NavGround::SetArea(std::string name)
{
    // An undefined name is not noticed here but in AddPieces, where AreaIndex throws.
    _area = std::move(name);
    Changed();
}

void NavGround::AddPieces(std::vector<Piece>& pieces) const
{
    Footprint box = OwnBox();
    // This has to come before the overlap, which would make a strip 2 cm wide out of an empty
    // ground.
    if (box.halfSize.x == 0 || box.halfSize.y == 0)
        return;
    box.halfSize += GroundOverlap;
    pieces.push_back({box, _area.empty() ? 0 : NavMesh::Current().AreaIndex(_area)});
}

void NavObstacle::AddPieces(std::vector<Piece>& pieces) const
{
    const auto close = [&](const Footprint& footprint) {
        // A box from 0 to 0.2 m is stepped over, and one that begins at 1.8 m is walked under.
        if (footprint.top > StepHeight && footprint.bottom < WalkerHeight)
            pieces.push_back({WithRoomForAWalker(footprint)});
    };
    if (Size() != Vector3()) {
        close(OwnBox());
        return;
    }
    for (const Component* component : Object().Components()) {
        const auto* collider = dynamic_cast<const Collider*>(component);
        if (collider && collider->IsRunning() && !collider->IsTrigger())
            close(Footprint::Of(collider->WorldVolume()));
    }
}

} // namespace Engine
