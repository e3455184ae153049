#pragma once

#include <string>

namespace Engine {

/// How a country writes numbers.
struct Culture {
    std::string decimalMark = ".";
    std::string groupMark = ",";

    /// The same everywhere: 1,234.5
    static const Culture& Invariant();

    /// What the user has chosen in the system's settings.
    static Culture OfDevice();

    /// Invariant until the program sets it, so that tests are the same on every machine. Main thread only.
    static const Culture& Current();
    static void SetCurrent(Culture culture);
};

} // namespace Engine
