/*
 * Plays a start sound, then an idle sound once the start is over, and a finish sound on Stop. Each
 * sound is held by its own handle, and the flag `_stopped` links the waiting coroutine to Stop and
 * Abort.
 */
#include "Game/Services/Audio/StartIdleFinishComplexSound.h"

#include "Engine/Core/Waits.h"
#include "Game/Services/Audio/IAudioService.h"

namespace Game {

StartIdleFinishComplexSound::StartIdleFinishComplexSound(std::string startSound, std::string idleSound,
                                                         std::string finishSound)
    : _startSound(std::move(startSound)), _idleSound(std::move(idleSound)), _finishSound(std::move(finishSound))
{
}

void StartIdleFinishComplexSound::Play(std::optional<Vector3> position)
{
    _stopped = false;
    _start = _audioService->PlaySoundDisposable(_startSound, position);
    PlayIdleAfterStart(position).Forget();
}

Task<> StartIdleFinishComplexSound::PlayIdleAfterStart(std::optional<Vector3> position)
{
    // Abort silences the start sound and so can end this wait too. The flag then keeps the idle
    // sound from starting.
    co_await Until([this] { return !_audioService->IsSoundPlaying(_startSound); });
    if (!_stopped)
        _idle = _audioService->PlaySoundDisposable(_idleSound, position);
}

void StartIdleFinishComplexSound::Stop(std::optional<Vector3> position)
{
    Abort();
    _finish = _audioService->PlaySoundDisposable(_finishSound, position);
}

void StartIdleFinishComplexSound::Abort()
{
    _stopped = true;
    _start.Reset();
    _idle.Reset();
}

} // namespace Game
