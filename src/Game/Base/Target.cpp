/*
 * Writes a target as text, with its type by name, not number.
 */
#include "Game/Base/Target.h"

#include "Engine/Records/TypeOf.h"

#include <fmt/core.h>

namespace Game {

std::string Target::ToString() const
{
    return fmt::format("{}: {} {}", Level, EnumName(TargetType), EntityId);
}

} // namespace Game
