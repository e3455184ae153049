#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"
#include "Game/Data/Saved/LevelEnvironmentSaveData.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

class IAudioService;
class LevelCameraService;
class LevelEnvironmentView;
struct LevelConfig;

/// Puts up the prison's surroundings. Its bus arrives once in a player's life, and stands at its stop ever after.
class LevelEnvironmentService final : public BaseDisposable {
public:
    LevelEnvironmentService(const LevelConfig& level, CustomPrefs& prefs, LevelCameraService& camera,
                            IAudioService& audio);

    void SpawnEnvironment();

    /// The camera rides along. If it is cancelled, the camera comes back and the bus does not count as arrived.
    Task<> PlayBusArrivingAsync(CancellationToken token);
    /// Skips the drive.
    void SetBusArrived();
    void SaveBusArrived();

private:
    void FinishArrival();

    const LevelConfig& _level;
    LevelCameraService& _camera;
    IAudioService& _audio;
    SaveRecord<LevelEnvironmentSaveData> _save;
    Ref<LevelEnvironmentView> _view;
};

} // namespace Game
