#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Engine {
class Asset;
class SpriteSet;
} // namespace Engine

namespace AssetResources {

/// The atlases that are loaded, by name.
class SpriteAtlasRegistry {
public:
    using Atlas = std::shared_ptr<const Engine::SpriteSet>;
    using Callback = std::function<void(const Atlas&)>;

    /// Null is ignored. Of two with one name, the first stays.
    void RegisterAtlas(const Atlas& atlas);

    /// Those who wait for it are forgotten too.
    void UnregisterAtlas(const std::string& atlasName);

    /// Empty if the atlas is not registered, or has no such sprite.
    Engine::Asset GetSprite(const std::string& atlasName, const std::string& spriteName) const;

    /// Answers at once, or when the atlas is registered.
    void OnAtlasRequested(const std::string& atlasName, Callback callback);

private:
    std::map<std::string, Atlas> _atlases;
    std::map<std::string, std::vector<Callback>> _pendingCallbacks;
};

} // namespace AssetResources
