#include "Support/Player/Deeds/Build.h"

#include "Game/World/Guide/NavigationPath.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipResourcesPanel.h"
#include "Game/World/Stages/ResourcePanelView.h"
#include "Support/Player/CardReading.h"

namespace Game::Deeds {

namespace {

/// From the middle of a site's zone. Its tooltip is open by then.
constexpr float AtTheSite = 1;
/// Where the building itself stands in the middle, he stops as soon as he sees the tooltip.
constexpr float BesideTheSite = 2.8f;
/// In seconds.
constexpr double PatienceAtTooltip = 2;

SceneObject* FreeButtonOrNull(KeyUpgradeTooltip& tooltip)
{
    if (tooltip.CurrentViewState() == KeyUpgradeViewState::UpgradeFinished)
        return tooltip.GetTutorialPointerPivot();
    if (tooltip.CurrentViewState() != KeyUpgradeViewState::UpgradeAvailable)
        return nullptr;
    const ResourcePanelView* row = tooltip.ResourcesPanel().GetNextAvailableResourcePanel();
    return row && row->State() == ResourcePanelState::Add ? tooltip.GetTutorialPointerPivot() : nullptr;
}

} // namespace

bool Build::TryMove()
{
    const std::optional<Vector3>& place = _lead.PointedPlace();
    if (!_lead.IsBuildingSite())
        return false;

    const bool isNear = _body.DistanceTo(*place) <= BesideTheSite;
    auto* tooltip = isNear ? ScreenReading::Tooltips().GetComponentInChildrenOrNull<KeyUpgradeTooltip>() : nullptr;
    const bool isSolid = tooltip && !NavMeshHelper::IsOnNavMesh(*place, AtTheSite / 2);
    if (_body.DistanceTo(*place) > (isSolid ? BesideTheSite : AtTheSite)) {
        // Once he has been there, the card tells him when to come again.
        if (_lead.Quest() == _seenQuest &&
            (!ScreenReading::LackingOnTheCard().empty() || ScreenReading::SecondsToWait() > 0))
            return false;
        _body.StandAt(*place);
        _arrival = _body.Now();
        return true;
    }

    if (SceneObject* button = tooltip && IsShown(tooltip->GetAnimationState()) ? FreeButtonOrNull(*tooltip) : nullptr) {
        _body.TapAfterReading(*button);
        _arrival = _body.Now();
    } else if (_body.Now() - _arrival < PatienceAtTooltip) {
        _body.StandAt(*place);
    } else {
        _seenQuest = _lead.Quest();
        return false;
    }
    return true;
}

} // namespace Game::Deeds
