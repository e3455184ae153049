/*
 * Keeps a flat list of the elements below a root canvas and walks it to build the mesh and to find
 * what a touch hits. Only the root signs in with the CanvasSystem; canvases below it are elements
 * in its list that may change the sorting. Two flags save work: a change in the tree makes the
 * next walk list anew, while a change in looks only has the mesh painted again. In a walk, an
 * element that is no graphic derives a state from the one it inherits, and graphics are visited
 * with the state that holds for them.
 */
#include "Engine/Canvas/Canvas.h"

#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/Graphic.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/SortingLayer.h"
#include "Engine/Core/Log.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Window/Screen.h"

namespace Engine {

// Asks the parents first, so the uppermost canvas wins and the object's own one counts only if
// there is none above.
Canvas* Canvas::RootOfOrNull(const SceneObject& object)
{
    Canvas* above = object.Parent() ? RootOfOrNull(*object.Parent()) : nullptr;
    return above ? above : object.GetComponentOrNull<Canvas>();
}

float Canvas::ScaleFactor()
{
    return Screen::Scale() * Screen::DefaultWidth / ReferenceResolution.x;
}

int Canvas::SortingLayerValue() const
{
    return SortingLayer::ValueOf(SortingLayerName());
}

void Canvas::SetSortingLayer(std::string name)
{
    SortingLayer::ValueOf(name);
    Change(_sortingLayer, name);
}

// Climbs from canvas to canvas until one overrides the sorting or has no canvas above it. That
// one's layer and order hold for all that it passed on the way.
const Canvas& Canvas::Sorter() const
{
    if (_overrideSorting || !Object().Parent())
        return *this;
    const auto* above = Object().Parent()->GetComponentInParentOrNull<Canvas>();
    return above ? above->Sorter() : *this;
}

Vector2 Canvas::ToScreen(Vector3 world) const
{
    return Vector2(_space == CanvasSpace::Screen ? world : Camera::Main().WorldToScreenPoint(world));
}

std::optional<Vector2> Canvas::FromScreen(Vector2 pixel, const Sheet& sheet) const
{
    // On a screen canvas world units are pixels, so the ray starts at the pixel and goes straight
    // ahead.
    if (_space == CanvasSpace::Screen)
        return sheet.Meet(Vector3(pixel, 0), Axis::Forward);
    const Camera& camera = Camera::Main();
    const Vector3 eye = camera.Object().Position();
    // In the world the ray runs from the camera's eye through the pixel's point at depth 1.
    return sheet.Meet(eye, camera.ScreenToWorldPoint(Vector3(pixel, 1)) - eye);
}

void Canvas::TellRestructured(const SceneObject& object)
{
    if (Canvas* root = RootOfOrNull(object))
        root->Restructure();
}

void Canvas::TellChanged(const SceneObject& object)
{
    if (Canvas* root = RootOfOrNull(object))
        root->_changed = true;
}

void Canvas::OnEnabled()
{
    CanvasElement::OnEnabled();
    SignIn();

    // An unknown layer is reported once, here, and not at every frame.
    SetSortingLayer(std::exchange(_sortingLayer, "Default"));
}

void Canvas::OnDisabled()
{
    CanvasElement::OnDisabled();
    // The base has told only the canvas that last listed this one. The root is looked up in the
    // tree as well, for this canvas may never have been listed.
    TellRestructured(Object());
    CanvasSystem::Current().Remove(*this);
}

void Canvas::OnParentChanged()
{
    CanvasElement::OnParentChanged();
    // Under its new parent it may no longer be a root, so it leaves first and signs in again only
    // if it still is one.
    CanvasSystem::Current().Remove(*this);
    SignIn();
}

void Canvas::SignIn()
{
    if (RootOfOrNull(Object()) != this)
        return;
    CanvasSystem::Current().Add(*this);
    FitScreen();
}

void Canvas::FitScreen()
{
    const float scale = ScaleFactor();
    // A scale of 0 would divide by zero below.
    if (_space != CanvasSpace::Screen || scale <= 0)
        return;
    RectTransform& rect = GetRectTransform();
    rect.SetAnchors(Vector2(0.5f), Vector2(0.5f));
    rect.SetPivot(Vector2(0.5f));
    // The size is in units and the local scale turns them back into pixels: at a scale of 0.5, a
    // window of 540 x 960 becomes 1080 x 1920 units.
    rect.SetSizeDelta(Screen::Size() / scale);
    Object().SetLocalScale(Vector3(scale));
    Object().SetPosition(Vector3(Screen::Size() / 2.f, 0));
}

void Canvas::Affect(CanvasState& state) const
{
    if (_overrideSorting) {
        state.sortedBy = this;
        state.masked = false;
    }
}

// Adds the running elements of an object and then its children, depth first. Each entry that is no
// graphic gets the next state number, and what follows on the object and below it inherits that
// one. As inherits is passed by value, siblings all start from their parent's last state.
void Canvas::List(const SceneObject& object, size_t inherits, size_t& stateCount)
{
    if (const auto* canvas = object.GetComponentOrNull<Canvas>(); canvas && !canvas->IsRunning())
        return;

    // Graphics come after the rest, so that the order of an object's components does not matter.
    for (const bool graphics : {false, true}) {
        for (Component* component : object.Components()) {
            auto* element = component->IsRunning() ? dynamic_cast<CanvasElement*>(component) : nullptr;
            auto* graphic = dynamic_cast<Graphic*>(element);
            if (!element || (graphic != nullptr) != graphics)
                continue;
            element->_canvas = *this;
            _entries.push_back({element, graphic, inherits});
            // The number must match the place at which ForEachGraphic pushes this element's state.
            // If the root's own canvas makes state 1, a mask on its first child inherits 1 and
            // makes 2, and the second child inherits 1 again.
            if (!graphic)
                inherits = stateCount++;
        }
    }
    for (const SceneObject* child : object.Children())
        if (child->IsActiveInHierarchy())
            List(*child, inherits, stateCount);
}

template <class Visit>
void Canvas::ForEachGraphic(Visit visit)
{
    if (std::exchange(_restructured, false)) {
        _entries.clear();
        // State 0 is the plain one that the walk begins with, so elements count from 1.
        size_t stateCount = 1;
        List(Object(), 0, stateCount);
    }

    _states.assign(1, {.sortedBy = this});
    for (const Entry& entry : _entries) {
        // Also of what is not drawn: a move is only reported if somebody has asked for the place since the last one.
        entry.element->Object().LocalToWorld();
        if (entry.graphic) {
            visit(*entry.graphic, _states[entry.inherits]);
        } else {
            // A copy, for siblings still need the inherited state unchanged, and a reference would
            // not outlive the growth of the vector.
            CanvasState state = _states[entry.inherits];
            entry.element->Affect(state);
            _states.push_back(state);
        }
    }
}

bool Canvas::UpdateMesh(SpriteAtlas& sprites)
{
    // Cleared before painting, so that a change made while painting is drawn the next time.
    if (!std::exchange(_changed, false))
        return false;
    _mesh.Clear();
    const Canvas* sortedBy = nullptr;
    ForEachGraphic([&](Graphic& graphic, const CanvasState& state) {
        // Compares with the canvas of the graphic before. The first graphic always differs from
        // null, so the mesh has a part before a quad is added. Coming back from a nested canvas
        // that overrides the sorting begins another part.
        if (std::exchange(sortedBy, state.sortedBy) != state.sortedBy)
            _mesh.BeginPart(sortedBy->Order());
        CanvasPainter painter(_mesh, sprites, state, Sheet::Of(graphic.Object().LocalToWorld()));
        if (painter.CanBeSeen())
            Guarded("Drawing a canvas", [&] { graphic.Paint(painter); });
    });
    return true;
}

void Canvas::HitTest(Vector2 pixel, Graphic*& best, DrawOrder& bestOrder)
{
    const auto inside = [&](const Sheet& sheet, const Rect& rect) {
        const std::optional<Vector2> local = FromScreen(pixel, sheet);
        return local && rect.Contains(*local);
    };
    ForEachGraphic([&](Graphic& graphic, const CanvasState& state) {
        // Tested where the graphic lies, not where a pressed button's zoom draws it. A masked one
        // must be hit inside the mask too.
        const bool hit = state.catchesTouches && graphic.CatchesTouches() &&
                         inside(Sheet::Of(graphic.Object().LocalToWorld()), graphic.TouchRect()) &&
                         (!state.masked || inside(state.maskSheet, state.mask));
        // On equal order the later one wins, for it is drawn on top.
        if (hit && (!best || state.sortedBy->Order() >= bestOrder)) {
            best = &graphic;
            bestOrder = state.sortedBy->Order();
        }
    });
}

} // namespace Engine
