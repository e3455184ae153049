#include "Game/Prison/Tools/ToolButtonHuds.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Gear/HammerBoosterService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Gear/ToolBoosterRewardItemCell.h"

namespace Game {

void ToolButtonHudBase::BuildView()
{
    OnBuildView();
    BoosterService().OnBoosterStarted().Subscribe(*this, [this] { ShowLook(); });
    BoosterService().OnBoosterEnded().Subscribe(*this, [this] { ShowLook(); });
    ShowLook();
}

void ToolButtonHudBase::ShowLook()
{
    const BaseBoosterService& booster = BoosterService();
    const bool isForever = booster.IsForeverBoosterPurchased();
    const bool isTimed = booster.IsBoosterActive() && !isForever;
    _defaultRoot->SetActive(!isTimed && !isForever);
    _boosterRoot->SetActive(isTimed);
    _permanentBoosterRoot->SetActive(isForever);
    if (isTimed)
        _timer->BuildView(booster.BoosterTimeLeft());
    else
        _timer->ResetState();
}

const BaseBoosterService& HammerButtonHud::BoosterService() const
{
    return *_booster;
}

void HammerButtonHud::OnBuildView()
{
    _multiplierText->SetValue(DamageScalerText(*_content));
    _hammer->OnHammerLevelUpdated().SubscribeStartingWith(*this, [this] { ShowLevel(); });
}

void HammerButtonHud::ShowLevel()
{
    for (const Ref<LocalizedText>& text : _levelTexts)
        text->SetValue(std::to_string(_hammer->Level()));
    _toolIcon->SetSprite(_content->HammerContent.LevelAt(_hammer->Level()).SpriteLink.Path());
}

const BaseBoosterService& FlamethrowerButtonHud::BoosterService() const
{
    return *_booster;
}

void BaseButtonHudBoosterGet::BuildView(std::function<void()> onClick)
{
    _button->OnClick().Subscribe(*this, std::move(onClick));
}

void HammerButtonHudBoosterGet::BuildView(std::function<void()> onClick)
{
    BaseButtonHudBoosterGet::BuildView(std::move(onClick));
    _multiplierText->SetValue(DamageScalerText(*_content));
}

void HammerButtonHudBoosterGet::SetButtonFreeState(bool isFree)
{
    _freeRoot->SetActive(isFree);
    _getRoot->SetActive(!isFree);
}

} // namespace Game
