#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Container/Inject.h"
#include "Game/Economy/Widgets/RewardItemCell.h"

// The cards of the shop. Each `placement` is for analytics.

namespace Game {

class IAPShopService;
class RewardItem;
struct IAPShopCardConfigMiniHard;
struct IAPShopCardConfigMiniSoft;
struct IAPShopCardConfigNoAds;
struct IAPShopCardConfigToolBooster;
struct InventoryContent;
struct ProductsContent;

/// Packs under a heading.
class IAPShopCardViewGroup final : public Component {
public:
    void BuildView(std::string_view headerKey, const std::string& placement,
                   const std::vector<IAPShopCardConfigMiniHard>& packs);
    void BuildView(std::string_view headerKey, const std::vector<IAPShopCardConfigMiniSoft>& packs);

private:
    Ref<LocalizedText> _header;
    Ref<SceneObject> _cardsRoot;

    BOOST_DESCRIBE_CLASS(IAPShopCardViewGroup, (Component), (), (), (_header, _cardsRoot))
};

class IAPShopCardViewNoAds final : public Component {
public:
    void BuildView(const IAPShopCardConfigNoAds& config, const std::string& placement);

private:
    Ref<Button> _buyButton;
    Ref<SceneObject> _rewardsRoot;
    Inject<IAPShopService> _shop;
    Inject<const ProductsContent> _products;
    Inject<const InventoryContent> _inventoryContent;

    BOOST_DESCRIBE_CLASS(IAPShopCardViewNoAds, (Component), (), (), (_buyButton, _rewardsRoot))
};

class IAPShopCardViewToolBooster final : public Component {
public:
    void BuildView(const IAPShopCardConfigToolBooster& config, const std::string& placement);

private:
    Ref<Button> _buyButton;
    Ref<LocalizedText> _header;
    Ref<LocalizedText> _description;
    Ref<IRewardItemCell> _toolIcon;
    Inject<IAPShopService> _shop;

    BOOST_DESCRIBE_CLASS(IAPShopCardViewToolBooster, (Component), (), (),
                         (_buyButton, _header, _description, _toolIcon))
};

/// One reward on a card: only its picture.
class IAPCardRewardCell : public Component {
public:
    void BuildView(const RewardItem& reward);

private:
    virtual void SetText(const RewardItem&) {}

    Ref<Image> _icon;

    BOOST_DESCRIBE_CLASS(IAPCardRewardCell, (Component), (), (), (_icon))
};

/// With its amount and name.
class IAPCardRewardCellConsumable final : public IAPCardRewardCell {
    void SetText(const RewardItem& reward) override;

    Ref<LocalizedText> _amountText;
    Ref<LocalizedText> _nameText;

    BOOST_DESCRIBE_CLASS(IAPCardRewardCellConsumable, (IAPCardRewardCell), (), (), (_amountText, _nameText))
};

} // namespace Game
