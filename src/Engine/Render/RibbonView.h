#pragma once

#include "Engine/Render/ContentNames.h"
#include "Engine/Render/Visual.h"

#include <span>
#include <vector>

namespace Engine {

/// A band that lies on the floor along a path, unlit. Its picture repeats along it, with its top toward the path's end.
/// The pictures are counted from that end, so they stand still while the start follows somebody who walks.
class RibbonView final : public Visual {
public:
    RibbonView() = default;
    /// Without a picture it is a plain line. The width is in metres.
    RibbonView(std::string_view picture, float width) : _picture(LoadUnlessEmpty<Texture>(picture)), _width(width) {}

    /// In the world; lift them a centimetre or two off the floor. With less than two it shows nothing.
    void SetPoints(std::span<const Vector3> points);
    const std::vector<Vector3>& Points() const { return _points; }

    Color GetColor() const { return _color; }
    void SetColor(Color color) { _color = color; }

    void AddTo(DrawList& list) const override;

private:
    const Texture* _picture = nullptr;
    float _width = 0.5f;
    Color _color;
    /// The pictures flow toward the end, in metres a second.
    float _flowSpeed = 0;
    BOOST_DESCRIBE_CLASS(RibbonView, (Visual), (), (), (_picture, _width, _color, _flowSpeed))

    std::vector<Vector3> _points;
};

} // namespace Engine
