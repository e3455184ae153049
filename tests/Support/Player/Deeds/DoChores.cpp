#include "Support/Player/Deeds/DoChores.h"

namespace Game::Deeds {
namespace {

/// Before he looks again at a place where there was nothing to do.
constexpr double RetryAfter = 6;
/// Dollars that have lain for so long come before all other chores.
constexpr double SecondsBetweenRounds = 45;
/// Closer than this, two things are the same chore.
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
        if (spot.kind != Spot::Kind::PaySpot && spot.position.y <= 0.3f)
            Note(spot);
    }
    for (Chore& chore : _chores) {
        if (!chore.isWaiting && chore.lastSeen == _body.Now())
            chore.lastDone = _body.Now();
    }
    // He goes to the stations when he needs their goods.
    std::erase_if(_chores, [](const Chore& chore) {
        return !chore.isWaiting && chore.spot.kind == Spot::Kind::Money && !chore.spot.bringsDollars;
    });
    _next = NextChore();
}

void DoChores::Note(const Spot& spot)
{
    const auto known = std::ranges::find_if(_chores, [&](const Chore& chore) {
        return chore.spot.kind == spot.kind && PlayerBody::Distance(chore.spot.position, spot.position) < SameChore;
    });
    Chore& chore = known != _chores.end() ? *known : _chores.emplace_back(Chore{spot, _body.Now(), _body.Now()});
    chore.isWaiting = spot.isUsable;
}

bool DoChores::TryMove()
{
    if (_next)
        _body.StandAt(_next->spot.position);
    return _next.has_value();
}

/// The nearest of the dollars that are due, else of what he has seen waiting, else of what he has not seen for a while.
std::optional<DoChores::Chore> DoChores::NextChore() const
{
    const Vector3 feet = _body.Position();
    const auto rank = [&](const Chore& chore) {
        const bool isDue = chore.spot.bringsDollars && _body.Now() - chore.lastDone > SecondsBetweenRounds;
        return std::pair(isDue ? 0 : chore.isWaiting ? 1 : 2, PlayerBody::Distance(feet, chore.spot.position));
    };
    const Chore* next = nullptr;
    for (const Chore& chore : _chores) {
        const bool isWorthIt = chore.isWaiting || _body.Now() - chore.lastSeen > RetryAfter;
        if (isWorthIt && (!next || rank(chore) < rank(*next)))
            next = &chore;
    }
    return next ? std::optional(*next) : std::nullopt;
}

} // namespace Game::Deeds
