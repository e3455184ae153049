#pragma once

#include "Engine/Canvas/CanvasElement.h"

#include <string>

namespace Engine {

class CanvasPainter;

/// Something that is seen on a canvas: an image or a text.
class Graphic : public CanvasElement {
public:
    Color GetColor() const;
    void SetColor(Color color);

    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha) { Change(_alpha, alpha); }

    /// If so, a touch on its rectangle goes to it, or to a button above it in the tree, and to nothing beneath. Also
    /// when it is fully transparent.
    bool CatchesTouches() const { return _catchesTouches; }
    void SetCatchesTouches(bool catches) { _catchesTouches = catches; }

protected:
    explicit Graphic(bool catchesTouches) : _catchesTouches(catchesTouches) {}

    void OnCreated() override;

    /// While it has been given none.
    virtual Color DefaultColor() const { return {}; }

private:
    friend class Canvas;

    virtual void Paint(CanvasPainter& painter) = 0;
    Rect TouchRect() const;

    /// As `Theme::ColorOf` reads it.
    std::string _color;
    float _alpha = 1;
    bool _catchesTouches;
    /// Touches are caught so far around it, for what is drawn smaller than a finger.
    float _touchMargin = 0;

    /// Once it is known, it holds over `_color`.
    std::optional<Color> _tint;

    BOOST_DESCRIBE_CLASS(Graphic, (CanvasElement), (), (), (_color, _alpha, _catchesTouches, _touchMargin))
};

} // namespace Engine
