#pragma once

#include <string>
#include <string_view>

/// Bytes as text, by RFC 4648. Decoding passes over white space, and throws `std::invalid_argument` for anything else
/// that does not belong.
namespace Engine::Base64 {

/// With "+" and "/", filled up with "=", in one line.
std::string Encode(std::string_view bytes);
std::string Decode(std::string_view text);

/// As in web tokens: "-" and "_" may stand for "+" and "/", and the "=" may be missing.
std::string DecodeUrlSafe(std::string_view text);

} // namespace Engine::Base64
