#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

#include <optional>
#include <string>

namespace Game {

class IAudioService;

/// The sound of a long job: a start, a loop after it, and a finish. Its end silences all three, but not those of
/// another job.
class StartIdleFinishComplexSound final : public BaseDisposable {
public:
    StartIdleFinishComplexSound(std::string startSound, std::string idleSound, std::string finishSound);

    void Play(std::optional<Vector3> position = {});
    /// With the finish.
    void Stop(std::optional<Vector3> position = {});
    /// Without the finish.
    void Abort();

private:
    Task<> PlayIdleAfterStart(std::optional<Vector3> position);

    Inject<IAudioService> _audioService;
    std::string _startSound;
    std::string _idleSound;
    std::string _finishSound;
    Owned<BaseDisposable> _start{*this};
    Owned<BaseDisposable> _idle{*this};
    Owned<BaseDisposable> _finish{*this};
    bool _stopped = false;
};

} // namespace Game
