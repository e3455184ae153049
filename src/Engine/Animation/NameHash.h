#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

/// A name that compares as fast as a number: `constexpr NameHash IsEating("IsEating");`
class NameHash {
public:
    constexpr NameHash(std::string_view name = {})
    {
        for (const char letter : name)
            _hash = (_hash ^ static_cast<uint8_t>(letter)) * 0x100000001b3;
        name.copy(_text, sizeof(_text) - 1);
    }
    constexpr NameHash(const char* name) : NameHash(std::string_view(name)) {}
    NameHash(const std::string& name) : NameHash(std::string_view(name)) {}

    /// For messages. A long name is cut short.
    constexpr std::string_view Text() const { return _text; }

    constexpr bool operator==(const NameHash& other) const { return _hash == other._hash; }

private:
    uint64_t _hash = 0xcbf29ce484222325; // FNV-1a
    char _text[24]{};
};

} // namespace Engine
