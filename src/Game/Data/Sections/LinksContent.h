#pragma once

#include "Game/Base/Prelude.h"
#include "Game/Data/Values/LinkType.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

/// The section "Links": the social buttons of the settings popup.
struct LinksContent {
    struct LinksData {
        LinkType Type{};
        /// It may come from the remote configuration: whoever opens it must check it.
        std::string Link;
        /// Whether the button is shown.
        bool IsActivate = false;

        BOOST_DESCRIBE_CLASS(LinksData, (), (Type, Link, IsActivate), (), ())
    };

    std::vector<LinksData> Links;

    /// Null if there is none.
    const LinksData* GetLinkInfo(LinkType linkType) const;
};
BOOST_DESCRIBE_STRUCT(LinksContent, (), (Links))

} // namespace Game
