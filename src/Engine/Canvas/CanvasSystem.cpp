/*
 * Keeps the root canvases and joins their meshes into one batch for the screen and one for the
 * world. For either batch, sizes and layout are brought up to date first, then the meshes; their
 * parts are gathered in a shared list, which Join sorts, copies if needed and empties. Hit tests
 * bring the layout up to date in the same way.
 */
#include "Engine/Canvas/CanvasSystem.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/Fonts.h"
#include "Engine/Canvas/Graphic.h"
#include "Engine/Canvas/Layout.h"
#include "Engine/Canvas/PointerRouter.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/TouchFilter.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Window/Screen.h"

namespace Engine {

CanvasSystem::CanvasSystem()
{
    AddDisposable(Make<Fonts>());
    AddDisposable(Make<PointerRouter>(*this));
    for (const FramePoint point : {FramePoint::Input, FramePoint::AfterLateUpdate})
        FrameLoop::At(point).Subscribe(*this, [this] { BringUpToDate(); });
}

void CanvasSystem::Add(Canvas& canvas)
{
    // Canvases under the new one are no longer roots, so they leave the list before it enters.
    std::erase_if(_roots, [&](const Canvas* other) { return other->Object().IsBelow(canvas.Object()); });
    // By age, not by the time of enabling: hiding a canvas for a moment must not lift it over its equals.
    _roots.insert(std::ranges::upper_bound(_roots, canvas.InstanceId(), {}, &Canvas::InstanceId), &canvas);
}

void CanvasSystem::Remove(Canvas& canvas)
{
    std::erase(_roots, &canvas);
}

void CanvasSystem::BringUpToDate()
{
    // Stores the new size while comparing it with the old one, so a change refits the canvases
    // once. The layout comes last, to finish what the fitting leaves pending.
    if (std::exchange(_screenSize, Screen::Size()) != Screen::Size())
        for (Canvas* canvas : _roots)
            canvas->FitScreen();
    Layout::FinishPending();
}

Graphic* CanvasSystem::HitOrNull(Vector2 pixel)
{
    BringUpToDate();
    Graphic* best = nullptr;
    DrawOrder bestOrder;
    for (Canvas* canvas : _roots)
        if (canvas->_space == CanvasSpace::Screen)
            canvas->HitTest(pixel, best, bestOrder);
    return best;
}

bool CanvasSystem::CanBeTouched(const SceneObject& object)
{
    BringUpToDate();
    const Vector2 middle = object.GetComponent<RectTransform>().ScreenRect().Center();
    // A middle outside the screen counts as not touchable, without a hit test.
    const Graphic* hit = Rect{Vector2(0), Screen::Size()}.Contains(middle) ? HitOrNull(middle) : nullptr;
    return hit && hit->Object().IsBelow(object) && !TouchFilter::SwallowsTouches(hit->Object());
}

const CanvasBatch& CanvasSystem::ScreenBatch()
{
    BringUpToDate();
    bool changed = false;
    for (Canvas* canvas : _roots) {
        if (canvas->_space == CanvasSpace::Screen) {
            // With `|=` the mesh is updated even if an earlier canvas has changed already; a
            // short-circuiting `||` would skip it.
            changed |= canvas->UpdateMesh(_sprites);
            AddPieces(*canvas, 0);
        }
    }
    return Join(_screen, changed);
}

const CanvasBatch& CanvasSystem::WorldBatch(const Camera& camera)
{
    BringUpToDate();
    const Frustum frustum = camera.GetFrustum();
    bool changed = false;
    for (Canvas* canvas : _roots) {
        if (canvas->_space != CanvasSpace::World || !camera.CullingMask().Has(canvas->Object().GetLayer()))
            continue;
        const bool updated = canvas->UpdateMesh(_sprites);
        // The bounds are those of the mesh just updated. A change out of view need not count: the
        // canvas has no pieces in the batch then, and Join notices when they come in.
        if (const Bounds bounds = canvas->_mesh.GetBounds(); frustum.Touches(bounds)) {
            changed |= updated;
            // Negative, so that rising order puts the further first: distances of 2 and 5 give -4
            // and -25.
            AddPieces(*canvas, -SquaredLength(bounds.center - camera.Object().Position()));
        }
    }
    return Join(_world, changed);
}

void CanvasSystem::AddPieces(const Canvas& canvas, float nearness)
{
    for (const CanvasMesh::Part& part : canvas._mesh.Parts())
        if (part.count > 0)
            _pieces.push_back({part.order, nearness, _pieces.size(), canvas._mesh.QuadsOf(part)});
}

const CanvasBatch& CanvasSystem::Join(Gathering& gathering, bool changed)
{
    // The turn is the piece's place in the list, so no two keys are equal and the sort has just
    // one outcome.
    std::ranges::sort(_pieces, {},
                      [](const Piece& piece) { return std::tie(piece.order, piece.nearness, piece.turn); });
    const auto startOf = [](const Piece& piece) { return piece.quads.data(); };
    auto& [batch, starts] = gathering;
    // Even if no mesh changed, a canvas may have come, gone or moved in the order. Then the starts
    // differ, and the batch is built anew.
    if (changed || !std::ranges::equal(_pieces, starts, {}, startOf)) {
        batch.quads.clear();
        starts.clear();
        for (const Piece& piece : _pieces) {
            batch.quads.insert(batch.quads.end(), piece.quads.begin(), piece.quads.end());
            starts.push_back(startOf(piece));
        }
        ++batch.version;
    }
    // Both batches gather in this list, so it must be empty before the next one begins.
    _pieces.clear();
    return batch;
}

} // namespace Engine
