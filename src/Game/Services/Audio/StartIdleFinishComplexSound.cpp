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
    _audioService->PlaySound(_startSound, position);
    PlayIdleAfterStart(position).Forget();
}

Task<> StartIdleFinishComplexSound::PlayIdleAfterStart(std::optional<Vector3> position)
{
    co_await Until([this] { return !_audioService->IsSoundPlaying(_startSound); });
    if (!_stopped)
        _audioService->PlaySound(_idleSound, position);
}

void StartIdleFinishComplexSound::Stop(std::optional<Vector3> position)
{
    Abort();
    _audioService->PlaySound(_finishSound, position);
}

void StartIdleFinishComplexSound::Abort()
{
    _stopped = true;
    _audioService->StopAllSounds(_startSound);
    _audioService->StopAllSounds(_idleSound);
}

void StartIdleFinishComplexSound::OnDispose()
{
    Abort();
    _audioService->StopAllSounds(_finishSound);
}

} // namespace Game
