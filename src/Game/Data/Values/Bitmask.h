#pragma once

#include "Engine/Records/JsonValue.h"
#include "Engine/Records/TypeOf.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

/// A fixed number of bits, which can be set but never cleared.
class Bitmask {
public:
    explicit Bitmask(int length = 0) : _bits(length) {}
    explicit Bitmask(std::vector<bool> bits) : _bits(std::move(bits)) {}

    const std::vector<bool>& Bits() const { return _bits; }

    /// These two throw `std::out_of_range`.
    void Set(int bitIndex) { _bits[Checked(bitIndex)] = true; }
    bool IsSet(int bitIndex) const { return _bits[Checked(bitIndex)]; }

private:
    size_t Checked(int bitIndex) const;

    std::vector<bool> _bits;
};

} // namespace Game

/// Base64 of its bytes, the lowest bit first. So it comes back with a multiple of 8 bits. What is no text has none.
template <>
struct Engine::StoredForm<Game::Bitmask> {
    using Stored = JsonValue;
    static Game::Bitmask Read(const JsonValue& json);
    static JsonValue Write(const Game::Bitmask& mask);
};
