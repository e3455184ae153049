/*
 * Evaluates a curve through sorted keys, and converts it from and to rows of numbers. The
 * constructor enforces the order, which the binary search in `Evaluate` relies on. Reading fills
 * in the slopes that a row leaves out, so evaluation needs only one formula.
 */
#include "Engine/Records/Curve.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {
namespace {

// Keys at the same time make a jump, for which the slope is 0 instead of a division by zero.
float SlopeBetween(const Curve::Key& from, const Curve::Key& to)
{
    return to.time > from.time ? (to.value - from.value) / (to.time - from.time) : 0;
}

} // namespace

Curve::Curve(std::vector<Key> keys) : _keys(std::move(keys))
{
    if (!std::ranges::is_sorted(_keys, {}, &Key::time))
        throw std::invalid_argument("The keys of a curve must be in the order of their times");
}

Curve Curve::Linear(float fromTime, float fromValue, float toTime, float toValue)
{
    const float slope = SlopeBetween({fromTime, fromValue}, {toTime, toValue});
    return Curve(std::vector{Key{fromTime, fromValue, slope, slope}, Key{toTime, toValue, slope, slope}});
}

float Curve::Evaluate(float time) const
{
    if (_keys.empty())
        return 0;
    // The first key later than `time`. Of several keys at the same time the last one counts, and
    // the piece between `last` and `next` is never of zero length.
    const auto next = std::ranges::upper_bound(_keys, time, {}, &Key::time);
    if (next == _keys.begin())
        return next->value;
    const Key& last = next[-1];
    if (next == _keys.end())
        return last.value;

    // The cubic that has the values and slopes of both keys.
    const float length = next->time - last.time;
    const float t = (time - last.time) / length;
    const float rest = 1 - t;
    // The first part eases between the values with level ends; the second adds the slopes and
    // vanishes at both keys. From 0 to 1 with both slopes 1, it leaves a straight line.
    return Lerp(last.value, next->value, t * t * (3 - 2 * t)) +
           length * t * rest * (rest * last.slopeOut - t * next->slopeIn);
}

Curve StoredForm<Curve>::Read(const Stored& rows)
{
    std::vector<Curve::Key> keys;
    for (const std::vector<float>& row : rows) {
        if (row.size() < 2 || row.size() > 4)
            throw std::runtime_error("A key of a curve is [time, value], with one or two slopes after that if need be");
        // With three numbers `back()` is the third again, so one slope serves both sides.
        keys.push_back(row.size() == 2 ? Curve::Key{row[0], row[1]} : Curve::Key{row[0], row[1], row[2], row.back()});
    }
    // Only rows without slopes are filled in. The outer slopes of the first and last key stay 0,
    // and `Evaluate` never uses them.
    for (size_t i = 1; i < keys.size(); ++i) {
        const float slope = SlopeBetween(keys[i - 1], keys[i]);
        if (rows[i - 1].size() == 2)
            keys[i - 1].slopeOut = slope;
        if (rows[i].size() == 2)
            keys[i].slopeIn = slope;
    }
    return Curve(std::move(keys));
}

StoredForm<Curve>::Stored StoredForm<Curve>::Write(const Curve& curve)
{
    Stored rows;
    for (const Curve::Key& key : curve.Keys())
        rows.push_back({key.time, key.value, key.slopeIn, key.slopeOut});
    return rows;
}

} // namespace Engine
