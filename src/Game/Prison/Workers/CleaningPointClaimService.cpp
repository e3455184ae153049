#include "Game/Prison/Workers/CleaningPointClaimService.h"

#include <algorithm>
#include <limits>

namespace Game {

void CleaningPointClaimService::Activate(const std::string& zoneId, const CleaningPointConfig& point)
{
    if (IsPointActive(zoneId, point))
        return;
    if (std::ranges::count(_zones, zoneId) == 0)
        _zones.push_back(zoneId);

    const auto rankOf = [this](const ActivePoint& active) { return std::ranges::find(_zones, active.zoneId); };
    const ActivePoint added{&point, zoneId};
    _activePoints.insert(std::ranges::upper_bound(_activePoints, rankOf(added), {}, rankOf), added);
}

void CleaningPointClaimService::Deactivate(const std::string& zoneId, const CleaningPointConfig& point)
{
    if (std::erase_if(_activePoints, [&](const ActivePoint& active) { return active.Is(zoneId, point); }) > 0)
        _onPointDeactivated.Emit(zoneId);
}

const CleaningPointConfig* CleaningPointClaimService::ClaimClosest(Vector3 origin, const std::string& workerId,
                                                                   const std::optional<std::string>& zoneId)
{
    Release(workerId);

    ActivePoint* closest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (ActivePoint& point : _activePoints) {
        const float distance = SquaredLength(point.config->InteractionPosition - origin);
        if (point.IsFreeIn(zoneId) && distance < least) {
            closest = &point;
            least = distance;
        }
    }
    if (!closest)
        return nullptr;
    closest->claimedBy = workerId;
    return closest->config;
}

void CleaningPointClaimService::Release(const std::string& workerId)
{
    for (ActivePoint& point : _activePoints) {
        if (point.claimedBy == workerId)
            point.claimedBy.reset();
    }
}

const CleaningPointConfig* CleaningPointClaimService::ClosestOrNull(Vector3 origin) const
{
    const auto closest = std::ranges::min_element(_activePoints, {}, [&](const ActivePoint& point) {
        return SquaredLength(point.config->InteractionPosition - origin);
    });
    return closest == _activePoints.end() ? nullptr : closest->config;
}

bool CleaningPointClaimService::IsClaimed(const CleaningPointConfig& point) const
{
    return std::ranges::any_of(
        _activePoints, [&](const ActivePoint& active) { return active.claimedBy && active.config->ID == point.ID; });
}

bool CleaningPointClaimService::HasUnclaimedPoint(const std::optional<std::string>& zoneId) const
{
    return std::ranges::any_of(_activePoints, [&](const ActivePoint& active) { return active.IsFreeIn(zoneId); });
}

bool CleaningPointClaimService::IsPointActive(const std::string& zoneId, const CleaningPointConfig& point) const
{
    return std::ranges::any_of(_activePoints, [&](const ActivePoint& active) { return active.Is(zoneId, point); });
}

} // namespace Game
