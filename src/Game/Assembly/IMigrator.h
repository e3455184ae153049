#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/HalvexTools/Version.h"

namespace Game {

class CustomPrefs;

/// Rewrites the saves of all earlier versions for one version of the game.
class IMigrator {
public:
    virtual ~IMigrator() = default;

    /// The version whose saves it makes.
    virtual Version ActualVersion() const = 0;

    /// If it throws, none of its writes count, and it runs again at the next start.
    virtual void MigrateSavesToNextVersion(CustomPrefs& customPrefs) = 0;
};

} // namespace Game
