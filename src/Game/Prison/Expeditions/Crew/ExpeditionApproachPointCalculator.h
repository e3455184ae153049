#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <optional>

namespace Game {

class DestructibleObjectEntity;
struct ExpeditionsContent;
struct ToolsContent;

/// Finds where a worker stands to break a piece.
class ExpeditionApproachPointCalculator final {
public:
    ExpeditionApproachPointCalculator(const ToolsContent& tools, const ExpeditionsContent& content)
        : _tools(tools), _content(content)
    {
    }

    /// The nearest of some spots round it, within his tool's reach, to which he can walk and from which no wall is in
    /// the way.
    std::optional<Vector3> CalculateApproachPoint(const DestructibleObjectEntity& entity, Vector3 workerPosition) const;

private:
    const ToolsContent& _tools;
    const ExpeditionsContent& _content;
};

} // namespace Game
