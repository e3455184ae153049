#include "Game/Data/Sections/IAPShopCardConfig.h"

#include "Engine/Core/TypeName.h"
#include "Engine/Records/Kinds.h"
#include "Game/ResourceMap/Shared_UI/IAPShopCardViewGroup.h"
#include "Game/ResourceMap/Shared_UI/IAPShopCardViewNoAds.h"

#include <algorithm>
#include <cctype>

namespace Game {

std::string IAPShopCardConfigBase::Id() const
{
    return TypeName(typeid(*this));
}

const AssetLink<Template>& IAPShopCardConfigGroupHard::CardTemplate() const
{
    return ResourceMap::Shared_UI::IAPShopCardViewGroup;
}

std::vector<std::string> IAPShopCardConfigGroupHard::GetIAPIds() const
{
    std::vector<std::string> ids;
    for (const IAPShopCardConfigMiniHard& pack : NestedCards)
        ids.push_back(pack.ProductID);
    return ids;
}

const AssetLink<Template>& IAPShopCardConfigGroupSoft::CardTemplate() const
{
    return ResourceMap::Shared_UI::IAPShopCardViewGroup;
}

const AssetLink<Template>& IAPShopCardConfigNoAds::CardTemplate() const
{
    return ResourceMap::Shared_UI::IAPShopCardViewNoAds;
}

std::string IAPShopCardConfigToolBooster::Id() const
{
    std::string word = ProductID.substr(ProductID.rfind('_') + 1);
    if (std::ranges::any_of(word, [](unsigned char letter) { return std::islower(letter); })) {
        std::ranges::transform(word, word.begin(), [](unsigned char letter) { return std::tolower(letter); });
        word[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(word[0])));
    }
    return IAPShopCardConfigBase::Id() + word;
}

void RegisterShopCardKinds()
{
    RegisterKind<IAPShopCardConfigBase, IAPShopCardConfigGroupHard, IAPShopCardConfigGroupSoft, IAPShopCardConfigNoAds,
                 IAPShopCardConfigToolBooster>();
}

} // namespace Game
