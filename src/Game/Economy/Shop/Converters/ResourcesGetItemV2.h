#pragma once

#include "Game/Economy/Shop/Converters/ResourcesGetItem.h"

namespace Game {

class IItemSearch;
struct AdsContent;

/// A row of the second and third version. Where one unit is worth more than a video, it offers to find the item
/// instead.
class ResourcesGetItemV2 final : public ResourcesGetItem {
public:
    void BuildView(const Price& neededResource) override;

private:
    void HandleFind();

    /// One of the two is shown.
    Ref<SceneObject> _rewardedRoot;
    Ref<SceneObject> _findRoot;
    Ref<LocalizedText> _findCountText;
    Ref<Button> _findButton;

    Inject<const AdsContent> _adsContent;
    Inject<IItemSearch> _search;

    BOOST_DESCRIBE_CLASS(ResourcesGetItemV2, (ResourcesGetItem), (), (),
                         (_rewardedRoot, _findRoot, _findCountText, _findButton))
};

} // namespace Game
