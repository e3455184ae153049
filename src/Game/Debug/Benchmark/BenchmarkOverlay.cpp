/*
 * Splits a text into a column of labels and one of values, and draws both in a centred box.
 * SetText fills three blocks with equally many lines, which keeps each value beside its label in
 * Draw.
 */
#include "Game/Debug/Benchmark/BenchmarkOverlay.h"

#include "Engine/Core/Clock.h"

#include <sstream>

namespace Game {

namespace {

std::string TrimEnd(std::string_view text)
{
    // For blank text the search gives npos, and adding 1 wraps it to 0, so the result is empty.
    return std::string(text.substr(0, text.find_last_not_of(" \t\r\n") + 1));
}

} // namespace

void BenchmarkOverlay::SetText(std::string_view text)
{
    _labelsWithValues = _labelsBlock = _valuesBlock = "";
    std::istringstream lines(TrimEnd(text));
    const char* separator = "";
    for (std::string line; std::getline(lines, line); separator = "\n") {
        line = TrimEnd(line);
        const size_t space = line.rfind(' ');
        // "ms p50    16.7" splits into "ms p50" and "16.7", while "250 frames" has a single space
        // and stays whole.
        const bool hasValue = space != line.npos && space > 0 && line[space - 1] == ' ';
        const std::string label = hasValue ? TrimEnd(line.substr(0, space)) : line;
        _labelsBlock += separator + label;
        _labelsWithValues += separator + (hasValue ? label : "");
        _valuesBlock += separator + (hasValue ? line.substr(space + 1) : "");
    }
}

void BenchmarkOverlay::ShowResultAndExpire(std::string_view text)
{
    SetText(text);
    // Another call starts the minute anew; SetText alone leaves the end as it is.
    _expireAt = Clock::RealTime() + ExpireSeconds;
}

void BenchmarkOverlay::Update()
{
    if (_expireAt && Clock::RealTime() >= *_expireAt)
        Object().Destroy();
}

void BenchmarkOverlay::Draw()
{
    constexpr float Top = 30, Margin = 10, ColumnGap = 16;
    const Style left{.size = 14, .verticalAlign = VerticalAlignment::Top};
    const Style right{.size = 14, .align = HorizontalAlignment::Right, .verticalAlign = VerticalAlignment::Top};

    const Vector2 block = Measure(_labelsBlock, left);
    // Measured without the lines that have no value, so a long heading does not push the values
    // away.
    const float valuesFrom = Measure(_labelsWithValues, left).x + ColumnGap;
    const float valuesWidth = Measure(_valuesBlock, left).x;
    const float width = std::max(block.x, valuesFrom + valuesWidth);
    const float x = (ScreenWidth() - width) / 2;

    Box({x - Margin, Top, width + 2 * Margin, block.y + 2 * Margin}, {0, 0, 0, 0.85f});
    Label({x, Top + Margin, width, block.y}, _labelsBlock, left);
    Label({x + valuesFrom, Top + Margin, valuesWidth, block.y}, _valuesBlock, right);
}

} // namespace Game
