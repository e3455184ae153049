/*
 * Blends colours linearly between sorted keys and holds the first and last colour beyond them. As
 * the constructor refuses unsorted keys, `Evaluate` can search by halves, and stored gradients are
 * checked by the same constructor.
 */
#include "Engine/Records/Gradient.h"

#include "Engine/Records/Json.h"

#include <algorithm>

namespace Engine {

Gradient::Gradient(std::vector<Key> keys) : _keys(std::move(keys))
{
    if (!std::ranges::is_sorted(_keys, {}, &Key::time))
        throw std::invalid_argument("The keys of a gradient must be in the order of their times");
}

Color Gradient::Evaluate(float time) const
{
    if (_keys.empty())
        return {};
    // Finds the first key later than `time`, so where keys share a time the last one wins and the
    // blend never divides by a zero span.
    const auto next = std::ranges::upper_bound(_keys, time, {}, &Key::time);
    if (next == _keys.begin())
        return next->color;
    const Key& last = next[-1];
    return next == _keys.end() ? last.color : Lerp(last.color, next->color, InverseLerp(last.time, next->time, time));
}

Gradient StoredForm<Gradient>::Read(const JsonValue& json)
{
    std::vector<Gradient::Key> keys;
    for (const JsonValue& key : json.AsArray()) {
        if (!key.IsArray() || key.AsArray().size() != 2)
            throw std::runtime_error("A key of a gradient is [time, colour]");
        const auto time = static_cast<float>(key.AsArray()[0].AsNumber());
        // The size before the insertion is the index of this key, counted from 0, and names it for
        // the conversion.
        keys.push_back({time, FromJsonValue<Color>(key.AsArray()[1], "key " + std::to_string(keys.size()))});
    }
    return Gradient(std::move(keys));
}

JsonValue StoredForm<Gradient>::Write(const Gradient& gradient)
{
    JsonValue::Array keys;
    for (const auto& [time, color] : gradient.Keys())
        keys.emplace_back(JsonValue::Array{ToJsonValue(time), ToJsonValue(color)});
    return JsonValue(std::move(keys));
}

} // namespace Engine
