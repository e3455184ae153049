#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <string>
#include <vector>

namespace Game {

class DestructibleObjectEntity;
class DestructibleObjectsSpawnService;
struct DestructibleObjectConfig;

/// The rubble that the stages of one zone or room have brought. The pieces belong to the spawn service, so they stay
/// when their stage goes.
class StageRubble {
public:
    void Spawn(const std::vector<DestructibleObjectConfig>& configs);

    /// Null once it is gone. For a `CurrencyReceiverConditionHelper`.
    DestructibleObjectEntity* FindOrNull(const std::string& id) const;

private:
    Inject<DestructibleObjectsSpawnService> _spawner;
    std::vector<Ref<DestructibleObjectEntity>> _pieces;
};

} // namespace Game
