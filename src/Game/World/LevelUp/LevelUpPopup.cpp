/*
 * Fills the level-up popup with the level, its pictures, its reward and three ways to answer. Gems
 * and video lead to the doubled reward, the third button to the plain one, and all of them end in
 * OnCloseButtonClicked, which passes the choice to the callback and closes the popup. Showing and
 * hiding are handed on to the picture cells, which pop up in turn.
 */
#include "Game/World/LevelUp/LevelUpPopup.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/UICountersFactory.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Shared_UI/LevelUpPopupCell.h"
#include "Game/ResourceMap/Shared_UI/RewardItemCellCommon.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Screens/ProgressBarView.h"
#include "Game/World/LevelUp/LevelProgressBarHud.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void LevelUpPopupCell::BuildView(const ResultIconConfig& config)
{
    _nameText->SetValue(config.Title);
    _icon->SetSprite(config.Icon.Path());
}

void LevelUpPopupCell::OnShow()
{
    UiItemBase::OnShow();
    // The panel has grown by then.
    constexpr float FirstDelay = 0.25f;
    // The scale is set to 0 right away, so the cell is unseen during its delay. With 0.1 between
    // items, the third cell has sibling index 2 and starts after 0.25 + 0.2 = 0.45 seconds.
    Tweens::Scale(*_animationRoot, 1.f, 0.3f)
        .SetValueNow(Vector3(0))
        .SetEase(Ease::OutBack)
        .SetDelay(FirstDelay + _delayBetweenItems * static_cast<float>(Object().SiblingIndex()));
}

void LevelUpPopup::BuildView(const std::vector<ResultIconConfig>& pictures, const Price& reward, int level,
                             std::function<void(bool)> onRewardRequested)
{
    _onRewardRequested = std::move(onRewardRequested);
    _levelText->SetValue(std::to_string(level));

    // A level that brings nothing new shows no empty block.
    _unlockedBlock->SetActive(!pictures.empty());
    for (const ResultIconConfig& picture : pictures) {
        _cells.push_back(Instantiate<LevelUpPopupCell>(*this, ResourceMap::Shared_UI::LevelUpPopupCell, *_cellsRoot));
        _cells.back()->BuildView(picture);
    }

    Instantiate<RewardItemCell>(*this, ResourceMap::Shared_UI::RewardItemCellCommon, *_rewardsRoot)
        ->BuildView(_items->GetItem(reward.id).IconLink, IntExtends::ToFormatNumber(reward.value));
    BuildButtons(reward);

    _audio->PlaySound(Sounds::LevelUp);
    // Comes after the cells are made, because it passes the call on to those in _cells.
    OnShow();
    _counters->CreatePopupCounters(*_counterRoot, _items->GetRewardsIdsByType(InventoryType::Currency));
}

Vector3 LevelUpPopup::RewardFlyStartPoint() const
{
    // The same point whichever button was used. It has to be read while the popup exists.
    return _rewardedButton->Object().Position();
}

void LevelUpPopup::OnCloseButtonClicked(bool wasRwShown)
{
    // A second tap, or a video that ends after the popup was closed, must not answer again.
    if (Closed())
        return;
    // Goes out before the popup closes, so that LevelUpFlow has its grant by the time it finds the
    // popup gone. A missing answer counts as the plain reward there.
    _onRewardRequested(wasRwShown);
    Close(true);
}

void LevelUpPopup::OnShow()
{
    UiPopup::OnShow();
    for (const Ref<LevelUpPopupCell>& cell : _cells)
        cell->OnShow();
}

void LevelUpPopup::OnHide()
{
    UiPopup::OnHide();
    for (const Ref<LevelUpPopupCell>& cell : _cells)
        cell->OnHide();
}

void LevelUpPopup::BuildButtons(const Price& reward)
{
    // Shared by the gems and the video, so the flag it passes means "doubled", not that a video
    // was seen.
    const auto takeDouble = [this] { OnCloseButtonClicked(true); };
    const Price gems{InventoryItems::Gem, static_cast<float>(_adsContent->SkipRewardAdsPriceInGems)};

    for (const Ref<LocalizedText>& text : _multiplierTexts)
        text->SetParameters({RewardMultiplier});
    _gemsButton->BuildView(gems, takeDouble, Placement);
    // The value given here is what the video adds, not the total: for a reward of 50 it is 50 * (2
    // - 1) = 50, on top of the plain 50.
    _rewardedButton->BuildView(takeDouble, {.Placement = AdsPlacements::REWARDED_LEVEL_UP_X2,
                                            .AnalyticsPlacement = AdsPlacements::REWARDED_LEVEL_UP_X2,
                                            .RewardValue = (reward * (RewardMultiplier - 1)).WholeUnits()});
    _noThanks->BuildView([this] { OnCloseButtonClicked(false); });
    // The label shows the plain reward. It is searched for among inactive objects too, so it is
    // found even if the block is hidden at this point.
    _noThanks->Object()
        .GetComponentInChildren<LocalizedText>(Search::IncludeInactive)
        .SetParameters({reward.WholeUnits()});
}

// Covers the bar of the HUD as well as the popup and its cells.
void RegisterLevelUpComponents()
{
    RegisterComponent<LevelProgressBarHud, LevelUpPopup, LevelUpPopupCell>();
}

} // namespace Game
