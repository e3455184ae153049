#pragma once

#include "Game/Data/Map/GroupWorkersStandConfig.h"
#include "Game/Economy/Widgets/Tooltips.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandView.h"
#include "Game/World/Levels/MapEntity.h"
#include "Game/World/Stages/TooltipTrigger.h"

namespace Game {

class OfferService;
class UIRoots;

/// Where a crew is hired. It appears with the crew's feature. To whoever comes near it shows a button that opens the
/// offer, or the time left of a try. With the last level it loses both, and goes unless the content keeps it.
class GroupWorkersStandEntity final : public MapEntity {
public:
    /// Throws for a crew that this mode lacks.
    explicit GroupWorkersStandEntity(const GroupWorkersStandConfig& config);

    /// The first stand of that crew on this level.
    static GroupWorkersStandEntity* FindOrNull(const EntitySearchService& entities, std::string_view groupType);
    /// Its `StandPositions`, and none without one.
    static CrewPositions PositionsOf(const EntitySearchService& entities, std::string_view groupType);

    void Build() override;

    const std::string& GroupWorkerId() const { return _config.GroupWorkerId; }
    /// These two are null while they are not there.
    GroupWorkersStandView* View() const { return _view.Get(); }
    TooltipWithButtonAndMarker* HireTooltip() const { return _hireTooltip.Get(); }
    CrewPositions StandPositions() const { return _view ? _view->WorkersPositions() : CrewPositions(); }

private:
    void Enable();
    void BeginHiring(PlayerTriggerable& trigger);
    void HandleLevelUpdated();
    void HandleFirstTryState(FirstTryState state);
    void SetPlayerNear(bool isNear);
    void RefreshTooltips();
    FollowPositionData TooltipSpot() const { return {_view->HireTooltipRoot().Position()}; }

    Inject<GroupWorkersServiceLocator> _crews;
    Inject<OfferService> _offers;
    Inject<UIRoots> _uiRoots;

    const GroupWorkersStandConfig& _config;
    GroupWorkersService& _crew;
    Ref<GroupWorkersStandView> _view;
    /// Owns the tooltips and what drives them, until the last level is bought.
    Owned<BaseDisposable> _hiring{*this};
    Ref<TooltipWithButtonAndMarker> _hireTooltip;
    Ref<TooltipWithTimer> _timerTooltip;
    bool _isPlayerNear = false;
};

} // namespace Game
