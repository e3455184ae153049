#include "Lumeno/RemoteConfigManager.h"

#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

namespace Lumeno {

bool RemoteConfigManager::ConfigInitialized(std::string_view text)
{
    if (!text.starts_with('{')) {
        // Only the length: the text may hold the server's key.
        Engine::Log::Error("[RemoteConfigManager] No data: {} bytes", text.size());
        return false;
    }
    _config = Engine::FromJson<RemoteConfig>(text, "the remote configuration", {.nullKeepsDefault = true});
    return true;
}

} // namespace Lumeno
