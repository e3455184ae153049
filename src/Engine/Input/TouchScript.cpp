#include "Engine/Input/TouchScript.h"

#include <fmt/core.h>

#include <map>
#include <sstream>

namespace Engine {

TouchScript::TouchScript(std::string_view text, std::string_view source)
{
    std::istringstream lines{std::string(text)};
    int number = 1;
    for (std::string line; std::getline(lines, line); ++number) {
        line = line.substr(0, line.find('#'));
        if (line.find_first_not_of(" \t\r") == line.npos)
            continue;
        try {
            _lines.push_back(Parse(line));
        } catch (const std::invalid_argument& error) {
            throw std::runtime_error(fmt::format("{}:{}: '{}' {}", source, number, line.substr(0, 60), error.what()));
        }
    }
}

TouchScript::Line TouchScript::Parse(const std::string& text) const
{
    static const std::map<std::string, TouchPhase> phases{
        {"down", TouchPhase::Down}, {"move", TouchPhase::Move}, {"up", TouchPhase::Up}};

    std::istringstream words(text);
    double seconds = 0;
    Vector2 position;
    std::string phase, more;
    if (!(words >> seconds >> position.x >> position.y >> phase) || words >> more || !phases.contains(phase))
        throw std::invalid_argument("should be: seconds x y down|move|up");
    if (position != glm::clamp(position, 0.f, 1.f))
        throw std::invalid_argument("lies outside the screen: x and y go from 0 to 1");
    if (const double earliest = _lines.empty() ? 0 : _lines.back().seconds; seconds < earliest)
        throw std::invalid_argument(fmt::format("goes back in time: it should be at {} s or later", earliest));
    return {seconds, {phases.at(phase), position}};
}

void TouchScript::PlayUntil(double seconds, Vector2 screenSize, Input& input)
{
    for (; _played < _lines.size() && _lines[_played].seconds <= seconds; ++_played) {
        const Touch& touch = _lines[_played].touch;
        input.Push(Touch{touch.phase, touch.position * screenSize});
    }
}

} // namespace Engine
