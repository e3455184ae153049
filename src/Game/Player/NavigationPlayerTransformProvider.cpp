/*
 * Gives navigation the scene object of the player's view, fetched anew on each call; the view must
 * exist by then.
 */
#include "Game/Player/NavigationPlayerTransformProvider.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Player/PlayerService.h"
#include "Game/Player/PlayerView.h"

namespace Game {

SceneObject& NavigationPlayerTransformProvider::Transform() const
{
    return _player.PlayerView()->Object();
}

} // namespace Game
