#include "Game/World/Player/PlayerService.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/ResourceMap/Shared_Templates/PlayerCharacter.h"
#include "Game/World/Characters/CurrencyGiverService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

void PlayerService::BuildLevelManually()
{
    const Pose start{StartPosition(), {}};
    _playerView = Instantiate<Game::PlayerView>(*this, ResourceMap::Shared_Templates::PlayerCharacter, start);
    _playerView->BuildView();
    _givers.CreateCurrencyGiver(CurrencyGiverService::PLAYER_GIVER_ID, _playerView->Object(),
                                CurrencyGiveAnimationType::Player);
}

void PlayerService::SetStartPosition(PlayerSpawnPosition position)
{
    _save.Edit().PlayerSpawnPosition = position;
}

Vector3 PlayerService::FollowedPosition() const
{
    return _playerView->Object().Position();
}

Vector3 PlayerService::StartPosition() const
{
    // A save may hold any number, and none must lock him out.
    const bool isNew =
        _save.Read().PlayerSpawnPosition.value_or(PlayerSpawnPosition::Tutorial) == PlayerSpawnPosition::Tutorial;
    return isNew ? _level.PlayerTutorialStartPosition : _level.PlayerStartPosition;
}

} // namespace Game
