#pragma once

#include <string>

namespace KorvaneServices {

struct ServerCredentials {
    std::string Host;
    int Port = 0;
    /// "https" or "http". A socket ignores it.
    std::string Scheme;
    std::string ServerKey;
};

} // namespace KorvaneServices
