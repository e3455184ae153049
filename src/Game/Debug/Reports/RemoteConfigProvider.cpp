/*
 * Exports the remote configuration as an indented JSON file for a report, with secrets masked.
 * `GetFiles` takes a copy of the configuration as JSON and lets a worker mask and write it.
 * `Masked` walks through arrays and objects, and `MaskedText` opens texts that hold JSON
 * themselves, so the two call each other down to any depth.
 */
#include "Game/Debug/Reports/RemoteConfigProvider.h"

#include "Engine/Canvas/Utf8.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Worker.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/DataFolder.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/RemoteConfig.h"
#include "Toolkit/LogCollector/LogEntry.h"

namespace Game {

using CustomLoggerCollector::FileInfo;

namespace {

constexpr const char* Mask = "***";

bool NamesASecret(std::string_view text)
{
    // Upper case and a search for a part make "serverKey" and "NakamaServerKey" both match.
    const std::string upper = Utf8::ToUpper(text);
    return upper.find("SERVERKEY") != upper.npos || upper.find("CUSTOMDEVICEID") != upper.npos;
}

JsonValue Masked(JsonValue json);

/// A section is a JSON document inside a text.
std::string MaskedText(const std::string& text)
{
    try {
        const auto inner = FromJson<JsonValue>(text, "a section");
        const JsonValue masked = Masked(inner);
        // A text without secrets is returned as it was, so its spacing survives. If something was
        // masked, the section is written anew: {"serverKey":"abc"} becomes {"serverKey":"***"}.
        return masked == inner ? text : ToJson(masked);
    } catch (const JsonError&) {
        // What isn't JSON can't be masked by member, so the whole text goes if it mentions a
        // secret.
        return NamesASecret(text) ? Mask : text;
    }
}

JsonValue Masked(JsonValue json)
{
    if (json.IsText())
        return MaskedText(json.AsText());
    if (json.IsArray())
        for (JsonValue& element : json.AsArray())
            element = Masked(std::move(element));
    // A member with a secret name is replaced whole, even if it holds an object or an array.
    if (json.IsObject())
        for (auto& [name, member] : json.AsObject())
            member = NamesASecret(name) ? JsonValue(Mask) : Masked(std::move(member));
    return json;
}

} // namespace

RemoteConfigProvider::RemoteConfigProvider() : _tempDirectory(DataFolder::Current().TemporaryCache() / "ConfigExports")
{
    std::filesystem::create_directories(_tempDirectory);
}

Task<std::vector<FileInfo>> RemoteConfigProvider::GetFiles()
{
    std::vector<FileInfo> files;
    const Lumeno::RemoteConfig* config = Lumeno::remoteConfig();
    if (!config)
        co_return files;
    try {
        const std::filesystem::path path =
            _tempDirectory / fmt::format("remote_config_{}.json", CustomLoggerCollector::TimeForFileName());
        // The conversion happens in the capture, before the worker starts, so the worker never
        // reads the live configuration.
        const Task<> writing = OnWorker(
            [path, json = ToJsonValue(*config)] { WriteFile(path, ToJson(Masked(json), {.indented = true})); });
        co_await writing;
        files.emplace_back(path);
    } catch (const Cancelled&) {
        // Cancellation has to reach the caller and must not be logged as a failed export.
        throw;
    } catch (const std::exception& error) {
        Log::Warning("The remote configuration is left out of the report: {}", error.what());
    }
    co_return files;
}

void RemoteConfigProvider::Clean()
{
    // With an error code, `remove_all` reports a failed deletion there instead of throwing.
    std::error_code ignored;
    std::filesystem::remove_all(_tempDirectory, ignored);
}

} // namespace Game
