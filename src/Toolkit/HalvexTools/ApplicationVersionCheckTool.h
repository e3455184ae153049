#pragma once

#include "Toolkit/HalvexTools/Version.h"

/// Tells whether the program should, or must, be updated. Only the first three parts of a version count.
namespace HalvexTools::ApplicationVersionCheckTool {

enum class UpdateType { None, SoftUpdateVersion, ForceUpdateVersion };

/// What a text that can't be read counts as. So a mistyped minimum never asks for an update.
constexpr Version EmptyVersion{0, 0, 0};

Version GetCurrentVersion();

/// `soft` and `force` are the lowest versions that need no such update.
UpdateType CheckVersionUpdateRequired(std::string_view application, std::string_view soft, std::string_view force);

} // namespace HalvexTools::ApplicationVersionCheckTool
