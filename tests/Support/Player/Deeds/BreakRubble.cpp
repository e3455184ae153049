/*
 * Makes the test player break the rubble that a quest points at. Look notes the title of such a
 * quest, and TryMove acts only while one is noted: he waits where a piece is at hand, else walks
 * to the pointed place, else taps the quest card. The helpers settle which pieces count and when
 * one is near enough.
 */
#include "Support/Player/Deeds/BreakRubble.h"

#include "Engine/Container/Container.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectSelector.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Support/Player/Sight.h"

namespace Game::Deeds {

namespace {

/// From his feet to the piece's box. Well within the hammer's reach, also for a piece that lies on another.
constexpr float StandingDistance = 0.9f;
constexpr float SamePiece = 0.1f;

/// The box round a turned piece is larger than the piece.
bool IsInReach(const DestructibleObjectView& piece, Vector3 feet)
{
    constexpr float Reach = 1.7f;
    std::array<Collider*, 64> near{};
    // The array has room for 64 colliders, so a piece that is not among those found counts as out
    // of reach.
    return std::ranges::count(PhysicsWorld::Current().OverlapSphere(feet, Reach, near), &piece.Collider()) > 0;
}

bool IsAtHand(const DestructibleObjectView& piece, Vector3 feet)
{
    const Bounds box = piece.Collider().WorldBounds();
    // Clamping the feet to the box gives its nearest point: with feet at x = 0 and a box from 0.5
    // to 2, that is 0.5, which is below 0.9. The selector and the piece's real collider must agree
    // as well.
    return PlayerBody::Distance(feet, glm::clamp(feet, box.Min(), box.Max())) < StandingDistance &&
           DestructibleObjectSelector::IsObjectReachable(feet, box.center) && IsInReach(piece, feet);
}

} // namespace

std::vector<DestructibleObjectView*> BreakRubble::BreakableRubble()
{
    const auto& entities = Container::Innermost().Resolve<EntitySearchService>();
    std::vector<DestructibleObjectView*> pieces = Sight::All<DestructibleObjectView>();
    // Pieces out of view, flammable ones and those that can't be destroyed now are left out. The
    // entity is looked up only for pieces that pass the first two tests.
    std::erase_if(pieces, [&](const DestructibleObjectView* piece) {
        return !ScreenReading::IsInView(piece->Object().Position()) || piece->IsFlammable() ||
               !entities.GetEntity<DestructibleObjectEntity>(TargetType::DestructibleObject, piece->ID())
                    .IsDestroyable();
    });
    return pieces;
}

bool BreakRubble::IsAnyAtHand(Vector3 feet)
{
    return std::ranges::any_of(BreakableRubble(), [&](const auto* piece) { return IsAtHand(*piece, feet); });
}

void BreakRubble::Look(const std::vector<Spot>&)
{
    const std::string quest = ScreenReading::QuestTitle();
    if (quest == _quest)
        return;

    const std::optional<Vector3>& place = _lead.PointedPlace();
    const auto isPointedAt = [&](const DestructibleObjectView* piece) {
        return PlayerBody::Distance(piece->Object().Position(), *place) < SamePiece;
    };
    // The place is tested first because the predicate dereferences it. A noted quest stays until
    // the title changes, even if the lead points elsewhere by then. One that is not noted is tried
    // again at each look.
    _quest = place && std::ranges::any_of(BreakableRubble(), isPointedAt) ? quest : "";
}

bool BreakRubble::TryMove()
{
    if (_quest.empty())
        return false;

    // Any breakable piece at hand keeps him waiting, not just the pointed one, so he moves on only
    // when none is left within reach.
    if (IsAnyAtHand(_body.Position()))
        _body.Wait();
    else if (const std::optional<Vector3> place = ScreenReading::PointedPlace())
        _body.StandAt(*place);
    else if (SceneObject* card = ScreenReading::QuestCardOrNull())
        _body.TapAfterReading(*card);
    else
        _body.Wait();
    return true;
}

} // namespace Game::Deeds
