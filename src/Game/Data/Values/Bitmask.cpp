/*
 * Checks the index for both accessors of a mask, and stores a mask as Base64 text in which bit 10,
 * for example, is bit 2 of byte 1.
 */
#include "Game/Data/Values/Bitmask.h"

#include "Engine/Core/Base64.h"

#include <fmt/core.h>

size_t Game::Bitmask::Checked(int bitIndex) const
{
    if (bitIndex < 0 || bitIndex >= std::ssize(_bits))
        throw std::out_of_range(fmt::format("There is no bit {} in a mask of {}.", bitIndex, _bits.size()));
    return bitIndex;
}

Game::Bitmask Engine::StoredForm<Game::Bitmask>::Read(const JsonValue& json)
{
    const std::string bytes = json.IsText() ? Base64::Decode(json.AsText()) : "";
    std::vector<bool> bits(bytes.size() * 8);
    for (size_t i = 0; i < bits.size(); ++i)
        bits[i] = bytes[i / 8] & (1 << i % 8);
    return Game::Bitmask(std::move(bits));
}

Engine::JsonValue Engine::StoredForm<Game::Bitmask>::Write(const Game::Bitmask& mask)
{
    const std::vector<bool>& bits = mask.Bits();
    // Rounded up: 10 bits take 2 bytes, whose 6 spare bits stay 0 and are read back as unset.
    std::string bytes((bits.size() + 7) / 8, '\0');
    for (size_t i = 0; i < bits.size(); ++i) {
        if (bits[i])
            bytes[i / 8] |= static_cast<char>(1 << i % 8);
    }
    return Base64::Encode(bytes);
}
