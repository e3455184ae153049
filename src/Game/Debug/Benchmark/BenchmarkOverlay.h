#pragma once

#include "Game/Debug/Console/DebugOverlay.h"

#include <optional>

namespace Game {

/// Says that the benchmark runs, and then shows its reports for a minute.
class BenchmarkOverlay final : public DebugOverlay {
public:
    static constexpr double ExpireSeconds = 60;

    BenchmarkOverlay() { SetText("Benchmark in progress..."); }

    /// What follows two spaces at the end of a line is its value, and stands in a column.
    void SetText(std::string_view text);
    void ShowResultAndExpire(std::string_view text);

private:
    void Update() override;
    void Draw() override;

    /// A line each. The first holds only the labels that have a value.
    std::string _labelsWithValues;
    std::string _labelsBlock;
    std::string _valuesBlock;
    std::optional<double> _expireAt;
};

} // namespace Game
