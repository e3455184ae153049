#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// The sentence that ends an error about an unknown name: "There is: A, B, C." if the known names are few, else
/// "Closest: A, B, C."
std::string Suggest(std::string_view unknown, std::vector<std::string> known);

} // namespace Engine
