#pragma once

#include <string>
#include <string_view>

// These work with raw bytes. The two digests serve protocols that ask for them; neither can keep a secret.

namespace Engine {

std::string Md5(std::string_view bytes);
std::string Sha1(std::string_view bytes);

/// Two lower-case digits for each byte.
std::string Hexadecimal(std::string_view bytes);

/// Bytes that nobody can foresee. They do not follow the game's seed.
std::string SecureRandomBytes(int count);

} // namespace Engine
