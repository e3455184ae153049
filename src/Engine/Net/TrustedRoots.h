#pragma once

#include <string>

/// The certificates to which a server's own must lead. There is no way to switch the check off. Main thread only.
namespace Engine::TrustedRoots {

/// For tests with a server of their own: trusts these certificates (PEM) in place of the system's.
void Replace(std::string certificates);

/// Empty while the system's are in force.
const std::string& Replacement();

} // namespace Engine::TrustedRoots
