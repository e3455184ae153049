#pragma once

// Private to the loopback server.

#include "Engine/Net/LoopbackServer.h"

#include <openssl/types.h>

/// Keys and certificates that are made on first use, and never leave the memory.
namespace Engine::LoopbackCertificates {

/// Null for `Security::None`.
SSL_CTX* ContextFor(LoopbackServer::Security security);

/// What a client must trust (PEM): all but the certificate of the unknown issuer.
const std::string& Roots();

} // namespace Engine::LoopbackCertificates
