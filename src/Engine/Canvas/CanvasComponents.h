#pragma once

namespace Engine {

/// Makes the components of this folder known to templates.
void RegisterCanvasComponents();

} // namespace Engine
