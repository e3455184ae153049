#pragma once

#include <string_view>

namespace Engine::Application {

/// As the build names it: "1.18.3".
std::string_view Version();

} // namespace Engine::Application
