#pragma once

#include "Engine/Records/Kinds.h"

namespace HalvexTools {

/// The base of authored objects that say in their JSON of which type they are, and may have a name:
/// {"$type": "rates", "ID": "Europe", …}. Records hold them by shared pointers to a base.
class ConfigAsset {
public:
    std::string ID;

    virtual ~ConfigAsset() = 0;

    /// Its `ID`, or else the id of its type.
    std::string Name() const { return ID.empty() ? JsonTypeId() : ID; }

    /// Throws for a type that was not registered.
    std::string JsonTypeId() const;

    bool HasID() const { return !ID.empty(); }

    BOOST_DESCRIBE_CLASS(ConfigAsset, (), (ID), (), ())
};

/// Gives a type of asset its "$type". Call it at the start.
template <class T>
void RegisterJsonTypeId(std::string id)
{
    Engine::RegisterKindAs<ConfigAsset, T>(std::move(id));
}

} // namespace HalvexTools

template <>
inline constexpr Engine::Stored Engine::StoredAs<&HalvexTools::ConfigAsset::ID> = {
    .writtenIf = Engine::If<&HalvexTools::ConfigAsset::HasID>};
