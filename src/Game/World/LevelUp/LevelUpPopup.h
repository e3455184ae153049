#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Sections/LevelUpContent.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Engine {
class Image;
}

namespace Game {

class CurrencyButtonView;
class IAudioService;
class LocalizedText;
class NoThanksBlockView;
class RewardedButtonView;
class UICountersFactory;
struct AdsContent;
struct InventoryContent;

/// One thing that a new level brings. The cells of a row pop up one after another.
class LevelUpPopupCell final : public UiItemBase {
public:
    void BuildView(const ResultIconConfig& config);
    void OnShow() override;

private:
    Ref<Image> _icon;
    Ref<LocalizedText> _nameText;
    Ref<SceneObject> _animationRoot;
    float _delayBetweenItems = 0;

    BOOST_DESCRIBE_CLASS(LevelUpPopupCell, (UiItemBase), (), (), (_icon, _nameText, _animationRoot, _delayBetweenItems))
};

/// Shows a new level, what it brings, and its reward, which gems or a video double. It grants nothing itself.
class LevelUpPopup final : public UiPopup {
public:
    static constexpr int RewardMultiplier = 2;
    /// For analytics, of the reward and of the gems.
    static constexpr const char* Placement = "level_up";

    /// `onRewardRequested` is called at most once, just before the popup closes.
    void BuildView(const std::vector<ResultIconConfig>& pictures, const Price& reward, int level,
                   std::function<void(bool isDoubled)> onRewardRequested);

    Vector3 RewardFlyStartPoint() const;
    void OnCloseButtonClicked(bool wasRwShown);

    void OnShow() override;
    void OnHide() override;

private:
    void BuildButtons(const Price& reward);

    Ref<LocalizedText> _levelText;
    Ref<SceneObject> _counterRoot;
    Ref<SceneObject> _unlockedBlock;
    Ref<SceneObject> _cellsRoot;
    Ref<SceneObject> _rewardsRoot;
    std::vector<Ref<LocalizedText>> _multiplierTexts;
    Ref<CurrencyButtonView> _gemsButton;
    Ref<RewardedButtonView> _rewardedButton;
    Ref<NoThanksBlockView> _noThanks;

    std::vector<Ref<LevelUpPopupCell>> _cells;
    std::function<void(bool)> _onRewardRequested;

    Inject<InventoryContent> _items;
    Inject<AdsContent> _adsContent;
    Inject<IAudioService> _audio;
    Inject<UICountersFactory> _counters;

    BOOST_DESCRIBE_CLASS(LevelUpPopup, (UiPopup), (OnCloseButtonClicked), (),
                         (_levelText, _counterRoot, _unlockedBlock, _cellsRoot, _rewardsRoot, _multiplierTexts,
                          _gemsButton, _rewardedButton, _noThanks))
};

void RegisterLevelUpComponents();

} // namespace Game
