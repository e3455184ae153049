#pragma once

#include "Engine/Container/Container.h"
#include "Game/Prison/Workers/Offers/WorkersForHire.h"

namespace Game {

/// NOT BUILT YET. Knows which production workers are hired.
class ProductionWorkersService final : public IInitializable, public IWorkersForHire {
public:
    void Initialize() override {}
    const IWorkerForHire* WorkerOrNull(const std::string&) const override { return nullptr; }
    void RequestDemoShow(const std::string&) override {}
};

} // namespace Game
