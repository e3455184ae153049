#pragma once

#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Workers/Crews/IGroupWorkerEnvironment.h"

namespace Game {

/// NOT BUILT YET. Where expedition workers stand, and what they look like.
class ExpeditionWorkerEnvironment final : public IGroupWorkerEnvironment {
public:
    std::string_view GroupType() const override { return GroupWorkerIds::Expedition; }
    CrewPositions GetStandPositions() const override { return {}; }
    CrewPositions GetPurchasedPositions() const override { return {}; }
    AssetLink<Template> GetWorkerTemplate() const override { return {}; }
};

} // namespace Game
