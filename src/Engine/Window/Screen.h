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

/// The window keeps this up to date. A test that sets it sets it back.
void SetSize(int width, int height);

} // namespace Engine::Screen
