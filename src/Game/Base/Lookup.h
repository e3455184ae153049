#pragma once

#include "Engine/Records/TypeOf.h"
#include "Game/Base/Prelude.h"

#include <algorithm>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Game {

// Finding entries in the lists and maps of the content. What must be there and is not gives an error that names
// `place`, such as "Inventory.Items", and the keys that are there.

[[noreturn]] void ThrowMissingEntry(std::string_view place, const std::string& key, std::vector<std::string> known);

template <class Key>
std::string KeyText(const Key& key)
{
    if constexpr (std::is_enum_v<Key>)
        return EnumName(key);
    else if constexpr (std::is_integral_v<Key>)
        return std::to_string(key);
    else
        return std::string(key);
}

/// The first entry of a list with that key.
template <class Entry, class Key, class KeyOf>
const Entry* FindEntryOrNull(const std::vector<Entry>& list, const Key& key, KeyOf keyOf)
{
    const auto found = std::ranges::find(list, key, keyOf);
    return found == list.end() ? nullptr : &*found;
}

template <class Entry, class Key, class KeyOf>
const Entry& GetEntry(const std::vector<Entry>& list, const Key& key, KeyOf keyOf, std::string_view place)
{
    if (const Entry* found = FindEntryOrNull(list, key, keyOf))
        return *found;
    std::vector<std::string> known;
    for (const Entry& entry : list)
        known.push_back(KeyText(std::invoke(keyOf, entry)));
    ThrowMissingEntry(place, KeyText(key), std::move(known));
}

template <class Map>
const typename Map::mapped_type& GetEntry(const Map& map, const typename Map::key_type& key, std::string_view place)
{
    if (const auto found = map.find(key); found != map.end())
        return found->second;
    std::vector<std::string> known;
    for (const auto& entry : map)
        known.push_back(KeyText(entry.first));
    ThrowMissingEntry(place, KeyText(key), std::move(known));
}

} // namespace Game
