#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/World/Destruction/DestructibleObjectDestroyerEntity.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

/// Makes a destroyer of the warden, with the gas of the mode.
class PlayerDestroyerService final : public BaseDisposable, public ILevelBuilder {
public:
    PlayerDestroyerService(PlayerService& player, IGasProvider& gas) : _player(player), _gas(gas) {}

    void BuildLevel() override { AddDisposable(Make<DestructibleObjectDestroyerEntity>(*_player.PlayerView(), _gas)); }

private:
    PlayerService& _player;
    IGasProvider& _gas;
};

} // namespace Game
