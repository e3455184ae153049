#pragma once

#include "Game/Base/ILevelStateFixer.h"
#include "Game/Prison/Workers/Offers/WorkersForHire.h"

namespace Game {

/// NOT BUILT YET. Keeps one service for each group of workers.
class GroupWorkersServiceLocator final : public ILevelStateFixer, public ICrewsForHire {
public:
    void FixState() override {}
    const ICrewForHire* CrewOrNull(const std::string&) const override { return nullptr; }
};

} // namespace Game
