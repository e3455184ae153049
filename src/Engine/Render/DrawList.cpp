/*
 * Gathers what one picture needs into a batch for each pass. `Collect` first sets the views and
 * the shrouds and empties the batches, then lets each visual on the wanted layers add itself
 * through the other methods, and sorts at the end. That order matters, since those methods test
 * against the views and shrouds as they are called. One mesh can land in several batches, as being
 * seen, casting a shadow and belonging to the surroundings are judged apart.
 */
#include "Engine/Render/DrawList.h"

#include "Engine/Render/Shroud.h"
#include "Engine/Render/Texture.h"
#include "Engine/Render/Visual.h"
#include "Engine/Scene/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

/// What is no higher is ground, which has nothing to cast a shadow on.
constexpr float GroundHeight = 0.04f;

/// Of what lets things behind it show through.
constexpr float FaintestShadow = 0.3f;

// Lifts the blob off the floor, so that the two do not lie in one plane and fight over the depth.
constexpr float BlobHeight = 0.012f;
constexpr float BlobDarkness = 0.12f;

} // namespace

void DrawList::Collect(const Views& views, LayerMask layers)
{
    _eye = views.eye;
    _toSun = views.toSun;
    _camera = Frustum(views.camera);
    // Tall things reach out of the sun's view toward the sun, and still cast their shadows into it.
    _sun = Frustum(glm::scale(Matrix(1), Vector3(1, 1, 0.25f)) * views.sun);
    _above = Frustum(views.above);
    _shrouds.clear();
    Roster<Shroud>::ForEach([&](const Shroud& shroud) { _shrouds.push_back(shroud.WorldBounds()); });

    for (MeshBatches* batches : {&solid, &seeThrough, &stillCasters, &movingCasters, &surroundings})
        batches->Clear();
    floorSprites.Clear();
    sprites.Clear();

    Roster<Visual>::ForEach([&](const Visual& visual) {
        if (!layers.Has(visual.Object().GetLayer()))
            return;
        // Kept for the `AddMesh` calls that the next line leads to, which copy it into each
        // instance.
        _ignoreNightZone = visual.IgnoreNightZone();
        visual.AddTo(*this);
    });
    solid.SortFromTheTop();
    floorSprites.Sort();
    sprites.Sort();
}

void DrawList::AddMesh(const Mesh& mesh, const Matrix& toWorld, const MeshStyle& style)
{
    if (style.tint.a <= 0)
        return;
    const Bounds box = mesh.GetBounds().Transformed(toWorld);
    if (style.canBeShrouded && SticksOutOfAShroud(box))
        return;
    // The transpose turns rows into columns, and `mat3x4` keeps the first three. The row dropped
    // is 0, 0, 0, 1 for any placement, and the translation sits in the fourth component of each
    // column.
    const MeshInstance instance{glm::mat3x4(glm::transpose(toWorld)), style.tint, style.flash,
                                Vector4(_ignoreNightZone)};
    // No return when the box is out of sight, as its shadow may still fall into the picture.
    if (Sees(box))
        (style.tint.a < 1 ? seeThrough : solid).Add(mesh, instance);

    if (style.tint.a < FaintestShadow)
        return;
    // Still casters are tested against the sun's view alone, so a turn of the camera does not
    // change which of them are in the batch. Moving ones count only if their shadow may be seen.
    if (style.castsShadow && box.Max().y > GroundHeight && (style.standsStill ? _sun.Touches(box) : SeesShadowOf(box)))
        (style.standsStill ? stillCasters : movingCasters).Add(mesh, {instance.place});
    // Without what changes for a moment and would only have the map drawn again.
    if (style.inSurroundings && _above.Touches(box))
        surroundings.Add(mesh, {instance.place, style.tint.WithAlpha(1)});
}

bool DrawList::SeesShadowOf(const Bounds& box) const
{
    constexpr float LowestSun = 0.05f;
    // Leads from the top of the box along the light down to height 0. With a sun at (-0.31, 0.70,
    // -0.643) and a top at 1.4 it is (0.62, -1.4, 1.29). The lower limit avoids a division by zero
    // and endless shadows.
    const Vector3 toGround = -_toSun * box.Max().y / std::max(_toSun.y, LowestSun);
    // Half the way as a shift and the whole way as growth give one box around both the thing and
    // its shadow.
    return Sees({box.center + toGround / 2.f, box.size + glm::abs(toGround)});
}

bool DrawList::SticksOutOfAShroud(const Bounds& box) const
{
    // Only the middle of the box has to be over the shroud, so a thing beside it that merely
    // reaches in stays.
    return std::ranges::any_of(_shrouds, [&, top = box.Max().y](const Bounds& shroud) {
        return top > shroud.Max().y && std::abs(box.center.x - shroud.center.x) < shroud.size.x / 2 &&
               std::abs(box.center.z - shroud.center.z) < shroud.size.z / 2;
    });
}

void DrawList::AddBlobShadow(Vector3 feet, float radius, float opacity)
{
    const Vector3 center = feet + Axis::Up * BlobHeight, x = Axis::Right * radius, z = Axis::Forward * radius;
    if (Sees({center, (x + z) * 2.f}))
        SpritesOnFloor(center.y, Texture::SoftDot())
            .AddQuad({center - x - z, center + x - z, center + x + z, center - x + z},
                     {0, 0, 0, BlobDarkness * opacity});
}

SpriteBatches& DrawList::SpritesAt(Vector3 center, const Texture& texture)
{
    sprites.BeginGroup(texture, glm::distance(center, _eye.position));
    return sprites;
}

SpriteBatches& DrawList::SpritesOnFloor(float height, const Texture& texture)
{
    // The negative height stands where `SpritesAt` passes a distance, so what lies lower counts as
    // farther away.
    floorSprites.BeginGroup(texture, -height);
    return floorSprites;
}

} // namespace Engine
