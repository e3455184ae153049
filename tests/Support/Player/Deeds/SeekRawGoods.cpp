/*
 * Finds a source for the first raw good that the chains lack, or asks for a trip. Look restarts
 * the search when that item changes; TryMove waits out the doubt, taps the magnifier and walks to
 * where the guide path ends. Setting needsTrip in the shared Chains passes the task to Travel and
 * keeps this deed idle.
 */
#include "Support/Player/Deeds/SeekRawGoods.h"

#include "Support/Player/Deeds/BreakRubble.h"
#include "Support/Player/Deeds/Travel.h"

namespace Game::Deeds {
namespace {

/// What lacks only for a moment is in a machine, or flies to him.
constexpr double SecondsOfDoubt = 4;
constexpr double SecondsForASource = 20;

} // namespace

void SeekRawGoods::Look(const std::vector<Spot>&)
{
    const std::vector<std::string>& lacking = _chains.RawGoodsLacking();
    const std::string item = lacking.empty() || ScreenReading::IsOnExpedition() ? "" : lacking.front();
    if (item == _item)
        return;
    _item = item;
    _askAt = _body.Now() + SecondsOfDoubt;
    _source = std::nullopt;
    _chains.needsTrip = false;
}

bool SeekRawGoods::TryMove()
{
    if (_item.empty() || _chains.needsTrip)
        return false;
    if (_source && BreakRubble::IsAnyAtHand(_body.Position())) {
        _body.Wait();
        // The wait shrinks to one second after the last rubble at hand, so he need not sit out the
        // 20 seconds before he asks again.
        _askAt = _body.Now() + 1;
    } else if (_body.Now() < _askAt) {
        if (!_source)
            return false;
        _body.StandAt(*_source);
    } else if (SceneObject* magnifier = ScreenReading::MagnifierOrNull(_item)) {
        if (_body.TapAfterReading(*magnifier))
            FollowAnswer();
    } else {
        _chains.needsTrip = true;
        return false;
    }
    return true;
}

void SeekRawGoods::FollowAnswer()
{
    _source = ScreenReading::EndOfGuidePath();
    _askAt = _body.Now() + SecondsForASource;
    // Otherwise Lead would take the end of this path for a place that the quest points to.
    if (_source)
        _ownLead.PassOver(*_source);
    // Who stands there already gets no path.
    if (Travel::IsTruck(_source.value_or(_body.Position()))) {
        _source = std::nullopt;
        _chains.needsTrip = true;
    }
}

} // namespace Game::Deeds
