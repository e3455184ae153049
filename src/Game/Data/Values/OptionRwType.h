#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <cstddef>

namespace Game {

/// A premium look costs gems or an ad, and makes the prisoners of its cell pay more.
enum class OptionRwType { Default, Premium };
BOOST_DESCRIBE_ENUM(OptionRwType, Default, Premium)

namespace OptionRwTypeResolver {

/// The last look of a stage is the premium one.
inline OptionRwType Resolve(size_t optionIndex, size_t optionsCount)
{
    return optionIndex + 1 == optionsCount ? OptionRwType::Premium : OptionRwType::Default;
}

} // namespace OptionRwTypeResolver

} // namespace Game
