#pragma once

#include <filesystem>
#include <string_view>

namespace Engine {

/// `WriteFile` for secrets: at no moment can anybody but the file's owner read it.
void WritePrivateFile(const std::filesystem::path& file, std::string_view bytes);

} // namespace Engine
