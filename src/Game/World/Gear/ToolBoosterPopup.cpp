/*
 * Fills the popup from its data and reports the player's choice through one callback. BuildView
 * stores the data before anything else, because all later steps read it, and ends with OnShow,
 * which may close the popup again. The gem, video and free buttons all lead to ReportUse, which
 * passes on the first choice alone.
 */
#include "Game/World/Gear/ToolBoosterPopup.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

void ToolBoosterPopup::BuildView(ToolBoosterPopupData data)
{
    _data = std::move(data);
    BuildFrame();
    _headerText->SetValue(_data.HeaderLocalizedKey);
    _descriptionText->SetValue(_data.DescriptionLocalizedKey);
    _illustration->SetSprite(_data.IllustrationSpriteLink.Path());
    for (const Ref<LocalizedText>& text : _durationTexts)
        text->SetValue(LocalizeHelper::SecondsToString(_data.BoosterDuration));
    BuildButtons();
    BuildBanner();
    OnShow();
}

void ToolBoosterPopup::OnShow()
{
    // Once the lasting item is owned there is nothing left to sell. Data that asks for no banner
    // skips this check and shows the popup in any case.
    if (_data.IsBannerNeeded && _inventory->HasItem(_data.ToolBoosterRewardId))
        InstantClose();
    else
        PopupWithCounters::OnShow();
}

void ToolBoosterPopup::BuildButtons()
{
    // Only RV and Free have a layout; any other type would hide both, and the close button with
    // them.
    const bool isPaid = _data.BoosterUseType == BoosterUseType::RV;
    _rewardedLayout->SetActive(isPaid);
    _closeButton->Object().SetActive(isPaid);
    _freeLayout->SetActive(_data.BoosterUseType == BoosterUseType::Free);

    _gemButton->BuildView(
        {InventoryItems::Gem, static_cast<float>(_data.GemCost)}, [this] { ReportUse(BoosterUseType::Hard); },
        _data.GemsPlacement);
    _rewardedButton->BuildView([this] { ReportUse(BoosterUseType::RV); },
                               {.Placement = _data.AdsPlacement, .AnalyticsPlacement = _data.AdsPlacement});
    _freeButton->OnClick().Subscribe(*this, [this] { ReportUse(BoosterUseType::Free); });
}

void ToolBoosterPopup::BuildBanner()
{
    const auto sellsIt = [this](const PurchaseProduct& product) {
        return std::ranges::count(product.Rewards, _data.ToolBoosterRewardId, &RewardInfo::ID) > 0;
    };
    // Takes the first product in content order that has the lasting item among its rewards.
    const auto product = std::ranges::find_if(_products->Products, sellsIt);
    // The comparison with the end must stay before IsOfferAvailable, which reads the product
    // through the iterator.
    const bool isShown = _data.IsBannerNeeded && _data.BoosterUseType == BoosterUseType::RV &&
                         product != _products->Products.end() && _offers->IsOfferAvailable(product->ProductID);
    _bannerRoot->SetActive(isShown);
    if (!isShown)
        return;

    // The sprite link is empty, as ToolBoosterRewardItemCell ignores it.
    Instantiate(*this, _data.ToolIconTemplate, *_toolIconRoot)->GetComponent<IRewardItemCell>().BuildView({});
    _bannerText->SetValue(_data.BannerHeaderLocalizedKey);
    // The handler runs long after this method, so it keeps its own copy of the id.
    _bannerButton->OnClick().Subscribe(
        *this, [this, id = product->ProductID] { _offers->ForceShowOffer(id, true, OfferSource::ToolBoosterPopup); });
}

void ToolBoosterPopup::ReportUse(BoosterUseType useType)
{
    _gemButton->SetInteractable(false);
    // The callback is taken out before it runs, so a second press, on whichever button, finds it
    // empty and does nothing. The local copy also stays alive if the report closes the popup.
    if (const auto report = std::exchange(_data.OnBoosterUsed, {}))
        report(useType);
}

} // namespace Game
