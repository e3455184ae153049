#include "Game/Economy/Shop/Cards/IAPShopCardViewMini.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/IAPShopCardConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Shop/IAPShopService.h"
#include "Lumeno/Lumeno.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void IAPShopCardViewMiniBase::ShowPack(const IAPShopCardConfigMiniBase& config, std::string_view amount)
{
    _header->SetValue(amount);
    _illustration->SetSprite(config.IllustrationLink.Path());

    const bool hasProfit = config.Profit > 0 && config.ProfitIconLink.IsValid();
    _profit->Object().SetActive(hasProfit);
    if (hasProfit) {
        _profit->SetSprite(config.ProfitIconLink.Path());
        _profitText->SetValue(IntExtends::ToFormatNumber(config.Profit));
    }

    const bool hasTag = !config.TagLocalization.empty();
    _tag->SetActive(hasTag);
    if (hasTag) {
        _tagText->SetValue(config.TagLocalization);
        auto& picture = _illustration->Object().GetComponent<RectTransform>();
        picture.SetAnchoredPosition(picture.AnchoredPosition() + Vector2(0, _tagActiveIconShift));
    }
}

void IAPShopCardViewMiniHard::BuildView(const IAPShopCardConfigMiniHard& config, const std::string& placement)
{
    ShowPack(config, std::to_string(_products->GetProduct(config.ProductID).Rewards.at(0).Value));
    SellInShop(*_buyButton, *_shop, config.ProductID, placement);
}

void IAPShopCardViewMiniSoft::BuildView(const IAPShopCardConfigMiniSoft& config, const std::string& placement,
                                        const std::string& cellId)
{
    const RewardItem reward =
        _inventoryContent->GetRewardItem({config.Reward.ID, _costHistory->GetMaxCostCoefficient(config.Reward)});
    ShowPack(config, reward.FormattedValue());
    _buyButton->BuildView(
        config.Price, [=, this] { _shop->PurchaseNonIAP({reward}, placement); }, placement,
        [=] { Lumeno::trackClick(placement, "slot_" + cellId); });
}

void SellInShop(Button& button, IAPShopService& shop, const std::string& productId, const std::string& placement)
{
    button.Object().GetComponent<IAPPriceLoader>().BuildView(productId);
    button.OnClick().Subscribe(button, [=, &shop] { shop.PurchaseIAP(productId, placement); });
}

} // namespace Game
