#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

// Any thread may use these. Errors are `std::runtime_error`s that name the file and the reason.

namespace Engine {

std::string ReadFile(const std::filesystem::path& file);

/// Makes the folder if need be. Whenever the program is killed, the file is either the old one or the new one, whole.
void WriteFile(const std::filesystem::path& file, std::string_view bytes);

/// A free name beside the file, under which it can be kept when another takes its place.
std::filesystem::path PlaceAside(const std::filesystem::path& file);

/// Where the program lies. The build puts `content` there, and what it makes from it into `generated`.
const std::filesystem::path& ProgramFolder();

/// The authored data. Files are named by their path inside the folder: "models/props/bench.glb".
namespace Content {

/// For tests and tools that bring content of their own: files are looked for there first. Empty for none.
void SetOverlay(std::filesystem::path folder);

bool Exists(std::string_view name);

/// Of a file that exists. Else the error names the files that come closest.
std::filesystem::path PathOf(std::string_view name);

std::string Read(std::string_view name);

/// The names of all files below a folder, sorted.
std::vector<std::string> List(std::string_view folder);

} // namespace Content

} // namespace Engine
