#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"
#include "KorvaneServices/Nakama/Session.h"

namespace Game {

struct CloudFeaturesContent;

/// NOT BUILT YET. Lets the player choose when the saves here and in the cloud differ.
class SaveConflictService final {
public:
    void Initialize(const CloudFeaturesContent&) {}
    /// Checks nothing without a session.
    Task<> CheckSavesConflictAsync(Nakama::SessionPtr, CancellationToken) { co_return; }
};

} // namespace Game
