/*
 * Keeps the popup's widgets, the services behind its banner and the data of the current offer.
 * BuildView sets that data, and OnShow and the button handlers read it; before that it holds
 * defaults, with no banner and no callback.
 */
#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Economy/Hud/PopupWithCounters.h"
#include "Game/World/Gear/ToolBoosterPopupData.h"

namespace Engine {
class Image;
}

namespace Game {

class CurrencyButtonView;
class InventoryService;
class LocalizedText;
class OfferService;
class RewardedButtonView;
struct ProductsContent;

/// Offers one run of a booster, and on a banner the product that makes it last. The free run can't be declined.
class ToolBoosterPopup final : public PopupWithCounters {
public:
    // Takes the data by value and moves it in, so the popup owns the callback.
    void BuildView(ToolBoosterPopupData data);
    // Closes the popup instead if a banner was asked for and the lasting item is already owned.
    void OnShow() override;

    Button& FreeButton() const { return *_freeButton; }

private:
    void BuildButtons();
    void BuildBanner();
    void ReportUse(BoosterUseType useType);

    Ref<LocalizedText> _headerText;
    Ref<LocalizedText> _descriptionText;
    Ref<Image> _illustration;
    // Each of them shows the same run length.
    std::vector<Ref<LocalizedText>> _durationTexts;
    // Active for a paid run, as _freeLayout is for a free one; never both.
    Ref<SceneObject> _rewardedLayout;
    Ref<CurrencyButtonView> _gemButton;
    Ref<RewardedButtonView> _rewardedButton;
    Ref<SceneObject> _freeLayout;
    Ref<Button> _freeButton;
    // Hidden unless an available offer sells the lasting item.
    Ref<SceneObject> _bannerRoot;
    Ref<SceneObject> _toolIconRoot;
    Ref<LocalizedText> _bannerText;
    Ref<Button> _bannerButton;
    BOOST_DESCRIBE_CLASS(ToolBoosterPopup, (PopupWithCounters), (), (),
                         (_headerText, _descriptionText, _illustration, _durationTexts, _rewardedLayout, _gemButton,
                          _rewardedButton, _freeLayout, _freeButton, _bannerRoot, _toolIconRoot, _bannerText,
                          _bannerButton))

    Inject<ProductsContent> _products;
    Inject<InventoryService> _inventory;
    Inject<OfferService> _offers;
    // ReportUse empties its callback on the first use.
    ToolBoosterPopupData _data;
};

} // namespace Game
