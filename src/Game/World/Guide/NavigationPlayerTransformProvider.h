#pragma once

#include "Game/World/Guide/INavigationTransformProvider.h"

namespace Game {

class PlayerService;

/// Lets the guide path begin at the warden.
class NavigationPlayerTransformProvider final : public INavigationTransformProvider {
public:
    explicit NavigationPlayerTransformProvider(PlayerService& player) : _player(player) {}

    SceneObject& Transform() const override;

private:
    PlayerService& _player;
};

} // namespace Game
