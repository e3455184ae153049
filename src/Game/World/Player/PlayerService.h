#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Ref.h"
#include "Game/Data/Saved/PlayerSaveData.h"
#include "Game/Services/Saves/SaveRecord.h"
#include "Game/World/Camera/ICameraTarget.h"

namespace Game {

class CurrencyGiverService;
class PlayerView;
struct LevelConfig;

/// Puts the warden on the map, once in each mode.
class PlayerService final : public BaseDisposable, public ICameraTarget {
public:
    PlayerService(const LevelConfig& level, CustomPrefs& prefs, CurrencyGiverService& givers)
        : _level(level), _givers(givers), _save(prefs, PrefsKeys::PLAYER)
    {
    }

    /// Before the level is built, for much of that looks for him.
    void BuildLevelManually();

    /// Counts from his next appearance on, and is saved.
    void SetStartPosition(PlayerSpawnPosition position);
    bool HasStartPosition() const { return _save.Read().PlayerSpawnPosition.has_value(); }

    /// Empty until he has appeared.
    const Ref<Game::PlayerView>& PlayerView() const { return _playerView; }
    Vector3 FollowedPosition() const override;

private:
    Vector3 StartPosition() const;

    const LevelConfig& _level;
    CurrencyGiverService& _givers;
    SaveRecord<PlayerSaveData> _save;
    Ref<Game::PlayerView> _playerView;
};

} // namespace Game
