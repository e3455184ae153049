#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Map/BaseConfig.h"

#include <typeinfo>

namespace Game {

/// Where something is, for cameras, arrows and quests. A position that it does not have is zero.
struct ConfigSearchResult {
    /// It is on another level, and all four positions are the way out of this one.
    bool WrongLevel = false;
    /// Null for another level and for the exit point, which have no record.
    const BaseConfig* Config = nullptr;
    const std::type_info* ConfigClass = nullptr;
    /// None for the way out of an expedition.
    std::optional<std::string> Id;
    Vector3 Position;
    Vector3 CurrencyReceiverPosition;
    Vector3 ActionPointPosition;
    Vector3 InteractionTooltipZonePosition;

    static ConfigSearchResult CreateWrongLevelResult(std::optional<std::string> id, Vector3 exitPosition);

    Vector3 GetPosition(NavigationPositionSelect select) const;

    template <class T>
    const T* ConfigOrNull() const
    {
        return Config && *ConfigClass == typeid(T) ? static_cast<const T*>(Config) : nullptr;
    }
};

} // namespace Game
