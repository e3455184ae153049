/*
 * Keeps atlases by name and brings them together with requests that may come before or after them.
 * A request for a known name is answered within the call. Otherwise its callback waits until
 * RegisterAtlas hands the atlas over, once, or UnregisterAtlas drops it.
 */
#include "Toolkit/AssetResources/SpriteAtlasRegistry.h"

#include "Engine/Assets/SpriteSet.h"
#include "Engine/Core/Log.h"

namespace AssetResources {

void SpriteAtlasRegistry::RegisterAtlas(const Atlas& atlas)
{
    if (!atlas || !_atlases.try_emplace(atlas->Name(), atlas).second)
        return;
    // The whole list leaves the map before the first call, so a callback that makes a new request
    // or unregisters the atlas can't disturb the loop.
    if (const auto waiting = _pendingCallbacks.extract(atlas->Name()))
        for (const Callback& callback : waiting.mapped())
            Engine::Guarded("Handing out an atlas", [&] { callback(atlas); });
}

void SpriteAtlasRegistry::UnregisterAtlas(const std::string& atlasName)
{
    _atlases.erase(atlasName);
    _pendingCallbacks.erase(atlasName);
}

Engine::Asset SpriteAtlasRegistry::GetSprite(const std::string& atlasName, const std::string& spriteName) const
{
    const auto atlas = _atlases.find(atlasName);
    return atlas != _atlases.end() ? atlas->second->FindSprite(spriteName) : Engine::Asset();
}

void SpriteAtlasRegistry::OnAtlasRequested(const std::string& atlasName, Callback callback)
{
    if (const auto atlas = _atlases.find(atlasName); atlas != _atlases.end())
        callback(atlas->second);
    else
        _pendingCallbacks[atlasName].push_back(std::move(callback));
}

} // namespace AssetResources
