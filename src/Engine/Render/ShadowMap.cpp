/*
 * Keeps the sun's depth picture of the still casters, along with the matrix, size and casters it
 * was drawn from, to tell when it is out of date. Refresh copies that depth to the result and adds
 * the moving casters.
 */
#include "Engine/Render/ShadowMap.h"

#include "Engine/Render/DrawList.h"
#include "Engine/Render/GlState.h"
#include "Engine/Render/Painter.h"

namespace Engine {

void ShadowMap::Refresh(Painter& painter, const DrawList& list, const Views& views)
{
    const glm::ivec2 size(views.sunTexels);
    if (views.sun != _sun || views.sunTexels != _texels || list.stillCasters != _stillCasters) {
        _stillCasters.CopyFrom(list.stillCasters);
        // Has to be set before Draw, which takes its matrix from here for both kinds of casters.
        _sun = views.sun;
        _texels = views.sunTexels;
        _still.Use(size);
        ClearTarget({});
        Draw(painter, _stillCasters);
    }
    _result.Use(size);
    _still.CopyDepth();
    Draw(painter, list.movingCasters);
}

void ShadowMap::Draw(Painter& painter, const MeshBatches& casters)
{
    GlState{.depthTest = true, .depthWrite = true, .cullBackFaces = true, .depthOffset = true}.Apply();
    _shader.Use();
    _shader.Set("sunView", _sun);
    painter.Draw(casters);
}

} // namespace Engine
