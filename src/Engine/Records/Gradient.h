#pragma once

#include "Engine/Records/JsonValue.h"
#include "Engine/Records/TypeOf.h"

namespace Engine {

/// Colours that blend into each other over time. Stored as [[0, "#FF0000"], [1, "#FFFF0000"]].
class Gradient {
public:
    struct Key {
        float time = 0;
        Color color;

        bool operator==(const Key&) const = default;
    };

    /// White everywhere.
    Gradient() = default;
    /// Throws unless they are in the order of their times.
    explicit Gradient(std::vector<Key> keys);

    /// The first colour before the first key, the last after the last.
    Color Evaluate(float time) const;

    const std::vector<Key>& Keys() const { return _keys; }

    bool operator==(const Gradient&) const = default;

private:
    std::vector<Key> _keys;
};

template <>
struct StoredForm<Gradient> {
    using Stored = JsonValue;
    static Gradient Read(const JsonValue& json);
    static JsonValue Write(const Gradient& gradient);
};

} // namespace Engine
