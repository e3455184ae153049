#include "Game/Economy/Shop/Cards/IAPShopCardViews.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/IAPShopCardConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Shop/Cards/IAPShopCardViewMini.h"
#include "Game/ResourceMap/Shared_UI/IAPCardRewardCellConsumable.h"
#include "Game/ResourceMap/Shared_UI/IAPCardRewardCellNoAds.h"
#include "Game/ResourceMap/Shared_UI/IAPShopCardViewMiniHard.h"
#include "Game/ResourceMap/Shared_UI/IAPShopCardViewMiniSoft.h"

namespace Game {
namespace {

const AssetLink<Template>& CellTemplateOf(const RewardItem& reward)
{
    switch (reward.InventoryType()) {
    case InventoryType::Currency:
    case InventoryType::Resource: return ResourceMap::Shared_UI::IAPCardRewardCellConsumable;
    case InventoryType::IAP: return ResourceMap::Shared_UI::IAPCardRewardCellNoAds;
    default: throw std::out_of_range("A card of the shop can't show '" + reward.ID() + "'");
    }
}

} // namespace

void IAPShopCardViewGroup::BuildView(std::string_view headerKey, const std::string& placement,
                                     const std::vector<IAPShopCardConfigMiniHard>& packs)
{
    _header->SetValue(headerKey);
    for (const IAPShopCardConfigMiniHard& pack : packs)
        Instantiate<IAPShopCardViewMiniHard>(*this, ResourceMap::Shared_UI::IAPShopCardViewMiniHard, *_cardsRoot)
            ->BuildView(pack, placement);
}

void IAPShopCardViewGroup::BuildView(std::string_view headerKey, const std::vector<IAPShopCardConfigMiniSoft>& packs)
{
    _header->SetValue(headerKey);
    int number = 0;
    for (const IAPShopCardConfigMiniSoft& pack : packs)
        Instantiate<IAPShopCardViewMiniSoft>(*this, ResourceMap::Shared_UI::IAPShopCardViewMiniSoft, *_cardsRoot)
            ->BuildView(pack, "soft_offer", std::to_string(++number));
}

void IAPShopCardViewNoAds::BuildView(const IAPShopCardConfigNoAds& config, const std::string& placement)
{
    SellInShop(*_buyButton, *_shop, config.ProductID, placement);
    for (const RewardInfo& info : _products->GetProduct(config.ProductID).Rewards) {
        const RewardItem reward = _inventoryContent->GetRewardItem(info);
        Instantiate<IAPCardRewardCell>(*this, CellTemplateOf(reward), *_rewardsRoot)->BuildView(reward);
    }
}

void IAPShopCardViewToolBooster::BuildView(const IAPShopCardConfigToolBooster& config, const std::string& placement)
{
    SellInShop(*_buyButton, *_shop, config.ProductID, placement);
    _header->SetValue(config.HeaderTextKey);
    _description->SetValue(config.DescriptionTextKey);
    _toolIcon->BuildView({});
}

void IAPCardRewardCell::BuildView(const RewardItem& reward)
{
    _icon->SetSprite(reward.IconLink().Path());
    SetText(reward);
}

void IAPCardRewardCellConsumable::SetText(const RewardItem& reward)
{
    _amountText->SetValue(reward.FormattedValue());
    _nameText->SetValue(reward.Name());
}

} // namespace Game
