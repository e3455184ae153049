#include "Game/World/Player/InactivityCheckerService.h"

#include "Engine/Core/Timers.h"
#include "Engine/Input/Input.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Keys/AdsPlacements.h"

namespace Game {

void InactivityCheckerService::StartLevel()
{
    EveryFrame(*this, [this] { Check(); });
}

void InactivityCheckerService::Check()
{
    if (Input::Current().IsTouching()) {
        _idleSeconds = 0;
        return;
    }

    _idleSeconds += Clock::Delta();
    if (_idleSeconds >= static_cast<float>(_content.ShowAdOnInactivityTime)) {
        _idleSeconds = 0;
        _ads.ShowInterstitial(AdsPlacements::INTERSTITIAL_INACTIVITY);
    }
}

} // namespace Game
