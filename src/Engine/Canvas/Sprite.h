#pragma once

#include "Engine/Core/Math.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

/// What the canvas knows of a picture without decoding it. One pixel is one unit.
class Sprite {
public:
    /// By its name in the content: "sprites/ui/card.png". It lasts as long as the program. Throws if there is no such
    /// picture.
    static const Sprite& Get(std::string_view path);

    /// The same for those who share what they load. Any thread may call it.
    static std::shared_ptr<const Sprite> Load(std::string_view path);

    /// For plain areas of colour.
    static const Sprite& White();

    const std::string& Path() const { return _path; }
    Vector2 Size() const { return _size; }

    /// What does not stretch: left, top, right, bottom. See `Theme`.
    Vector4 Border() const { return _border; }

private:
    explicit Sprite(std::string_view path);

    std::string _path;
    Vector2 _size;
    Vector4 _border;
};

} // namespace Engine
