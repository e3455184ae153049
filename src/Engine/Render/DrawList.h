#pragma once

#include "Engine/Render/Frustum.h"
#include "Engine/Render/MeshBatches.h"
#include "Engine/Render/SpriteBatches.h"
#include "Engine/Render/Views.h"
#include "Engine/Scene/Layer.h"

namespace Engine {

struct MeshStyle {
    Color tint;
    Color flash{1, 1, 1, 0};
    bool castsShadow = true;
    bool inSurroundings = false;
    /// It is likely to be where it is in the next picture too, so its shadow is kept.
    bool standsStill = false;
    /// See `Shroud`.
    bool canBeShrouded = false;
};

/// All that one picture shows, sorted by pass. What a pass would not see is left out of it. It knows nothing of OpenGL.
class DrawList {
public:
    /// Asks all running visuals on these layers, in place of what it held.
    void Collect(const Views& views, LayerMask layers);

    // For visuals

    const Pose& Eye() const { return _eye; }
    bool Sees(const Bounds& box) const { return _camera.Touches(box); }

    void AddMesh(const Mesh& mesh, const Matrix& toWorld, const MeshStyle& style);
    void AddBlobShadow(Vector3 feet, float radius, float opacity);

    /// Begins a group of quads around that place.
    SpriteBatches& SpritesAt(Vector3 center, const Texture& texture);
    /// Begins a group of quads that lie on the floor, below the canvases that lie there.
    SpriteBatches& SpritesOnFloor(float height, const Texture& texture);

    // For passes

    MeshBatches solid;
    MeshBatches seeThrough;
    MeshBatches stillCasters;
    MeshBatches movingCasters;
    MeshBatches surroundings;
    SpriteBatches floorSprites;
    SpriteBatches sprites;

private:
    bool SeesShadowOf(const Bounds& box) const;
    bool SticksOutOfAShroud(const Bounds& box) const;

    Pose _eye;
    Vector3 _toSun;
    Frustum _camera;
    Frustum _sun;
    Frustum _above;
    std::vector<Bounds> _shrouds;
    /// Of the visual that is being asked.
    float _ignoreNightZone = 0;
};

} // namespace Engine
