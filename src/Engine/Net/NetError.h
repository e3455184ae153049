#pragma once

#include <stdexcept>

namespace Engine {

/// The server could not be reached, could not be trusted, or did not keep to the protocol. The text names the host, but
/// never the path or the query, for these may hold secrets.
struct NetError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

} // namespace Engine
