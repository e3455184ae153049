#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// The gzip stream (RFC 1952) of the bytes, at the default level.
std::string Gzip(std::string_view bytes);

/// Throws if the bytes are no whole gzip stream, or unpack to more than the limit.
std::string Gunzip(std::string_view packed, size_t limit);

} // namespace Engine
