/*
 * Reads settings from the remote game configuration and falls back to the shipped ones, text by
 * text, where the remote is empty or cannot be parsed. `Initialize` needs the SDK's configuration
 * to be there and replaces what an earlier call has read. `GetDestructibleObject` carries the same
 * fallback down to a single kind.
 */
#include "Game/Services/Features/RemoteDataService.h"

#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Sections/ContentProvider.h"
#include "Lumeno/Local/LocalRemoteConfig.h"
#include "Lumeno/Lumeno.h"
#include "Toolkit/HalvexTools/FeatureConfigDatabase.h"

namespace Game {
namespace {

template <class T>
T Parse(const Lumeno::LumenoGameConfig& config, std::string_view name, std::string_view origin)
{
    const std::string source = fmt::format("The {} text '{}'", origin, name);
    // The optional lets a JSON null through the parser, so that it can be refused below as a
    // `JsonError` and a remote null falls back like broken text.
    auto value = FromJson<std::optional<T>>(*Lumeno::FindTextOrNull(config, name), source);
    if (!value)
        throw JsonError(source + ": It must not be null.");
    return std::move(*value);
}

template <class T>
T ReadShipped(std::string_view name)
{
    return Parse<T>(Lumeno::LocalRemoteConfig::ReadShipped().game_settings, name, "shipped");
}

template <class T>
T ReadRemoteOrShipped(std::string_view name)
{
    try {
        // An empty text goes on to the shipped value without an error in the log.
        if (!Lumeno::FindTextOrNull(Lumeno::gameConfig(), name)->empty())
            return Parse<T>(Lumeno::gameConfig(), name, "remote");
    } catch (const JsonError& error) {
        Log::Error("Falling back to the shipped value. {}", error.what());
    }
    // Outside the `try`, so an error in the shipped text reaches the caller.
    return ReadShipped<T>(name);
}

} // namespace

void RemoteDataService::Initialize()
{
    // For the offers, an empty remote text means none at all and not the shipped ones, so what an
    // earlier call has read must go.
    _offersAvailability.clear();
    if (!Lumeno::gameConfig().OffersAvailability.empty())
        _offersAvailability = ReadRemoteOrShipped<std::map<std::string, bool>>("OffersAvailability");
    _destructibleObjects = ReadRemoteOrShipped<std::vector<DestructibleObjectData>>("DestructibleObjectSettings");
    FillFeatureConfigs();
}

// The reference may point into the remote list, so it should not be kept across another
// `Initialize`.
const DestructibleObjectData& RemoteDataService::GetDestructibleObject(const std::string& kind)
{
    const auto remote = std::ranges::find(_destructibleObjects, kind, &DestructibleObjectData::ID);
    // An entry without health counts as missing.
    if (remote != _destructibleObjects.end() && remote->MaxHealth > 0)
        return *remote;
    // Remembered by kind, so the shipped text is parsed and the error logged just once for each.
    if (const auto known = _shippedStandIns.find(kind); known != _shippedStandIns.end())
        return known->second;

    const auto all = ReadShipped<std::vector<DestructibleObjectData>>("DestructibleObjectSettings");
    const auto shipped = std::ranges::find(all, kind, &DestructibleObjectData::ID);
    if (shipped == all.end())
        throw std::out_of_range("DestructibleObjectSettings has no rubble of the kind '" + kind + "'.");
    Log::Error("Falling back to the shipped value. The remote DestructibleObjectSettings have no usable '{}'.", kind);
    return _shippedStandIns[kind] = *shipped;
}

void RemoteDataService::FillFeatureConfigs() const
{
    for (const auto& container : _contentProvider.FeatureConfigDatabase->Configs) {
        if (!container->FetchRemote)
            continue;
        const std::string* text = Lumeno::FindTextOrNull(Lumeno::gameConfig(), container->FeatureConfigName());
        // A name that the configuration lacks altogether stops the start, whereas an empty text
        // leaves the shipped settings in place.
        if (!text)
            throw std::logic_error("Feature config not found in game config: " + container->FeatureConfigName());
        // Caught for each feature by itself, so that one broken text does not keep the rest from
        // being read.
        try {
            if (!text->empty())
                container->SetRemoteConfigFromJson(*text);
        } catch (const JsonError& error) {
            Log::Error("Falling back to the shipped settings. The remote feature {}", error.what());
        }
    }
}

} // namespace Game
