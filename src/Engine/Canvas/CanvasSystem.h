#pragma once

#include "Engine/Canvas/CanvasMesh.h"
#include "Engine/Canvas/SpriteAtlas.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/System.h"

namespace Engine {

class Camera;
class Canvas;
class Graphic;
class SceneObject;

/// The quads of several canvases, in the order of drawing.
struct CanvasBatch {
    std::vector<CanvasQuad> quads;
    /// Rises whenever they change.
    int64_t version = 0;
};

/// Knows all root canvases: keeps them fitted to the screen, hands them the touches, and has them drawn if there is a
/// `Renderer`. Make it after `Scene`, `Input` and that. It brings the `Fonts`.
class CanvasSystem final : public System<CanvasSystem> {
public:
    CanvasSystem();

    /// The graphic that a touch at that pixel would land on.
    Graphic* HitOrNull(Vector2 pixel);

    /// Whether a touch in the middle of the object's rectangle would land on it, or on something below it in the tree.
    /// That pixel is `RectTransform::ScreenRect().Center()`.
    bool CanBeTouched(const SceneObject& object);

    // For drawing. Only the canvases that have changed are worked out again.

    const CanvasBatch& ScreenBatch();
    const CanvasBatch& WorldBatch(const Camera& camera);
    const SpriteAtlas& Sprites() const { return _sprites; }
    std::shared_ptr<LivePicture> TakeLivePicture() { return _sprites.TakeLivePicture(); }

private:
    friend class Canvas;

    struct Piece {
        DrawOrder order;
        /// Among equals the further comes first, then the older.
        float nearness;
        size_t turn;
        std::span<const CanvasQuad> quads;
    };

    struct Gathering {
        CanvasBatch batch;
        /// Of the pieces in the batch.
        std::vector<const CanvasQuad*> starts;
    };

    void Add(Canvas& canvas);
    void Remove(Canvas& canvas);
    void BringUpToDate();

    void AddPieces(const Canvas& canvas, float nearness);
    const CanvasBatch& Join(Gathering& gathering, bool changed);

    /// They sign off when they stop running. The older come first.
    std::vector<Canvas*> _roots;
    Vector2 _screenSize;
    SpriteAtlas _sprites;
    std::vector<Piece> _pieces;
    Gathering _screen;
    Gathering _world;
};

} // namespace Engine
