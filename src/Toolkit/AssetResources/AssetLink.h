#pragma once

#include "Engine/Assets/AssetLoader.h"

namespace Engine {
class Component;
class Sprite;
class Template;
} // namespace Engine

namespace AssetResources {

template <class T>
constexpr bool IsComponentType = std::is_base_of_v<Engine::Component, T> && !std::is_same_v<Engine::Component, T>;

/// Names an asset by its path inside the content, and fetches it when asked. It is stored as
/// {"_assetPath": "sprites/icons/Gem.png", "_assetGuid": "…"}; by hand, write just the path.
class AssetLinkBase {
public:
    /// False for a link to nothing. It does not tell whether the file exists.
    bool IsValid() const { return !_assetGuid.empty(); }

    /// The asset's GUID, which is its identity.
    const std::string& AssetKey() const { return _assetGuid; }
    const std::string& Path() const { return _assetPath; }

    /// The file's name without folder and extension: "Gem".
    std::string Name() const;

    /// Loads the asset now, unless the `AssetsManager` has it. Throws if the link is invalid or the file does not load.
    /// For a component type it is that component of the template's root, or null. Main thread only.
    template <class T>
    std::shared_ptr<const T> GetAsset() const;

    bool operator==(const AssetLinkBase& other) const { return _assetGuid == other._assetGuid; }

    Engine::JsonValue ToStored() const;

protected:
    AssetLinkBase() = default;
    explicit AssetLinkBase(std::string assetPath);
    AssetLinkBase(std::string assetPath, std::string guid);

    void ReadStored(const Engine::JsonValue& stored);

private:
    Engine::Asset Fetch(const Engine::AssetLoader& loader) const;
    std::vector<std::shared_ptr<const Engine::Component>> FetchComponents() const;

    std::string _assetPath;
    std::string _assetGuid;
};

/// `T` is `Template`, `Sprite`, `Model`, `AudioClip`, `std::string` or a described record. It may be only declared
/// where the link is held. A link to a template can be handed to `Instantiate` as it is.
template <class T>
class AssetLink : public AssetLinkBase {
public:
    /// An invalid link.
    AssetLink() = default;
    explicit AssetLink(std::string assetPath) : AssetLinkBase(std::move(assetPath)) {}
    AssetLink(std::string assetPath, std::string guid) : AssetLinkBase(std::move(assetPath), std::move(guid)) {}

    template <class As = T>
    std::shared_ptr<const As> GetAsset() const
    {
        return AssetLinkBase::GetAsset<As>();
    }

    static AssetLink FromStored(const Engine::JsonValue& stored)
    {
        AssetLink link;
        link.ReadStored(stored);
        return link;
    }
};

template <class T>
std::shared_ptr<const T> AssetLinkBase::GetAsset() const
{
    if constexpr (IsComponentType<T>) {
        for (const auto& component : FetchComponents())
            if (const auto match = std::dynamic_pointer_cast<const T>(component))
                return match;
        return nullptr;
    } else {
        return Fetch(Engine::LoaderOf<T>).template AsOrNull<T>();
    }
}

} // namespace AssetResources

template <std::derived_from<AssetResources::AssetLinkBase> AnyLink>
struct Engine::StoredForm<AnyLink> {
    using Stored = Engine::JsonValue;
    static AnyLink Read(const Stored& stored) { return AnyLink::FromStored(stored); }
    static Stored Write(const AnyLink& link) { return link.ToStored(); }
};
