/*
 * Asks for the player's view at each call and keeps no scene object of its own.
 */
#include "Game/World/Guide/NavigationPlayerTransformProvider.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

SceneObject& NavigationPlayerTransformProvider::Transform() const
{
    return _player.PlayerView()->Object();
}

} // namespace Game
