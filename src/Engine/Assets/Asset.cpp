#include "Engine/Assets/Asset.h"

#include "Engine/Core/Files.h"

#include <fmt/core.h>

#include <cstdint>

namespace Engine {

std::string AssetGuidOf(std::string_view path)
{
    if (path.empty())
        return "";

    // FNV-1a with 128 bits. Stored links hold the result, so it must stay what it is.
    __extension__ using Wide = unsigned __int128;
    constexpr Wide Prime = (Wide(1) << 88) + 0x13B;
    Wide hash = (Wide(0x6C62272E07BB0142) << 64) + 0x62B821756295C58D;
    for (const unsigned char byte : path)
        hash = (hash ^ byte) * Prime;
    return fmt::format("{:016x}{:016x}", static_cast<uint64_t>(hash >> 64), static_cast<uint64_t>(hash));
}

std::string AssetPathOf(std::string_view guid)
{
    for (const std::string& path : Content::List(""))
        if (AssetGuidOf(path) == guid)
            return path;
    throw std::runtime_error(fmt::format("No file of the content has the GUID {}.", guid));
}

} // namespace Engine
