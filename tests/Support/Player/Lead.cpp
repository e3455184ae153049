/*
 * Remembers where the quest sends the player and which spot is meant there. In Look, a changed
 * quest title clears the memory, a new pointed place replaces the old one, and the goal is
 * searched anew only while that place is in view. Out of view the last goal stays, and only the
 * affordability of a pay spot is refreshed.
 */
#include "Support/Player/Lead.h"

#include "Support/Player/PlayerBody.h"

namespace Game {

namespace {

constexpr float AtTheVerySpot = 1;

} // namespace

void Lead::Look(const std::vector<Spot>& spots)
{
    if (std::string quest = ScreenReading::QuestTitle(); quest != _quest) {
        _quest = std::move(quest);
        _pointedPlace = std::nullopt;
        _goal = std::nullopt;
    }
    // The exception ends as soon as the guide path ends elsewhere, so that the same place can
    // count again later.
    if (_passedOver != ScreenReading::EndOfGuidePath())
        _passedOver = std::nullopt;
    const std::optional<Vector3> place = ScreenReading::PointedPlace();
    if (place && place != _pointedPlace && place != _passedOver) {
        _pointedPlace = place;
        _goal = std::nullopt;
    }
    _isBuildingSite = _pointedPlace && ScreenReading::IsBuildingSite(*_pointedPlace);
    _isSomebodyForHire = _pointedPlace && ScreenReading::IsSomebodyForHireAt(*_pointedPlace);
    // He remembers the price while he earns it elsewhere.
    if (_goal && _goal->kind == Spot::Kind::PaySpot)
        _goal->isUsable = ScreenReading::CanAfford(_goal->price);
    if (!_pointedPlace || !ScreenReading::IsInView(*_pointedPlace))
        return;

    _goal = std::nullopt;
    // Spots at 2.5 or farther are out of reach. An unaffordable pay spot counts at 0.8 from the
    // place, but not at 1.5.
    float nearest = ArrowReach;
    for (const Spot& spot : spots) {
        const float distance = PlayerBody::Distance(spot.position, *_pointedPlace);
        // He is led to where he earns the price, and not to the pay spot beside that.
        const bool isTooDear = spot.kind == Spot::Kind::PaySpot && !spot.isUsable && distance > AtTheVerySpot;
        const bool isOtherMoney = spot.kind == Spot::Kind::Money && distance > AtTheVerySpot;
        if (!isOtherMoney && !isTooDear && distance < nearest) {
            nearest = distance;
            _goal = spot;
        }
    }
}

} // namespace Game
