#pragma once

#include "Engine/Scene/Template.h"

#include <vector>

namespace Engine {

/// All that are in use. Whoever holds them spares the next scene the reading.
std::vector<std::shared_ptr<const Template>> LoadedTemplates();

} // namespace Engine
