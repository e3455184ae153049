#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Container/Inject.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"

namespace Game {

class CostHistoryService;
class IAPShopService;
struct IAPShopCardConfigMiniBase;
struct IAPShopCardConfigMiniHard;
struct IAPShopCardConfigMiniSoft;
struct ProductsContent;

/// One pack in a group: its picture and amount, perhaps a ribbon, and how much better a deal it is.
class IAPShopCardViewMiniBase : public Component {
protected:
    void ShowPack(const IAPShopCardConfigMiniBase& config, std::string_view amount);

    Inject<IAPShopService> _shop;

private:
    Ref<LocalizedText> _header;
    Ref<Image> _illustration;
    Ref<Image> _profit;
    Ref<LocalizedText> _profitText;
    Ref<SceneObject> _tag;
    Ref<LocalizedText> _tagText;
    /// How far up the picture moves under a ribbon.
    float _tagActiveIconShift = 0;

    BOOST_DESCRIBE_CLASS(IAPShopCardViewMiniBase, (Component), (), (),
                         (_header, _illustration, _profit, _profitText, _tag, _tagText, _tagActiveIconShift))
};

/// A pack from the store.
class IAPShopCardViewMiniHard final : public IAPShopCardViewMiniBase {
public:
    void BuildView(const IAPShopCardConfigMiniHard& config, const std::string& placement);

private:
    Ref<Button> _buyButton;
    Inject<const ProductsContent> _products;

    BOOST_DESCRIBE_CLASS(IAPShopCardViewMiniHard, (IAPShopCardViewMiniBase), (), (), (_buyButton))
};

/// Money for gems. It grows with the prices that the player has met.
class IAPShopCardViewMiniSoft final : public IAPShopCardViewMiniBase {
public:
    /// `placement` and `cellId` are for analytics.
    void BuildView(const IAPShopCardConfigMiniSoft& config, const std::string& placement, const std::string& cellId);

private:
    Ref<CurrencyButtonView> _buyButton;
    Inject<const InventoryContent> _inventoryContent;
    Inject<CostHistoryService> _costHistory;

    BOOST_DESCRIBE_CLASS(IAPShopCardViewMiniSoft, (IAPShopCardViewMiniBase), (), (), (_buyButton))
};

/// The button, a `Base/StoreButton`, shows the product's price and buys it.
void SellInShop(Button& button, IAPShopService& shop, const std::string& productId, const std::string& placement);

} // namespace Game
