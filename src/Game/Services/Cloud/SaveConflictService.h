#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class GameServerSession;
struct CloudFeaturesContent;

/// NOT BUILT YET. Lets the player choose when the saves here and in the cloud differ.
class SaveConflictService final {
public:
    void Initialize(const CloudFeaturesContent&) {}
    /// Checks nothing without a session.
    Task<> CheckSavesConflictAsync(std::shared_ptr<GameServerSession>, CancellationToken) { co_return; }
};

} // namespace Game
