#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

/// The section "VersionUpdateContent". Versions are written like "1.18.3".
struct VersionUpdateContent {
    /// Below it an update is offered.
    std::string SoftUpdateVersion;
    /// Below it an update is required.
    std::string ForceUpdateVersion;
    /// The store's page. It may come from the remote configuration: whoever opens it must check it.
    std::string GameURL;
};
BOOST_DESCRIBE_STRUCT(VersionUpdateContent, (), (SoftUpdateVersion, ForceUpdateVersion, GameURL))

} // namespace Game
