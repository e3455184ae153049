#pragma once

#include "Engine/Render/ContentNames.h"
#include "Engine/Render/Visual.h"

namespace Engine {

/// A flat picture in the world, unlit, with its middle at its object: a mark on the floor, a glow.
class QuadView final : public Visual {
public:
    enum class Facing {
        /// It lies in its object's x and z, its top toward z. Lift it a centimetre or two off the floor.
        Up,
        Camera,
    };
    BOOST_DESCRIBE_NESTED_ENUM(Facing, Up, Camera)

    QuadView() = default;
    /// "sprites/ui/glow.png"; without a picture it is a plain rectangle. The size is in metres.
    QuadView(std::string_view picture, Vector2 size, Facing facing = Facing::Up)
        : _picture(LoadUnlessEmpty<Texture>(picture)), _size(size), _facing(facing)
    {
    }

    Color GetColor() const { return _color; }
    void SetColor(Color color) { _color = color; }
    float Alpha() const { return _color.a; }
    void SetAlpha(float alpha) { _color.a = alpha; }

    void AddTo(DrawList& list) const override;

private:
    const Texture* _picture = nullptr;
    Vector2 _size{1};
    Facing _facing = Facing::Up;
    Color _color;
    BOOST_DESCRIBE_CLASS(QuadView, (Visual), (), (), (_picture, _size, _facing, _color))
};

} // namespace Engine
