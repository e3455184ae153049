#pragma once

#include <map>
#include <memory>
#include <string>
#include <variant>

namespace Engine {

/// Never changed once made, so that the game and the writing thread can share it without a copy.
using PreferenceValue = std::shared_ptr<const std::variant<int, std::string>>;

using PreferenceMap = std::map<std::string, PreferenceValue, std::less<>>;

/// What is to be written in one transaction.
struct PreferenceChanges {
    /// Null stands for a deleted key.
    PreferenceMap values;

    bool IsEmpty() const { return values.empty(); }

    /// Takes over changes that were made after these, and leaves `newer` empty.
    void Append(PreferenceChanges& newer)
    {
        newer.values.merge(values); // where both have a key, the older value stays behind
        values.swap(newer.values);
        newer.values.clear();
    }
};

} // namespace Engine
