/*
 * Builds the remote configuration from the shipped content, changed by an override file in the
 * data folder if there is one. Both are merged as plain JSON and only then turned into a record,
 * so the override needs to name just what differs.
 */
#include "Lumeno/Local/LocalRemoteConfig.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

namespace Lumeno::LocalRemoteConfig {

using namespace Engine;

namespace {

JsonValue ShippedJson()
{
    return FromJson<JsonValue>(Content::Read(ShippedFile), ShippedFile);
}

// Merges one level deep: "ads" with x 1 and y 2, changed by "ads" with x 5, gives x 5 and y 2.
// Deeper objects, lists and plain values are replaced whole.
JsonValue Overridden(JsonValue config, const JsonValue& changes)
{
    for (const auto& [name, change] : changes.AsObject()) {
        JsonValue merged = change;
        if (change.IsObject() && config[name].IsObject()) {
            merged = config[name];
            for (const auto& [member, value] : change.AsObject())
                merged.Set(member, value);
        }
        config.Set(name, std::move(merged));
    }
    return config;
}

// Objects and lists inside "game_settings" become JSON text, while plain values stay. The settings
// are a copy, so they have to be set back.
RemoteConfig ToRecord(JsonValue config, std::string_view source)
{
    if (JsonValue settings = config["game_settings"]; settings.IsObject()) {
        for (auto& [name, value] : settings.AsObject())
            if (value.IsObject() || value.IsArray())
                value = ToJson(value);
        config.Set("game_settings", std::move(settings));
    }
    return FromJsonValue<RemoteConfig>(config, source, ReadSettings::Authored());
}

} // namespace

RemoteConfig ReadShipped()
{
    return ToRecord(ShippedJson(), ShippedFile);
}

RemoteConfig Read(const std::filesystem::path& dataFolder)
{
    const std::filesystem::path file = dataFolder / OverrideFile;
    if (std::filesystem::exists(file)) {
        try {
            return ToRecord(Overridden(ShippedJson(), FromJson<JsonValue>(ReadFile(file), file.native())),
                            file.native());
        } catch (const std::exception& error) {
            Log::Error("'{}' is ignored, and the shipped remote configuration is used: {}", file.native(),
                       error.what());
        }
    }
    // Outside the try, so an error in the shipped configuration itself reaches the caller.
    return ReadShipped();
}

} // namespace Lumeno::LocalRemoteConfig
