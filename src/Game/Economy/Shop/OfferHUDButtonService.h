#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/ILevelBuilder.h"

#include <map>

namespace Game {

class InGameButtonsHudUIService;
class OfferService;
struct OfferConfig;

/// Gives each offer that names a HUD icon a button, for as long as it is for sale.
class OfferHUDButtonService final : public BaseDisposable, public ILevelBuilder {
public:
    OfferHUDButtonService(OfferService& offers, InGameButtonsHudUIService& hud) : _offers(offers), _hud(hud) {}

    void BuildLevel() override;

private:
    void CreateButton(const OfferConfig& offer);

    OfferService& _offers;
    InGameButtonsHudUIService& _hud;
    std::map<const OfferConfig*, Owned<BaseDisposable>> _buttons;
};

} // namespace Game
