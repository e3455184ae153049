#pragma once

#include "Engine/Core/Clock.h"

#include <filesystem>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

namespace App {

/// The command line makes no sense. The text says why.
struct UsageError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct Screenshot {
    std::filesystem::path file;
    double at = 0;
};

/// What the command line asks for. See `Usage`.
struct Options {
    bool help = false;
    bool headless = false;
    bool maxSpeed = false;
    /// Empty for the desktop's usual place.
    std::filesystem::path data;
    std::filesystem::path touches;
    std::optional<double> seconds;
    std::optional<Engine::UtcTime> startTime;
    /// In order of time.
    std::vector<Screenshot> screenshots;

    /// From the arguments after the program's name. Throws `UsageError`.
    static Options Parse(std::span<const std::string> arguments);

    static const char* Usage();
};

} // namespace App
