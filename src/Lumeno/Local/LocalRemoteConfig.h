#pragma once

#include "Lumeno/RemoteConfig.h"

#include <filesystem>

// On this platform the remote configuration is a file of the content, with the player's or a test's own file over it.
// In both, a text of "game_settings" may be written as the JSON that it holds.

namespace Lumeno::LocalRemoteConfig {

constexpr const char* ShippedFile = "publisher/remote-config.json";

/// Inside the data folder. It need only hold what differs: each of its members replaces that member inside the same
/// object of the shipped file, as in {"runtime": {"debug": 1}}.
constexpr const char* OverrideFile = "remote-config.json";

/// Without the override. Throws if the file is broken.
RemoteConfig ReadShipped();

/// An override that is broken is logged, and left out.
RemoteConfig Read(const std::filesystem::path& dataFolder);

} // namespace Lumeno::LocalRemoteConfig
