#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Saved/FeaturesSaveData.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// The features of the game that the player has unlocked.
class FeaturesService final : public BaseDisposable {
public:
    explicit FeaturesService(CustomPrefs& prefs);

    bool IsFeatureEnabled(FeatureType type) const;

    /// These two do nothing if the feature is so already.
    void EnableFeature(FeatureType type);
    void DisableFeature(FeatureType type);

    const Subject<FeatureType>& OnFeatureEnabled() const { return _onFeatureEnabled; }

private:
    SaveRecord<FeaturesSaveData> _save;
    Subject<FeatureType> _onFeatureEnabled{*this};
};

} // namespace Game
