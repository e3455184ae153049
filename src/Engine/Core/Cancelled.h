#pragma once

#include <exception>

namespace Engine {

/// Thrown out of a wait when its coroutine is cancelled, so that it unwinds like any other function. It is no failure,
/// and no `std::runtime_error`: catch it first, and throw it on, where you catch `std::exception` around a wait.
struct Cancelled : std::exception {
    const char* what() const noexcept override { return "cancelled"; }
};

} // namespace Engine
