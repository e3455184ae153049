/*
 * Keeps one list of active points, each with the worker who has claimed it, and answers every
 * question by running through it. Activation adds an entry, a claim writes the worker's id into a
 * free one, and deactivation removes the entry together with its claim. A cleaner at work learns
 * of that when `IsClaimed` turns false. The order of the list settles ties between equally near
 * points.
 */
#include "Game/Prison/Workers/CleaningPointClaimService.h"

#include "Game/Base/DistanceExtensions.h"

namespace Game {

void CleaningPointClaimService::Activate(const std::string& zoneId, const CleaningPointConfig& point)
{
    if (IsPointActive(zoneId, point))
        return;
    // A zone keeps its place even when its last point goes. It is added before any rank is taken,
    // since ranks are iterators into this list and `push_back` may invalidate them.
    if (std::ranges::count(_zones, zoneId) == 0)
        _zones.push_back(zoneId);

    const auto rankOf = [this](const ActivePoint& active) { return std::ranges::find(_zones, active.zoneId); };
    const ActivePoint added{&point, zoneId};
    // With zones [A, B] and points [A1, B1], a new A2 goes before the first entry of a higher
    // rank, B1, which gives [A1, A2, B1].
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
    // Released first, his present point counts as free and may be chosen again. If no point is
    // free, he is left without a claim.
    Release(workerId);

    // The search runs over pointers to the entries, because the claim has to be written into the
    // one that is found.
    const auto addressOf = [](ActivePoint& point) { return &point; };
    const auto isFree = [&](const ActivePoint* point) { return point->IsFreeIn(zoneId); };
    const auto positionOf = [](const ActivePoint* point) { return point->config->InteractionPosition; };
    auto free = _activePoints | std::views::transform(addressOf) | std::views::filter(isFree);
    const auto closest = DistanceExtensions::GetClosest(free, positionOf, origin);
    if (!closest)
        return nullptr;
    (*closest)->claimedBy = workerId;
    return (*closest)->config;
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
    const auto points = _activePoints | std::views::transform(&ActivePoint::config);
    return DistanceExtensions::GetClosest(points, &CleaningPointConfig::InteractionPosition, origin).value_or(nullptr);
}

bool CleaningPointClaimService::IsClaimed(const CleaningPointConfig& point) const
{
    // Neither the zone nor the claimant is compared: a claimed entry with this id in any zone
    // counts.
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
