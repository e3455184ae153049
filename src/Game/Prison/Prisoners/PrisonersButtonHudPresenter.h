#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/ILevelBuilder.h"

namespace Game {

class FeaturesService;
class InGameButtonsHudUIService;
class PrisonersButtonHud;

/// Puts the button of the prisoners popup on the HUD, from the moment that feature is unlocked.
class PrisonersButtonHudPresenter final : public BaseDisposable, public ILevelBuilder {
public:
    PrisonersButtonHudPresenter(const InGameButtonsHudUIService& hud, const FeaturesService& features)
        : _hud(hud), _features(features)
    {
    }

    void BuildLevel() override;

private:
    void TryCreateView();

    const InGameButtonsHudUIService& _hud;
    const FeaturesService& _features;
    Ref<PrisonersButtonHud> _view;
};

} // namespace Game
