#include "Game/Prison/Tools/ToolUpgradePopup.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/DestructibleContent.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Shared_UI/UpgradePopupDestructibleObjectCell.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Screens/DynamicElement.h"

#include <set>

namespace Game {

void ToolUpgradePopup::BuildView(int level)
{
    _level = level;
    CreateUnlockedObjectCells();

    const HammerContent& hammer = _tools->HammerContent;
    _toolIcon->SetSprite(hammer.LevelAt(level - 1).SpriteLink.Path());
    _titleText->SetValue("popup_hammer_upgraded_head");
    _levelText->SetValue("popup_hammer_upgraded_head_level", {level - 1});
    _damageBeforeText->SetText(std::to_string(hammer.LevelAt(level - 1).Damage));
    _damageAfterText->SetText(std::to_string(hammer.LevelAt(level).Damage));

    OnShow();
    if (level <= 1)
        FadeInFirstTool();
    HideWhatComesLater();
}

void ToolUpgradePopup::CreateUnlockedObjectCells()
{
    const auto& sprites = _destructibleContent->SpriteById;
    std::set<std::string> shown;
    for (const DestructibleObjectData& kind : _remoteData->DestructibleObjects()) {
        const auto sprite = std::ranges::find(sprites, kind.IconGroup, &DestructibleContent::DestructibleSprite::Id);
        if (kind.MinLevelTool != _level || sprite == sprites.end() || !shown.insert(kind.IconGroup).second)
            continue;

        SceneObject& cell =
            *Instantiate(*this, ResourceMap::Shared_UI::UpgradePopupDestructibleObjectCell, *_destructibleObjectsRoot);
        cell.GetComponent<RewardItemCell>().BuildView(sprite->IconLink);
        DynamicElement& element = *_unlockObjectsCells.emplace_back(cell.GetComponent<DynamicElement>());
        element.Initialize();
        element.ForceSetTargetValue(AnimationTargetValueType::Start);
    }
    _lowerPart->Object().SetActive(!_unlockObjectsCells.empty());
}

void ToolUpgradePopup::FadeInFirstTool()
{
    Tweens::Fade(*_toolIcon, 1, _firstToolFadeInDuration)
        .SetValueNow(0.05f)
        .SetEase(Ease::InOutQuad)
        .SetDelay(_firstToolFadeInDelay);
    _levelText->SetValue("ui_level");
}

void ToolUpgradePopup::HideWhatComesLater()
{
    Layout::Rebuild(_damageGroup->Object());
    _damageGroupDefaultSpacing = _damageGroup->Spacing();
    _damageGroup->SetSpacing(-_newDamageGroup->Size().x);

    const Vector2 place = _lowerPart->AnchoredPosition();
    _lowerPart->SetAnchoredPosition({place.x, _lowerPart->Size().y - std::abs(place.y)});
}

void ToolUpgradePopup::OnShowAnimationCompleted()
{
    UiPopup::OnShowAnimationCompleted();
    After(*this, _popupCloseDelay, [this] { Close(false); });
}

void ToolUpgradePopup::SetNewToolIcon()
{
    _toolIcon->SetSprite(_tools->HammerContent.LevelAt(_level).SpriteLink.Path());
}

void ToolUpgradePopup::PlayHammerUpgradeSound()
{
    _audio->PlaySound(Sounds::HammerLevelUp);
}

void ToolUpgradePopup::PlayDamageShowAnimation()
{
    Tweens::Between(*this, _damageGroup->Spacing(), _damageGroupDefaultSpacing, _damageGroupAnimationTime,
                    [this](float spacing) { _damageGroup->SetSpacing(spacing); })
        .SetEase(_damageGroupAnimationCurve);
}

void ToolUpgradePopup::PlayItemsGridAnimation()
{
    Tweens::AnchoredPosition(*_lowerPart, Tweens::Y, 0, _gridShowDuration).SetEase(_gridShowAnimationCurve);
    float delay = _gridItemsAnimationStartDelay;
    for (const Ref<DynamicElement>& cell : _unlockObjectsCells) {
        After(*this, delay, [this, cell] {
            cell->Animate(AnimationTargetValueType::Target);
            _audio->PlaySound(Sounds::HammerLevelUpItems);
        });
        delay += _delayBetweenGridItems;
    }
}

void ToolUpgradePopup::UpdateLevelNumber()
{
    _levelText->SetValue("popup_hammer_upgraded_head_level", {_level});
}

} // namespace Game
