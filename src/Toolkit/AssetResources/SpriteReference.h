#pragma once

#include "Engine/Core/Task.h"

#include <string>

namespace Engine {
class Sprite;
}

namespace AssetResources {

/// One sprite, held past the manager's cache for as long as there are more loads than releases.
class SpriteReference {
public:
    explicit SpriteReference(std::string path) : _path(std::move(path)) {}

    /// All loads share one, which ends in a later frame. Null if the file does not load; that is logged. A load that
    /// fails or is cancelled has to be released too.
    Engine::Task<std::shared_ptr<const Engine::Sprite>> LoadSprite(Engine::CancellationToken token = {});

    /// One release too many is logged.
    void ReleaseSprite();

    bool IsHeld() const { return _operation.has_value(); }

private:
    std::string _path;
    std::optional<Engine::Task<std::shared_ptr<const Engine::Sprite>>> _operation;
    int _referencesCount = 0;
};

} // namespace AssetResources
