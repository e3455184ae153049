/*
 * Keeps the size of the picture in pixels and derives its shape and scale from it.
 */
#include "Engine/Window/Screen.h"

#include <algorithm>

namespace Engine {
namespace {

glm::ivec2 size(Screen::DefaultWidth, Screen::DefaultHeight);

} // namespace

int Screen::Width()
{
    return size.x;
}

int Screen::Height()
{
    return size.y;
}

Vector2 Screen::Size()
{
    return size;
}

float Screen::Aspect()
{
    return Size().x / Size().y;
}

float Screen::Scale()
{
    constexpr Vector2 Upright(DefaultWidth, DefaultHeight);
    constexpr Vector2 Wide(1000, 720);
    const auto fit = [](Vector2 seen) {
        const Vector2 scale = Size() / seen;
        return std::min(scale.x, scale.y);
    };
    // At 540 by 960 the fits are 1 and 0.54, at 1000 by 720 they are 0.75 and 1: both give 1.
    return std::max(fit(Upright), fit(Wide));
}

void Screen::SetSize(int width, int height)
{
    // Never 0, for others divide by it.
    size = {std::max(width, 1), std::max(height, 1)};
}

} // namespace Engine
