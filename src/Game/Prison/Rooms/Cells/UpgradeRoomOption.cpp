/*
 * Fills one card and wires its buttons. BuildView shows the content first, then binds the buttons
 * that the card's type has, the preview tap and the selection marker. A choice leaves the card as
 * a ClaimType handed to the caller's callback, and the card keeps no record of it.
 */
#include "Game/Prison/Rooms/Cells/UpgradeRoomOption.h"

#include "Engine/Canvas/Sprite.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/InventoryItems.h"

namespace Game {

void UpgradeOptionRewardCell::BuildView(const AssetLink<Sprite>& icon, const std::string& text)
{
    _image->SetSprite(icon.Path());
    SetImageSize(icon.GetAsset()->Size());
    _text->SetValue(text);
}

void UpgradeOptionRewardCell::SetImageSize(Vector2 spriteSize)
{
    // The larger overshoot divides both sides, which keeps the proportions, and the 1 stops a
    // small picture from growing. In a box of 100 by 100, a sprite of 200 by 150 gives 2 and 1.5
    // and becomes 100 by 75, while one of 50 by 40 stays as it is. The result replaces the box, so
    // a second call would measure against the first picture.
    const Vector2 excess = spriteSize / _layoutElement->PreferredSize();
    _layoutElement->SetPreferredSize(spriteSize / std::max({excess.x, excess.y, 1.f}));
}

void UpgradeRoomOption::BuildView(const ReactiveProperty<std::string>& previewedOption,
                                  const SetUpVisualOptionData& data, const Choose& onChoose,
                                  std::function<void()> onPreview)
{
    ShowContent(data);
    if (data.OptionRwType == OptionRwType::Premium)
        InitRewardButtons(onChoose);
    else
        _createButton->OnClick().Subscribe(*this, [onChoose] { onChoose(ClaimType::Soft); });

    _previewButton->OnClick().Subscribe(*this, std::move(onPreview));
    // The id is copied, because the subscription outlives the referenced data.
    previewedOption.Subscribe(*this,
                              [this, id = data.Id](const auto& shown) { _selectionMarker->SetActive(shown == id); });
}

void UpgradeRoomOption::ShowContent(const SetUpVisualOptionData& data)
{
    const OptionBackgroundConfig& look = GetEntry(
        _backgrounds, data.OptionRwType, &OptionBackgroundConfig::OptionRwType, "UpgradeRoomOption.backgrounds");
    _background->SetSprite(look.Background.Path());
    _icon->SetSprite(data.Icon.Path());
    _rewardsRoot->SetActive(!data.Rewards.empty());
    for (const auto& [icon, text] : data.Rewards)
        Instantiate<UpgradeOptionRewardCell>(*this, _rewardCell, *_rewardsRoot)->BuildView(icon, text);
}

void UpgradeRoomOption::InitRewardButtons(const Choose& onChoose)
{
    // Both buttons share this callback, so a choice paid in gems is reported as Rv too.
    const auto claim = [onChoose] { onChoose(ClaimType::Rv); };
    const Price gems{InventoryItems::Gem, static_cast<float>(_adsContent->SkipRewardAdsPriceInGems)};
    _gemsButton->BuildView(gems, claim, "cell");
    _rewardedButton->BuildView(claim, {.Placement = AdsPlacements::REWARDED_CELL_UPGRADE,
                                       .AnalyticsPlacement = AdsPlacements::REWARDED_CELL_UPGRADE});
}

} // namespace Game
