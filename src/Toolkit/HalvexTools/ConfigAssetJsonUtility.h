#pragma once

#include "Engine/Records/Json.h"
#include "Toolkit/HalvexTools/ConfigAsset.h"

/// The JSON of configuration assets and of the records in them: indented, enumerations by name, and what is shared
/// written once, with an "$id" that later places name as "$ref". Errors are `Engine::JsonError`s.
namespace HalvexTools::ConfigAssetJsonUtility {

/// For reading.
Engine::ReadSettings GetSerializerSettings();

/// With its "$type" first.
std::string ToJson(const ConfigAsset& asset);

template <class T>
requires(!std::derived_from<T, ConfigAsset>) std::string ToJson(const T& record)
{
    return Engine::ToJson(record, Engine::WriteSettings::ConfigAssets());
}

/// For an asset, ask for a `std::shared_ptr` to its base. `source` is for errors.
template <class T>
T FromJson(std::string_view json, std::string_view source)
{
    return Engine::FromJson<T>(json, source, GetSerializerSettings());
}

} // namespace HalvexTools::ConfigAssetJsonUtility
