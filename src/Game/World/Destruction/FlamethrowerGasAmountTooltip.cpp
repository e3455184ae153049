/*
 * Keeps the tank's bar, text and icons in step with gas and booster. Each event leads to a method
 * that reads the services afresh, and BuildView runs the same path once for the first picture. A
 * booster change also refreshes the gas, but not the other way round.
 */
#include "Game/World/Destruction/FlamethrowerGasAmountTooltip.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Core/Rounding.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/ResourceMap/Shared_Sprites/CommonBlueFireIcon.h"
#include "Game/ResourceMap/Shared_Sprites/CommonRedFireIcon.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"

namespace Game {

void FlamethrowerGasAmountTooltip::BuildView(FollowLogicData followData)
{
    AddFollowLogic(std::move(followData));
    // Read before the first update, which may already paint the text in another colour.
    _defaultColor = _text->GetColor();
    _gas->OnGasChanged().Subscribe(*this, [this] { UpdateGas(); });
    _booster->OnBoosterStarted().Subscribe(*this, [this] { UpdateBooster(); });
    _booster->OnBoosterEnded().Subscribe(*this, [this] { UpdateBooster(); });
    UpdateBooster();
}

void FlamethrowerGasAmountTooltip::UpdateGas()
{
    const float amount = _gas->GasAmount();
    const float most = _gas->GasMaxAmount();
    // With borders of 0.1 and 0.9, 25 of 100 gives 0.1 + 0.25 * 0.8 = 0.3.
    _progressBar->SetFillAmount(Lerp(_progressBarBorders.x, _progressBarBorders.y, InverseLerp(0, most, amount)));
    // Asked before empty, so a tank with a maximum of 0 reads as full.
    if (amount >= most) {
        _text->SetColor(_goodColor);
        _text->SetValue("ui_full");
    } else if (amount <= 0) {
        _text->SetColor(_badColor);
        _text->SetValue("ui_empty");
    } else {
        _text->SetColor(_defaultColor);
        _text->SetValue(fmt::format("{}/{}", RoundToInt(amount), RoundToInt(most)));
    }
}

void FlamethrowerGasAmountTooltip::UpdateBooster()
{
    using namespace ResourceMap::Shared_Sprites;
    const bool isBoosted = _booster->IsBoosterActive();
    _infinityIcon->SetActive(isBoosted);
    _text->Object().SetActive(!isBoosted);
    _fireIcon->SetSprite((isBoosted ? CommonBlueFireIcon : CommonRedFireIcon).Path());
    UpdateGas();
}

} // namespace Game
