#pragma once

#include "Engine/Core/Math.h"

/// What the game is shown on, in pixels from the lower left. It has a size even in a run without a window.
namespace Engine::Screen {

inline constexpr int DefaultWidth = 540;
inline constexpr int DefaultHeight = 960;

int Width();
int Height();
Vector2 Size();

/// Width by height.
float Aspect();

/// How large all is shown, in the world and on the canvas: 1 in the usual window. A wide one shows less above and below
/// than an upright one, and all as large.
float Scale();

/// The window keeps this up to date. A test that sets it sets it back.
void SetSize(int width, int height);

} // namespace Engine::Screen
