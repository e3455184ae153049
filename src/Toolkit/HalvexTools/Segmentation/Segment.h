/*
 * Wraps one segment definition, checked on construction, and answers from it where a player may
 * move on to and what payload he gets.
 */
#pragma once

#include "Engine/Records/Json.h"
#include "Toolkit/HalvexTools/Segmentation/SegmentationConfig.h"

namespace HalvexTools {

/// A group of players who are treated alike.
class Segment {
public:
    /// Throws for a definition without an id.
    explicit Segment(SegmentDefinition definition) : _definition(std::move(definition))
    {
        if (!_definition.Id)
            throw std::invalid_argument("A segment needs an id.");
    }

    // The constructor has made sure that the optional holds a value. The reference is good only
    // while the segment lives.
    const std::string& Id() const { return *_definition.Id; }
    int ConfigVersion() const { return _definition.ConfigVersion; }
    bool AllowTransitions() const { return _definition.AllowTransitions; }
    const std::vector<std::string>& AllowedTransitions() const { return _definition.AllowedTransitions; }
    const std::map<std::string, Engine::JsonValue>& Payload() const { return _definition.Payload; }

    bool CanTransitionTo(const std::string& target) const
    {
        // A segment is no target of its own. With an empty list every other id passes; with a list
        // of just "a" only "a" does. AllowTransitions set to false rules out all, whatever the
        // list says.
        return AllowTransitions() && target != Id() &&
               (AllowedTransitions().empty() || std::ranges::count(AllowedTransitions(), target) > 0);
    }

    /// Throws for a value that is no `T`.
    template <class T>
    T GetPayload(const std::string& key, T defaultValue = {}) const
    {
        const auto found = Payload().find(key);
        // Only a missing key gives the default; a value that does not convert is not replaced by
        // it.
        if (found == Payload().end())
            return defaultValue;
        return Engine::FromJsonValue<T>(found->second, "The payload '" + key + "' of the segment '" + Id() + "'");
    }

private:
    SegmentDefinition _definition;
};

} // namespace HalvexTools
