#pragma once

#include "Engine/Records/TypeOf.h"

namespace Engine {

/// An authored function of time: smooth pieces between keys, level before the first and after the last.
///
/// Stored as a list of keys, each [time, value], [time, value, slope] or [time, value, slope in, slope out]. Without
/// slopes a key joins its neighbours by straight lines; [[0, 0, 0], [1, 1, 0]] eases in and out.
class Curve {
public:
    struct Key {
        float time = 0;
        float value = 0;
        float slopeIn = 0;
        float slopeOut = 0;

        bool operator==(const Key&) const = default;
    };

    /// Zero everywhere.
    Curve() = default;
    /// Throws unless they are in the order of their times.
    explicit Curve(std::vector<Key> keys);

    static Curve Linear(float fromTime, float fromValue, float toTime, float toValue);

    float Evaluate(float time) const;

    const std::vector<Key>& Keys() const { return _keys; }
    bool IsEmpty() const { return _keys.empty(); }

    bool operator==(const Curve&) const = default;

private:
    std::vector<Key> _keys;
};

template <>
struct StoredForm<Curve> {
    using Stored = std::vector<std::vector<float>>;
    static Curve Read(const Stored& rows);
    static Stored Write(const Curve& curve);
};

} // namespace Engine
