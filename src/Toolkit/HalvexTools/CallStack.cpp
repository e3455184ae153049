#include "Toolkit/HalvexTools/CallStack.h"

#include <fmt/core.h>

#include <algorithm>
#include <array>
#include <dlfcn.h>
#include <execinfo.h>
#include <filesystem>
#include <span>

namespace HalvexTools {
namespace {

/// Without the folder, which may hold the player's name.
std::string Describe(const void* address)
{
    Dl_info module{};
    if (!dladdr(address, &module) || !module.dli_fname)
        return fmt::format("{}\n", address);
    const auto offset = static_cast<const char*>(address) - static_cast<const char*>(module.dli_fbase);
    return fmt::format("{}(+{:#x})\n", std::filesystem::path(module.dli_fname).filename().string(), offset);
}

} // namespace

[[gnu::noinline]] std::string CallStack(int skippedFrames)
{
    std::array<void*, 32> buffer;
    const std::span frames(buffer.data(), backtrace(buffer.data(), buffer.size()));

    // The sanitizers put a frame of their own on top, so the caller is looked for and not counted to.
    const auto caller = std::ranges::find(frames, __builtin_return_address(0)) - frames.begin();
    std::string text;
    for (size_t index = caller + skippedFrames; index < frames.size(); ++index)
        text += Describe(frames[index]);
    return text;
}

} // namespace HalvexTools
