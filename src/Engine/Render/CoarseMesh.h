#pragma once

#include "Engine/Render/Mesh.h"

namespace Engine {

/// The mesh with fewer triangles, without bevels and fine curves. No face and no border between two colours moves by
/// more than `tolerance`, and thin parts move less, so that a bar or an eye is still there.
Mesh Coarsened(const Mesh& mesh, float tolerance);

} // namespace Engine
