#include "Game/Economy/Shop/Converters/ResourcesGetItemV2.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Economy/Shop/Converters/IItemSearch.h"
#include "Game/Economy/Shop/ResourceConverterService.h"
#include "Lumeno/Lumeno.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void ResourcesGetItemV2::BuildView(const Price& neededResource)
{
    ResourcesGetItem::BuildView(neededResource);
    const bool isFindMode =
        _converter->CalculateGemsAmount(neededResource.id, 1) > _adsContent->SkipRewardAdsPriceInGems;
    _rewardedRoot->SetActive(!isFindMode);
    _findRoot->SetActive(isFindMode);
    _findCountText->SetValue(IntExtends::ToFormatNumber(neededResource.WholeUnits()));
    _findButton->OnClick().Subscribe(*this, [this] { HandleFind(); });
}

void ResourcesGetItemV2::HandleFind()
{
    Lumeno::trackClick("resources_get", "find_resources_click");
    _search->FindWithHidingPopups(HardReward().id);
}

} // namespace Game
