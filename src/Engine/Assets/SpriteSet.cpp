/*
 * Loads all sprites of an atlas at once into a map keyed by file name without folder or extension,
 * so that finding one later reads no file.
 */
#include "Engine/Assets/SpriteSet.h"

#include "Engine/Canvas/Sprite.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"

namespace Engine {

std::shared_ptr<const SpriteSet> SpriteSet::Load(const std::string& path)
{
    const auto set = std::make_shared<SpriteSet>();
    set->_name = std::filesystem::path(path).stem();
    // Of two sprites with the same stem, the later in the list stays.
    for (const std::string& sprite : FromJson<std::vector<std::string>>(Content::Read(path), path))
        set->_sprites[std::filesystem::path(sprite).stem()] = Asset(Sprite::Load(sprite));
    return set;
}

Asset SpriteSet::FindSprite(const std::string& name) const
{
    const auto sprite = _sprites.find(name);
    return sprite != _sprites.end() ? sprite->second : Asset();
}

} // namespace Engine
