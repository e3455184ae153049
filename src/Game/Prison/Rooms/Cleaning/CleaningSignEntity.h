#pragma once

#include "Engine/Scene/Template.h"
#include "Game/Data/Map/CleaningSignConfig.h"

namespace Game {

/// Stands in front of a cell while a bed in it is dirty.
class CleaningSignEntity final : public BaseDisposable {
public:
    explicit CleaningSignEntity(const CleaningSignConfig& config)
        : _sign(Instantiate(*this, config.TemplateLink, Pose{config.Position, config.Rotation}))
    {
    }

    bool IsActive() const { return _sign->IsActive(); }
    void SetActive(bool active) { _sign->SetActive(active); }

private:
    Ref<SceneObject> _sign;
};

} // namespace Game
