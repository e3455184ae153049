/*
 * Sorts prisoners by type, gender and satisfaction. PrisonerType has no zero, so a
 * value-initialised one matches no enumerator; the other two start at zero.
 */
#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

enum class PrisonerType { Default = 1, Dangerous = 3, EspeciallyDangerous = 5, Tutorial = 7 };
BOOST_DESCRIBE_ENUM(PrisonerType, Default, Dangerous, EspeciallyDangerous, Tutorial)

enum class PrisonerGender { Male, Female };
BOOST_DESCRIBE_ENUM(PrisonerGender, Male, Female)

enum class SatisfactionLevel { Good, Normal, Bad, Awfully };
BOOST_DESCRIBE_ENUM(SatisfactionLevel, Good, Normal, Bad, Awfully)

} // namespace Game
