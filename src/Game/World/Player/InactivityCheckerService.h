#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/ILevelStarter.h"

namespace Game {

class AdsManagerService;
struct AdsContent;

/// Asks for an ad each time that the screen has not been touched for a while.
class InactivityCheckerService final : public BaseDisposable, public ILevelStarter {
public:
    InactivityCheckerService(AdsManagerService& ads, const AdsContent& content) : _ads(ads), _content(content) {}

    void StartLevel() override;

private:
    void Check();

    AdsManagerService& _ads;
    const AdsContent& _content;
    float _idleSeconds = 0;
};

} // namespace Game
