#include "Support/Player/Deeds/Build.h"

#include "Engine/Scene/Scene.h"
#include "Game/World/Guide/NavigationPath.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipResourcesPanel.h"
#include "Game/World/Stages/ResourcePanelView.h"

namespace Game::Deeds {

namespace {

/// From the middle of a site's zone. Its tooltip is open by then.
constexpr float AtTheSite = 1;
/// Where the building itself stands in the middle, he stops as soon as he sees the tooltip.
constexpr float BesideTheSite = 2.8f;
/// In seconds.
constexpr double PatienceAtTooltip = 2;
constexpr double BetweenVisits = 10;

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

    // It opens only nearby, and to look for it is dear.
    const bool isNear = _body.DistanceTo(*place) <= BesideTheSite;
    auto* tooltip = isNear ? Scene::Current().FindComponentOrNull<KeyUpgradeTooltip>() : nullptr;
    const bool isSolid = !NavMeshHelper::IsOnNavMesh(*place, AtTheSite / 2);
    if (_body.DistanceTo(*place) > (isSolid && tooltip ? BesideTheSite : AtTheSite)) {
        // He has seen what it lacks, and gives himself time to earn that.
        if (_body.Now() < _nextVisit)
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
        _nextVisit = _body.Now() + BetweenVisits;
        return false;
    }
    return true;
}

} // namespace Game::Deeds
