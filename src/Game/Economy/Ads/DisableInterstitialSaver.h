#pragma once

#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Saved/DisableInterstitialSaveData.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// Counts the seconds played since the installation and since the last purchase.
class DisableInterstitialSaver final {
public:
    explicit DisableInterstitialSaver(CustomPrefs& prefs) : _save(prefs, PrefsKeys::DISABLE_INTERSTITIAL) {}

    const DisableInterstitialSaveData& Counts() const { return _save.Read(); }

    void Tick()
    {
        DisableInterstitialSaveData& save = _save.Edit();
        save.TotalSecondsSinceFirstLaunch = SaturatingAdd(save.TotalSecondsSinceFirstLaunch, 1);
        save.TotalSecondsSinceLastInApp = SaturatingAdd(save.TotalSecondsSinceLastInApp, 1);
    }

    /// The new pause replaces what is left of the last, even if it is shorter.
    void NotifyInAppPurchased(int blockInterstitialsAfterPurchaseSeconds)
    {
        DisableInterstitialSaveData& save = _save.Edit();
        save.TotalSecondsSinceLastInApp = 0;
        save.SecondsSinceLastInAppRequired = blockInterstitialsAfterPurchaseSeconds;
    }

private:
    SaveRecord<DisableInterstitialSaveData> _save;
};

} // namespace Game
