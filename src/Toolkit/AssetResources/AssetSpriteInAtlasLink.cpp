/*
 * Resolves a sprite link in one of two ways: through the atlases registered with the current
 * `AssetsManager`, or as a plain asset of the base link. The stored form is the base's with two
 * atlas fields on top.
 */
#include "Toolkit/AssetResources/AssetSpriteInAtlasLink.h"

#include "Engine/Canvas/Sprite.h"
#include "Toolkit/AssetResources/AssetsManager.h"

namespace AssetResources {

using namespace Engine;

AssetSpriteInAtlasLink::AssetSpriteInAtlasLink(std::string atlasGuid, std::string atlasName, std::string assetPath,
                                               std::string guid)
    : AssetLinkBase(std::move(assetPath), std::move(guid)),
      _atlasGuid(std::move(atlasGuid)),
      _atlasName(std::move(atlasName))
{
}

std::shared_ptr<const Sprite> AssetSpriteInAtlasLink::GetAsset() const
{
    // Both names are needed to find a sprite in an atlas. That route asks the registry and never
    // calls `LoadAsset`.
    if (_atlasName.empty() || Name().empty())
        return AssetLinkBase::GetAsset<Sprite>();
    return AssetsManager::Instance().Atlases().GetSprite(_atlasName, Name()).AsOrNull<Sprite>();
}

AssetSpriteInAtlasLink AssetSpriteInAtlasLink::FromStored(const JsonValue& stored)
{
    // A null field reads as empty text, and an empty atlas name selects the plain route.
    const auto textOf = [&](const char* name) { return stored[name].IsNull() ? "" : stored[name].AsText(); };
    AssetSpriteInAtlasLink link(textOf("_atlasGuid"), textOf("_atlasName"), "", "");
    link.ReadStored(stored);
    return link;
}

JsonValue AssetSpriteInAtlasLink::ToStored() const
{
    JsonValue stored = AssetLinkBase::ToStored();
    stored.Set("_atlasGuid", _atlasGuid);
    stored.Set("_atlasName", _atlasName);
    return stored;
}

} // namespace AssetResources
