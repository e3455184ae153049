/*
 * Chooses the piece of rubble that a worker goes for next, and where he stands to break it.
 * GetTarget looks in the worker's own claim, then among the other pieces, and asks the calculator
 * for a spot; a piece without one is marked and passed over from then on. Claims spread the crew
 * out, as a worker who finds a free piece reserves those around it too. FindTargetInForwardCone is
 * a separate search along his way and pays no heed to claims.
 */
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersTargetService.h"

#include "Game/Base/DistanceExtensions.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Sections/DestructibleObjectData.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionApproachPointCalculator.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {
namespace {

using DistanceExtensions::AnyRange;
using DistanceExtensions::GetClosest;

// The lists keep references to pieces that may be gone since. They must be filtered out before a
// position is read, as that dereferences the piece.
bool Exists(const Ref<DestructibleObjectEntity>& piece)
{
    return static_cast<bool>(piece);
}

} // namespace

ExpeditionWorkersTargetService::ExpeditionWorkersTargetService(const EntitySearchService& entities,
                                                               const ExpeditionsContent& content,
                                                               const ExpeditionApproachPointCalculator& calculator)
    : _entities(entities), _content(content), _calculator(calculator)
{
    // An entity of any type drops the list, which is fetched again when next needed. Nothing here
    // drops it when a piece goes, so it can hold empty references.
    _entities.OnEntityRegistered().Subscribe(*this, [this](const Ref<MapEntity>&) { _allPieces.reset(); });
}

const ExpeditionWorkersTargetService::Pieces& ExpeditionWorkersTargetService::AllPieces()
{
    if (!_allPieces)
        _allPieces = _entities.GetEntities<DestructibleObjectEntity>(TargetType::DestructibleObject);
    return *_allPieces;
}

bool ExpeditionWorkersTargetService::IsAvailable(const Ref<DestructibleObjectEntity>& entity) const
{
    // The empty reference is ruled out first, because the other conditions read the piece. The bit
    // index is what identifies a piece in the sets of unreachable and claimed ones.
    return entity && entity->IsDestroyable() && !entity->DestructibleObjectData().IsChest &&
           !_unreachable.contains(entity->Config().BitIndex);
}

template <class Filter>
DestructibleObjectEntity* ExpeditionWorkersTargetService::NearestOrNull(const Pieces& pieces, Vector3 position,
                                                                        Filter filter) const
{
    const auto positionOf = [](const auto& piece) { return piece->Config().Position; };
    const auto fits = [&](const auto& piece) { return filter(*piece) && IsAvailable(piece); };
    const auto nearest = GetClosest(pieces | std::views::filter(Exists), positionOf, position, AnyRange, fits);
    return nearest ? nearest->Get() : nullptr;
}

std::optional<ExpeditionTarget> ExpeditionWorkersTargetService::GetTarget(const std::string& workerId,
                                                                          Vector3 workerPos)
{
    // This ends because each failed approach marks its piece unreachable, and the next search
    // cannot return it. If the two nearest pieces have no spot, the third round tries the third.
    while (DestructibleObjectEntity* entity = FindTargetEntity(workerId, workerPos)) {
        if (std::optional<ExpeditionTarget> target = Approach(*entity, workerPos))
            return target;
    }
    return std::nullopt;
}

DestructibleObjectEntity* ExpeditionWorkersTargetService::FindTargetEntity(const std::string& workerId,
                                                                           Vector3 workerPos)
{
    if (const auto claim = _claims.find(workerId); claim != _claims.end()) {
        // His own area comes first, even when a free piece outside it is nearer. No piece is
        // refused here for being flammable.
        if (auto* own = NearestOrNull(claim->second.pieces, workerPos, [](const auto&) { return true; }))
            return own;
        // Nothing in his area is available any more, so he gives it up and may claim another
        // below.
        ReleaseClaims(workerId);
    }

    // The order is: free and not flammable, claimed by others and not flammable, free and
    // flammable, claimed and flammable. A piece that will not burn is thus preferred even when it
    // is another worker's.
    for (const bool takesThorns : {false, true}) {
        const auto fits = [=](const DestructibleObjectEntity& piece) {
            return takesThorns || !piece.DestructibleObjectData().IsFlammable;
        };
        const auto fitsAndIsFree = [&](const DestructibleObjectEntity& piece) {
            return fits(piece) && !_allClaimed.contains(piece.Config().BitIndex);
        };
        if (auto* free = NearestOrNull(AllPieces(), workerPos, fitsAndIsFree)) {
            ClaimObjectsInRadius(workerId, free->Config().Position);
            return free;
        }
        // Nothing is claimed on this path, so his next search starts afresh and can find a free
        // piece.
        if (auto* claimed = NearestOrNull(AllPieces(), workerPos, fits))
            return claimed;
    }
    return nullptr;
}

