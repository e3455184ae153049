/*
 * Names the kinds of link, counted from 1, so zero matches none.
 */
#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

enum class LinkType { Instagram = 1, FaceBook = 2, Discord = 3 };
BOOST_DESCRIBE_ENUM(LinkType, Instagram, FaceBook, Discord)

} // namespace Game
