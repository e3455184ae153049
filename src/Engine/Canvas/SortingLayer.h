#pragma once

#include <string>
#include <string_view>

/// Canvases on a layer of higher value are drawn over those on a lower one. "Default" has the value 0; the game names
/// the others at its start.
namespace Engine::SortingLayer {

void Define(std::string name, int value);

/// Throws for a name that was not defined.
int ValueOf(std::string_view name);

} // namespace Engine::SortingLayer
