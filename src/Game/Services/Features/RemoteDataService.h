#pragma once

#include "Game/Data/Sections/DestructibleObjectData.h"

#include <map>
#include <string>
#include <vector>

namespace Game {

struct ContentProvider;

/// What the remote configuration holds beside the sections. It is read once, at the start.
class RemoteDataService {
public:
    explicit RemoteDataService(const ContentProvider& contentProvider) : _contentProvider(contentProvider) {}

    /// Where a text is missing the shipped value is used, and so it is, with an error in the log, for a broken one.
    /// Throws for a feature that is to be fetched under a name that the remote configuration does not have.
    void Initialize();

    /// By offer id. An offer that is not listed is off, and without the remote text all are.
    const std::map<std::string, bool>& OffersAvailability() const { return _offersAvailability; }
    const std::vector<DestructibleObjectData>& DestructibleObjects() const { return _destructibleObjects; }

    /// A kind that the remote list lacks, or gives no health, is logged and taken from the shipped one. Throws if that
    /// lacks it too.
    const DestructibleObjectData& GetDestructibleObject(const std::string& kind);

private:
    void FillFeatureConfigs() const;

    const ContentProvider& _contentProvider;
    std::map<std::string, bool> _offersAvailability;
    std::vector<DestructibleObjectData> _destructibleObjects;
    std::map<std::string, DestructibleObjectData> _shippedStandIns;
};

} // namespace Game
