#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

class IAudioService;
struct AmbientConfig;

/// A sound that fades in while the warden is in any of its boxes, and out when he has left them all.
class AmbientEntity final : public BaseDisposable {
public:
    explicit AmbientEntity(const AmbientConfig& config);

private:
    void HandleTrigger(bool hasEntered);

    Inject<IAudioService> _audioService;
    std::string _sound;
    Owned<BaseDisposable> _playing{*this};
    int _triggersCount = 0;
};

} // namespace Game
