#include "Toolkit/AssetResources/AssetLink.h"

#include "Engine/Scene/Template.h"
#include "Toolkit/AssetResources/AssetsManager.h"

namespace AssetResources {

using namespace Engine;

AssetLinkBase::AssetLinkBase(std::string assetPath)
    : _assetPath(std::move(assetPath)), _assetGuid(AssetGuidOf(_assetPath))
{
}

AssetLinkBase::AssetLinkBase(std::string assetPath, std::string guid)
    : _assetPath(std::move(assetPath)), _assetGuid(std::move(guid))
{
}

std::string AssetLinkBase::Name() const
{
    return std::filesystem::path(_assetPath).stem();
}

JsonValue AssetLinkBase::ToStored() const
{
    return JsonValue::Object{{"_assetPath", _assetPath}, {"_assetGuid", _assetGuid}};
}

void AssetLinkBase::ReadStored(const JsonValue& stored)
{
    if (stored.IsNull())
        return;
    if (!stored.IsText() && !stored.FindOrNull("_assetPath") && !stored.FindOrNull("_assetGuid") &&
        stored != JsonValue::Object())
        throw std::runtime_error(R"(A link is a path inside the content, or has "_assetPath" and "_assetGuid".)");

    const JsonValue& path = stored.IsText() ? stored : stored["_assetPath"];
    const JsonValue& guid = stored["_assetGuid"];
    _assetPath = path.IsNull() ? "" : path.AsText();
    _assetGuid = guid.IsNull() ? AssetGuidOf(_assetPath) : guid.AsText();
}

Asset AssetLinkBase::Fetch(const AssetLoader& loader) const
{
    // Tools and small tests have no manager, and need no cache.
    AssetsManager* manager = AssetsManager::CurrentOrNull();
    return manager ? manager->LoadAsset(*this, loader) : LoadUncached(*this, loader);
}

std::vector<std::shared_ptr<const Component>> AssetLinkBase::FetchComponents() const
{
    const std::shared_ptr<const Template> source = GetAsset<Template>();
    std::vector<std::shared_ptr<const Component>> components;
    for (const Component* component : source->Sample().Components())
        components.emplace_back(source, component);
    return components;
}

} // namespace AssetResources
