/*
 * Finds an asset's "$type" id by searching the registered kinds for its dynamic type.
 */
#include "Toolkit/HalvexTools/ConfigAsset.h"

#include "Engine/Core/TypeName.h"
#include "Engine/Records/Json.h"

#include <fmt/core.h>

namespace HalvexTools {

using namespace Engine;

// Pure virtual in the class, yet it needs a body, since the destructors of derived classes call
// it.
ConfigAsset::~ConfigAsset() = default;

std::string ConfigAsset::JsonTypeId() const
{
    for (const std::string& id : NamesOfKinds(typeid(ConfigAsset)))
        if (*FindKind(typeid(ConfigAsset), id)->type->id == typeid(*this))
            return id;
    throw JsonError(fmt::format("Type {} doesn't have a JsonTypeIdAttribute", TypeName(typeid(*this))));
}

} // namespace HalvexTools
