#pragma once

#include "Engine/Records/Json.h"

namespace Engine {

/// Reads a text that `ReadJson` has refused, as far as it can. Whatever is wrong costs the innermost entry of a list or
/// map in which it lies and, outside of any, only its member. Returns what was wrong. Throws a `JsonError` if nothing
/// can be saved.
std::vector<std::string> ReadSoundParts(std::string_view text, std::string_view source, const Type& type, void* value,
                                        const ReadSettings& settings = {});

} // namespace Engine
