#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace Game {

class DestructibleObjectEntity;
class EntitySearchService;
class ExpeditionApproachPointCalculator;
struct ExpeditionsContent;

struct ExpeditionTarget {
    /// Empty a while after it has broken.
    Ref<DestructibleObjectEntity> Entity;
    /// Where the worker stands to break it.
    Vector3 ApproachPosition;
};

/// Shares out the rubble among the workers. Each claims what lies round his target, which the others then take only if
/// nothing else is left. They turn to thorns last, and leave chests to the player.
class ExpeditionWorkersTargetService final : public BaseDisposable {
public:
    ExpeditionWorkersTargetService(const EntitySearchService& entities, const ExpeditionsContent& content,
                                   const ExpeditionApproachPointCalculator& calculator);

    std::optional<ExpeditionTarget> GetTarget(const std::string& workerId, Vector3 workerPos);
    /// The nearest piece ahead, whoever has claimed it.
    std::optional<ExpeditionTarget> FindTargetInForwardCone(Vector3 workerPos, Vector3 direction);
    /// For the rest of this expedition.
    void MarkUnreachable(const DestructibleObjectEntity& entity);

private:
    using Pieces = std::vector<Ref<DestructibleObjectEntity>>;

    const Pieces& AllPieces();
    bool IsAvailable(const Ref<DestructibleObjectEntity>& entity) const;
    template <class Filter>
    DestructibleObjectEntity* NearestOrNull(const Pieces& pieces, Vector3 position, Filter filter) const;
    DestructibleObjectEntity* FindTargetEntity(const std::string& workerId, Vector3 workerPos);
    void ClaimObjectsInRadius(const std::string& workerId, Vector3 center);
    void ReleaseClaims(const std::string& workerId);
    /// A piece without a spot to stand on is given up.
    std::optional<ExpeditionTarget> Approach(DestructibleObjectEntity& entity, Vector3 workerPos);

    const EntitySearchService& _entities;
    const ExpeditionsContent& _content;
    const ExpeditionApproachPointCalculator& _calculator;

    /// Listed anew when an entity has come. A walking worker looks through them in every frame.
    std::optional<Pieces> _allPieces;
    /// The sets hold the pieces' bits.
    struct Claim {
        Pieces pieces;
        std::vector<int> bits;
    };
    std::map<std::string, Claim> _claims;
    std::set<int> _allClaimed;
    std::set<int> _unreachable;
};

} // namespace Game
