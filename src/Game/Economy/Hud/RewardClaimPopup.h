#pragma once

#include "Engine/Canvas/LayoutGroup.h"
#include "Game/Economy/Hud/RewardClaimItemsFlightHandler.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Engine {
class Template;
}

namespace Game {

/// One cell for each reward, in few rows, and a button that closes it.
class RewardClaimPopup final : public UiPopup {
public:
    void Initialize(const std::vector<RewardItem>& rewards);

    /// Where the cells were when it began to hide. It can still be asked when it has closed.
    const RewardClaimItemsFlightHandler::RewardPositions& GetRewardsPositions() const { return _positions; }

    void OnShow() override;
    void OnHide() override;

private:
    /// How many cells each row takes.
    std::vector<int> PlanRows(const std::vector<RewardItem>& rewards) const;
    /// Of each of so many cells that fill a row.
    float WidestCell(int cells) const;

    Ref<Button> _claimButton;
    Ref<RectTransform> _rowsRoot;
    std::shared_ptr<const Template> _rowTemplate;
    int _maxRowsCount = 2;
    float _showDelayBetweenItems = 0.075f;

    /// Both in the order of the rewards.
    std::vector<Ref<SceneObject>> _cells;
    RewardClaimItemsFlightHandler::RewardPositions _positions;

    BOOST_DESCRIBE_CLASS(RewardClaimPopup, (UiPopup), (), (),
                         (_claimButton, _rowsRoot, _rowTemplate, _maxRowsCount, _showDelayBetweenItems))
};

} // namespace Game
