#pragma once

#include <utility>

/// For any kind of map.
namespace HalvexTools::DictionaryExtends {

/// The value under the key, which is `value` if there was none.
template <class Map>
typename Map::mapped_type& GetOrCreate(Map& map, const typename Map::key_type& key, typename Map::mapped_type value)
{
    map.try_emplace(key, std::move(value));
    return map.at(key);
}

/// A missing key counts as 0.
template <class Map>
void AddOrCreate(Map& map, const typename Map::key_type& key, typename Map::mapped_type amount)
{
    map[key] += amount;
}

template <class Map, class Amounts>
void AddRange(Map& map, const Amounts& amounts)
{
    for (const auto& [key, amount] : amounts)
        AddOrCreate(map, key, amount);
}

} // namespace HalvexTools::DictionaryExtends
