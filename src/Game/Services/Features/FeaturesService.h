#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Saved/FeaturesSaveData.h"

namespace Game {

class GlobalSaveService;

/// The features of the game that the player has unlocked. Every change is saved at once.
class FeaturesService final : public BaseDisposable {
public:
    explicit FeaturesService(GlobalSaveService& saves);

    bool IsFeatureEnabled(FeatureType type) const;

    /// These two do nothing if the feature is so already.
    void EnableFeature(FeatureType type);
    void DisableFeature(FeatureType type);

    const Subject<FeatureType>& OnFeatureEnabled() const { return _onFeatureEnabled; }

private:
    GlobalSaveService& _saves;
    FeaturesSaveData _save;
    Subject<FeatureType> _onFeatureEnabled{*this};
};

} // namespace Game
