#include "Support/Player/Deeds/DoChores.h"

namespace Game::Deeds {
namespace {

/// Before he looks again at a place where there was nothing to do.
constexpr double RetryAfter = 6;
/// Closer than this, two things are at the same place.
constexpr float SameChore = 0.9f;

} // namespace

void DoChores::Look(const std::vector<Spot>& spots)
{
    for (Chore& chore : _chores) {
        if (ScreenReading::IsInView(chore.spot.position)) {
            chore.lastSeen = _body.Now();
            chore.isWaiting = false;
        }
    }
    for (const Spot& spot : spots) {
        // Bills that fly are not yet where they will lie.
        if (spot.kind == Spot::Kind::PaySpot || spot.position.y > 0.3f)
            continue;
        auto known = std::ranges::find_if(_chores, [&](const Chore& chore) {
            return chore.spot.kind == spot.kind && PlayerBody::Distance(chore.spot.position, spot.position) < SameChore;
        });
        Chore& chore = known != _chores.end() ? *known : _chores.emplace_back(Chore{spot, _body.Now()});
        chore.isWaiting = spot.isUsable;
    }
}

bool DoChores::TryMove()
{
    const Chore* chore = NextChoreOrNull();
    if (chore)
        _body.StandAt(chore->spot.position);
    return chore != nullptr;
}

/// The nearest of those that he has seen waiting, else of those that he has not seen for a while.
const DoChores::Chore* DoChores::NextChoreOrNull() const
{
    const auto rank = [this](const Chore& chore) {
        return std::pair(!chore.isWaiting, _body.DistanceTo(chore.spot.position));
    };
    const Chore* next = nullptr;
    for (const Chore& chore : _chores) {
        const bool isWorthIt = chore.isWaiting || _body.Now() - chore.lastSeen > RetryAfter;
        if (isWorthIt && (!next || rank(chore) < rank(*next)))
            next = &chore;
    }
    return next;
}

} // namespace Game::Deeds
