#pragma once

namespace Engine {

/// Makes this folder's components known to templates.
void RegisterNavigationComponents();

} // namespace Engine
