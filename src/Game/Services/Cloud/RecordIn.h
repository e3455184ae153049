#pragma once

#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"
#include "Game/Services/Cloud/CloudSaveHelper.h"

namespace Game {

/// Of a copy in the cloud. None if it is missing or empty. One that can't be read is logged, and counts as missing.
template <class Record>
std::optional<Record> RecordIn(const SavedTexts& texts, std::string_view key)
{
    const auto text = texts.find(key);
    if (text == texts.end() || text->second.empty())
        return std::nullopt;
    try {
        return FromJson<std::optional<Record>>(text->second, key, ReadSettings::Saves());
    } catch (const JsonError& error) {
        Log::Error("While comparing the saves with the cloud's, a record can't be read. {}", error.what());
        return std::nullopt;
    }
}

} // namespace Game