void ExpeditionWorkersTargetService::ClaimObjectsInRadius(const std::string& workerId, Vector3 center)
{
    // Overwriting a claim would lose its bits without freeing them. FindTargetEntity therefore
    // comes here only when the worker holds none, or has just released his own.
    Claim& claim = _claims[workerId] = {};
    for (const Ref<DestructibleObjectEntity>& piece : AllPieces()) {
        if (!IsAvailable(piece) ||
            glm::distance(piece->Config().Position, center) > _content.WorkersPathFinding.ClaimRadius)
            continue;
        claim.pieces.push_back(piece);
        // Kept beside the references, because a destroyed piece can no longer be asked for its
        // index when the claim is released.
        claim.bits.push_back(piece->Config().BitIndex);
        _allClaimed.insert(piece->Config().BitIndex);
    }
}

void ExpeditionWorkersTargetService::ReleaseClaims(const std::string& workerId)
{
    // For a worker without a claim, the lookup makes an empty one, which is erased again below.
    for (const int bit : _claims[workerId].bits)
        _allClaimed.erase(bit);
    _claims.erase(workerId);
}

std::optional<ExpeditionTarget> ExpeditionWorkersTargetService::FindTargetInForwardCone(Vector3 workerPos,
                                                                                        Vector3 direction)
{
    // A squared length of 0.001 is a length of about 0.03. Anything shorter gives no usable
    // heading, and a zero vector cannot be normalized.
    constexpr float ShortestDirectionSquared = 0.001f;
    if (SquaredLength(Flat(direction)) < ShortestDirectionSquared)
        return std::nullopt;

    const WorkersPathFindingSettings& settings = _content.WorkersPathFinding;
    const Vector3 ahead = Normalized(Flat(direction));
    // The angle covers both sides. A cone of 60 degrees reaches 30 to either side, so the dot
    // product must be at least 0.866; a piece 45 degrees off gives 0.707 and is refused.
    const float cosHalf = std::cos(glm::radians(settings.EnRouteConeAngle / 2));
    const Vector3 eye = Flat(workerPos);
    const auto positionOf = [](const auto& piece) { return Flat(piece->Config().Position); };
    const auto fits = [&](const auto& piece) {
        return glm::dot(Normalized(positionOf(piece) - eye), ahead) >= cosHalf && IsAvailable(piece);
    };
    const auto nearest =
        GetClosest(AllPieces() | std::views::filter(Exists), positionOf, eye, settings.EnRouteConeRange, fits);
    // Only the nearest piece is tried. If it has no spot, the answer is none this time, but the
    // piece is now marked and the next call can reach the one behind it.
    return nearest ? Approach(**nearest, workerPos) : std::nullopt;
}

std::optional<ExpeditionTarget> ExpeditionWorkersTargetService::Approach(DestructibleObjectEntity& entity,
                                                                         Vector3 workerPos)
{
    if (const std::optional<Vector3> spot = _calculator.CalculateApproachPoint(entity, workerPos))
        return ExpeditionTarget{entity, *spot};
    MarkUnreachable(entity);
    return std::nullopt;
}

// GetTarget relies on this mark to move on to another piece. Nothing here takes it off again.
void ExpeditionWorkersTargetService::MarkUnreachable(const DestructibleObjectEntity& entity)
{
    _unreachable.insert(entity.Config().BitIndex);
}

} // namespace Game
