#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Map/CleaningPointConfig.h"

#include <optional>

namespace Game {

/// Knows the dirty spots of all zones and who is on the way to which, so that no two cleaners go to the same. Points
/// are told apart by their ids. Where a zone may be left out, none means all of them.
class CleaningPointClaimService final : public BaseDisposable {
public:
    /// Both do nothing the second time. The record must last until its point is deactivated, which ends its claim.
    void Activate(const std::string& zoneId, const CleaningPointConfig& point);
    void Deactivate(const std::string& zoneId, const CleaningPointConfig& point);

    /// In place of the worker's present claim. Null if no point is free. Of two equally near, it is the one
    /// that is listed first.
    const CleaningPointConfig* ClaimClosest(Vector3 origin, const std::string& workerId,
                                            const std::optional<std::string>& zoneId);
    void Release(const std::string& workerId);

    /// In any zone, claimed or not.
    const CleaningPointConfig* ClosestOrNull(Vector3 origin) const;
    bool IsClaimed(const CleaningPointConfig& point) const;
    bool HasUnclaimedPoint(const std::optional<std::string>& zoneId) const;
    bool IsPointActive(const std::string& zoneId, const CleaningPointConfig& point) const;

    /// With the id of the zone.
    const Subject<std::string>& OnPointDeactivated() const { return _onPointDeactivated; }

private:
    struct ActivePoint {
        const CleaningPointConfig* config;
        std::string zoneId;
        std::optional<std::string> claimedBy{};

        bool Is(const std::string& zone, const CleaningPointConfig& point) const
        {
            return config->ID == point.ID && zoneId == zone;
        }
        bool IsFreeIn(const std::optional<std::string>& zone) const { return !claimedBy && (!zone || zoneId == zone); }
    };

    /// In the order in which they first got dirty.
    std::vector<std::string> _zones;
    /// Zone by zone, each in the order of activation.
    std::vector<ActivePoint> _activePoints;
    Subject<std::string> _onPointDeactivated{*this};
};

} // namespace Game
