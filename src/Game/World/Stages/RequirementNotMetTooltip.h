#pragma once

#include "Engine/Canvas/Image.h"
#include "Game/Services/Screens/BaseTooltip.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Game {

/// Shows what must be found before a place can be used: an item, or a worker.
class RequirementNotMetTooltip final : public BaseTooltip {
public:
    void BuildView(const AssetLink<Sprite>& icon, FollowLogicData followData)
    {
        AddFollowLogic(std::move(followData));
        _icon->SetSprite(icon.Path());
        OnShow();
    }

private:
    Ref<Image> _icon;

    BOOST_DESCRIBE_CLASS(RequirementNotMetTooltip, (BaseTooltip), (), (), (_icon))
};

} // namespace Game
