#include "Toolkit/HalvexTools/ConfigAssetJsonUtility.h"

#include <fmt/core.h>

namespace HalvexTools::ConfigAssetJsonUtility {

Engine::ReadSettings GetSerializerSettings()
{
    Engine::ReadSettings settings = Engine::ReadSettings::ConfigAssets();
    settings.explainUnknownKind = [](const std::string& declared, std::string_view id) {
        return id.empty() ? "Missing $type property for ConfigAsset of type " + declared
                          : fmt::format("Undefined id: {:.60}", id);
    };
    return settings;
}

std::string ToJson(const ConfigAsset& asset)
{
    asset.JsonTypeId(); // throws if there is none

    // Only what is written through a pointer to its base gets a "$type".
    const std::shared_ptr<const ConfigAsset> borrowed(std::shared_ptr<void>(), &asset);
    return ToJson(borrowed);
}

} // namespace HalvexTools::ConfigAssetJsonUtility
