#pragma once

namespace Engine {

/// Makes this folder's components known to templates.
void RegisterPhysicsComponents();

} // namespace Engine
