#include "Game/Data/Sections/IAPShopCardConfig.h"

#include "Engine/Records/Kinds.h"

namespace Game {

IAPShopCardConfigBase::~IAPShopCardConfigBase() = default;

void RegisterShopCardKinds()
{
    RegisterKind<IAPShopCardConfigBase, IAPShopCardConfigGroupHard, IAPShopCardConfigGroupSoft, IAPShopCardConfigNoAds,
                 IAPShopCardConfigToolBooster>();
}

} // namespace Game
