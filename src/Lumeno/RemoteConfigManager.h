#pragma once

#include "Lumeno/RemoteConfig.h"

#include <optional>

namespace Lumeno {

/// Holds the newest remote configuration that could be read.
class RemoteConfigManager {
public:
    /// Returns whether the text was taken. One that is no JSON object is logged; one that is malformed throws.
    bool ConfigInitialized(std::string_view text);

    const RemoteConfig* ConfigOrNull() const { return _config ? &*_config : nullptr; }
    const LumenoGameConfig& GameConfig() const { return _config ? _config->game_settings : _noGameConfig; }

private:
    std::optional<RemoteConfig> _config;
    LumenoGameConfig _noGameConfig;
};

} // namespace Lumeno
