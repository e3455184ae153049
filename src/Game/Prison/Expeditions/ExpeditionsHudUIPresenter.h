#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/ILevelBuilder.h"

namespace Game {

class FeaturesService;
class InGameButtonsHudUIService;
class UIService;

/// Puts the map, which leads to the expeditions, on the prison's HUD as soon as their feature is on.
class ExpeditionsHudUIPresenter final : public BaseDisposable, public ILevelBuilder {
public:
    ExpeditionsHudUIPresenter(UIService& ui, const InGameButtonsHudUIService& hud, const FeaturesService& features)
        : _ui(ui), _hud(hud), _features(features)
    {
    }

    void BuildLevel() override;

private:
    void CreateButtonIfUnlocked();

    UIService& _ui;
    const InGameButtonsHudUIService& _hud;
    const FeaturesService& _features;
    bool _hasButton = false;
};

} // namespace Game
