#pragma once

#include "Toolkit/AssetResources/AssetLink.h"

namespace AssetResources {

/// A link to a sprite that may come from an atlas. Its stored form also has "_atlasGuid" and "_atlasName".
class AssetSpriteInAtlasLink : public AssetLinkBase {
public:
    AssetSpriteInAtlasLink() = default;
    explicit AssetSpriteInAtlasLink(std::string assetPath) : AssetLinkBase(std::move(assetPath)) {}
    AssetSpriteInAtlasLink(std::string atlasGuid, std::string atlasName, std::string assetPath, std::string guid);

    /// Without an atlas name it loads like any link. With one it loads nothing: it is the atlas's sprite of the link's
    /// `Name`, and null while that atlas is not loaded.
    std::shared_ptr<const Engine::Sprite> GetAsset() const;

    static AssetSpriteInAtlasLink FromStored(const Engine::JsonValue& stored);
    Engine::JsonValue ToStored() const;

private:
    std::string _atlasGuid;
    std::string _atlasName;
};

} // namespace AssetResources
