#pragma once

#include "Engine/Canvas/Utf8.h"
#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

/// A letter may be of any length, and a label shrinks until all fits. This cuts it off while it can still be read.
inline std::string Shortened(std::string text, size_t mostCharacters)
{
    const size_t end = Utf8::BytesOf(text, mostCharacters);
    if (end >= text.size())
        return text;
    text.resize(end);
    text.resize(text.find_last_not_of(" .,") + 1);
    return text + "...";
}

} // namespace Game
