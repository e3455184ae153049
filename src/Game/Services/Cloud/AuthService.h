#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class GameServerSession;
struct CloudFeaturesContent;

/// NOT BUILT YET. Signs in to the game server. Until then the game is offline.
class AuthService final {
public:
    void Initialize(const CloudFeaturesContent&) {}
    /// Null when offline.
    Task<std::shared_ptr<GameServerSession>> GetCachedOrCreateNewSessionAsync(bool /*userRequest*/)
    {
        co_return nullptr;
    }
    Task<> UpdateAccountInfo(CancellationToken) { co_return; }
};

} // namespace Game
