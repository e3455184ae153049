#pragma once

namespace Engine {

/// Makes `Animator` and `Timeline` known to templates.
void RegisterAnimationComponents();

} // namespace Engine
