#pragma once

#include "Engine/Input/Input.h"

#include <string_view>

namespace Engine {

/// Touches from a text, a line each: `seconds x y down|move|up`, with x and y from 0 to 1 from the lower left.
/// Times do not go back. Empty lines, and whatever follows a `#`, do not count.
class TouchScript {
public:
    TouchScript() = default;

    /// Throws an error that names the source and the line.
    TouchScript(std::string_view text, std::string_view source);

    /// Pushes those that are due, and were not pushed before.
    void PlayUntil(double seconds, Vector2 screenSize, Input& input);

private:
    struct Line {
        double seconds;
        Touch touch;
    };

    Line Parse(const std::string& line) const;

    std::vector<Line> _lines;
    size_t _played = 0;
};

} // namespace Engine
