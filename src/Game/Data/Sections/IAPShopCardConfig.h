#pragma once

#include "Game/Data/Values/Price.h"
#include "Game/Data/Values/RewardInfo.h"
#include "Toolkit/AssetResources/AssetLink.h"
#include "Toolkit/AssetResources/AssetSpriteInAtlasLink.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

/// One card of the shop.
struct IAPShopCardConfigBase {
    virtual ~IAPShopCardConfigBase() = default;

    virtual std::string Id() const;
    virtual const AssetLink<Template>& CardTemplate() const = 0;

    /// The products of the store that it sells.
    virtual std::vector<std::string> GetIAPIds() const = 0;
};
BOOST_DESCRIBE_STRUCT(IAPShopCardConfigBase, (), ())

/// One pack on a group's card.
struct IAPShopCardConfigMiniBase {
    AssetSpriteInAtlasLink IllustrationLink;
    /// How much better a deal it is. 0 shows nothing.
    float Profit = 0;
    AssetSpriteInAtlasLink ProfitIconLink;
    /// The key of the text on its ribbon. Empty for none.
    std::string TagLocalization;
};
BOOST_DESCRIBE_STRUCT(IAPShopCardConfigMiniBase, (), (IllustrationLink, Profit, ProfitIconLink, TagLocalization))

/// Gems for real money.
struct IAPShopCardConfigMiniHard : IAPShopCardConfigMiniBase {
    std::string ProductID;
};
BOOST_DESCRIBE_STRUCT(IAPShopCardConfigMiniHard, (IAPShopCardConfigMiniBase), (ProductID))

/// Money for gems.
struct IAPShopCardConfigMiniSoft : IAPShopCardConfigMiniBase {
    Game::Price Price;
    CoefficientRewardInfo Reward;
};
BOOST_DESCRIBE_STRUCT(IAPShopCardConfigMiniSoft, (IAPShopCardConfigMiniBase), (Price, Reward))

struct IAPShopCardConfigGroupHard final : IAPShopCardConfigBase {
    std::string HeaderTextKey;
    std::vector<IAPShopCardConfigMiniHard> NestedCards;

    const AssetLink<Template>& CardTemplate() const override;
    std::vector<std::string> GetIAPIds() const override;
};
BOOST_DESCRIBE_STRUCT(IAPShopCardConfigGroupHard, (IAPShopCardConfigBase), (HeaderTextKey, NestedCards))

struct IAPShopCardConfigGroupSoft final : IAPShopCardConfigBase {
    std::vector<IAPShopCardConfigMiniSoft> NestedCards;

    const AssetLink<Template>& CardTemplate() const override;
    std::vector<std::string> GetIAPIds() const override { return {}; }
};
BOOST_DESCRIBE_STRUCT(IAPShopCardConfigGroupSoft, (IAPShopCardConfigBase), (NestedCards))

struct IAPShopCardConfigNoAds final : IAPShopCardConfigBase {
    std::string ProductID;

    const AssetLink<Template>& CardTemplate() const override;
    std::vector<std::string> GetIAPIds() const override { return {ProductID}; }
};
BOOST_DESCRIBE_STRUCT(IAPShopCardConfigNoAds, (IAPShopCardConfigBase), (ProductID))

struct IAPShopCardConfigToolBooster final : IAPShopCardConfigBase {
    std::string ProductID;
    std::string HeaderTextKey;
    std::string DescriptionTextKey;
    AssetLink<Template> CardTemplateSelect;

    /// Ends with the last word of the product's id: "IAPShopCardConfigToolBoosterHammer".
    std::string Id() const override;
    const AssetLink<Template>& CardTemplate() const override { return CardTemplateSelect; }
    std::vector<std::string> GetIAPIds() const override { return {ProductID}; }
};
BOOST_DESCRIBE_STRUCT(IAPShopCardConfigToolBooster, (IAPShopCardConfigBase),
                      (ProductID, HeaderTextKey, DescriptionTextKey, CardTemplateSelect))

void RegisterShopCardKinds();

} // namespace Game
