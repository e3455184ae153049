#pragma once

// From fractions to whole numbers. What is too large for an `int` gives the nearest that fits; not a number gives 0.

namespace Engine {

/// Halves go to the even neighbour: 0.5 to 0, 1.5 and 2.5 to 2.
int RoundToInt(double value);

int FloorToInt(double value);
int CeilToInt(double value);

} // namespace Engine
