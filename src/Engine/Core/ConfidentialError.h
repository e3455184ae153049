#pragma once

#include <string>

namespace Engine {

/// A second base for an error whose `what()` may hold a secret. Whoever catches it reads all; if nobody does, the log
/// gets `TextForLog` instead.
struct ConfidentialError {
    std::string TextForLog = "(the text is withheld)";
};

} // namespace Engine
