#pragma once

#include "Engine/Canvas/CanvasElement.h"
#include "Engine/Canvas/CanvasMesh.h"

#include <span>
#include <string>
#include <vector>

namespace Engine {

class Graphic;

enum class CanvasSpace {
    /// Covers the screen. It is at least 1080 x 1920 units large, and larger in the way that the window's shape asks.
    /// Only a wide window is 1440 units high: see `Screen::Scale`.
    Screen,
    /// Lies in the scene like any object, readable from -z, and is hidden by what stands before it. It takes no
    /// touches.
    World,
};
BOOST_DESCRIBE_ENUM(CanvasSpace, Screen, World)

/// Shows the graphics at and below its object: parents first, then children in their order.
///
/// A canvas below another one only matters when it overrides the sorting: then its part is drawn and touched in its own
/// turn, free of the masks above it. A disabled canvas hides its part.
class Canvas final : public CanvasElement {
public:
    static inline const Vector2 ReferenceResolution{1080, 1920};

    explicit Canvas(CanvasSpace space = CanvasSpace::Screen) : _space(space) {}

    /// The uppermost canvas at or above an object.
    static Canvas* RootOfOrNull(const SceneObject& object);

    CanvasSpace Space() const { return RootOfOrNull(Object())->_space; }

    /// The pixels of one unit on a screen canvas.
    static float ScaleFactor();

    bool OverridesSorting() const { return _overrideSorting; }
    void SetOverridesSorting(bool overrides) { Change(_overrideSorting, overrides); }

    /// The layer and the order in it that hold for this canvas: those of the one above, unless it overrides them.
    const std::string& SortingLayerName() const { return Sorter()._sortingLayer; }
    int SortingLayerValue() const;
    int SortingOrder() const { return Sorter()._sortingOrder; }
    void SetSortingLayer(std::string name);
    void SetSortingOrder(int order) { Change(_sortingOrder, order); }

    /// Between the world and the screen's pixels, for what is on this root canvas.
    Vector2 ToScreen(Vector3 world) const;
    std::optional<Vector2> FromScreen(Vector2 pixel, const Sheet& sheet) const;

private:
    friend class CanvasElement;
    friend class CanvasSystem;
    friend class RectTransform;

    /// An element that runs on this root canvas.
    struct Entry {
        const CanvasElement* element;
        /// The element again, if it is one.
        Graphic* graphic;
        /// The index of the state that it starts from.
        size_t inherits;
    };

    static void TellRestructured(const SceneObject& object);
    static void TellChanged(const SceneObject& object);

    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;
    void Affect(CanvasState& state) const override;

    const Canvas& Sorter() const;
    DrawOrder Order() const { return {SortingLayerValue(), SortingOrder()}; }
    void SignIn();
    void FitScreen();

    void Restructure() { _restructured = _changed = true; }
    void List(const SceneObject& object, size_t inherits, size_t& stateCount);
    template <class Visit>
    void ForEachGraphic(Visit visit);

    /// Whether that changed it.
    bool UpdateMesh(SpriteAtlas& sprites);

    /// Replaces `best` by whatever catches the touch and lies at least as high.
    void HitTest(Vector2 pixel, Graphic*& best, DrawOrder& bestOrder);

    CanvasSpace _space;
    bool _overrideSorting = false;
    std::string _sortingLayer = "Default";
    int _sortingOrder = 0;

    std::vector<Entry> _entries;
    std::vector<CanvasState> _states;
    CanvasMesh _mesh;
    bool _restructured = true;
    bool _changed = true;

    BOOST_DESCRIBE_CLASS(Canvas, (CanvasElement), (), (), (_space, _overrideSorting, _sortingLayer, _sortingOrder))
};

} // namespace Engine
