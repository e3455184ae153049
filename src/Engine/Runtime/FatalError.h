#pragma once

#include "Engine/Core/System.h"

#include <optional>
#include <string>

namespace Engine {

/// How a game says that it can't go on. The program ends after this frame, in good order, and tells why.
class FatalError final : public System<FatalError> {
public:
    FatalError();

    /// Log the cause first: the newest error of the log is told with it. The first call counts.
    static void Raise(std::string_view what);

    /// None while all is well.
    const std::optional<std::string>& Message() const { return _message; }

private:
    std::string _newestError;
    std::optional<std::string> _message;
};

} // namespace Engine
