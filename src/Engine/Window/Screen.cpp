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

void Screen::SetSize(int width, int height)
{
    size = {std::max(width, 1), std::max(height, 1)};
}

} // namespace Engine
