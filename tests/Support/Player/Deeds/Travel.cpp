/*
 * Decides whether to take the expedition truck, and answers the popups that start and end a trip.
 * Look has to run first, since it sets the ready truck from the lead, from what the camera has
 * shown and from the chains' needs. TryMove then answers an open popup, or else taps the travel
 * tooltip or walks to the truck. When a popup shows too little fuel, the time of the refill is
 * kept, and the truck is left alone until then.
 */
#include "Support/Player/Deeds/Travel.h"

#include "Engine/Canvas/CanvasSystem.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/Tooltips.h"
#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"
#include "Game/Prison/Expeditions/ExpeditionExitPointEntity.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionExitPopup.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionsEnterPopup.h"
#include "Game/Services/Screens/UIService.h"
#include "Support/Player/Resolve.h"
#include "Support/Player/Sight.h"

namespace Game::Deeds {

namespace {

constexpr float SameVehicle = 1;
constexpr float ShortestGuidePath = 3.2f;

template <class Popup>
const Popup* TopPopupOrNull()
{
    return dynamic_cast<const Popup*>(Resolve<UIService>().GetTopOpenedScreen().first);
}

UtcTime WhenFuelIsEnough()
{
    // Each missing unit counts in full: with a price of 5, a balance of 3 and 60 seconds a unit,
    // the time is 120 seconds from now.
    const Price& price = Resolve<ExpeditionsContent>().EnterPrice;
    const int secondsAUnit = Resolve<InventoryContent>().GetItem(price.id).Energy->RestoreSeconds;
    return Clock::UtcNow() +
           std::chrono::seconds((price.WholeUnits() - ScreenReading::Balance(price.id)) * secondsAUnit);
}

bool StandsAt(const Component* view, const std::optional<Vector3>& place)
{
    return view && place && PlayerBody::Distance(view->Object().Position(), *place) < SameVehicle;
}

SceneObject* ActiveButtonOrNull(const UiPopup& popup, std::string_view name)
{
    for (const Button* button : popup.Object().GetComponentsInChildren<Button>())
        if (button->Object().Name() == name)
            return &button->Object();
    return nullptr;
}

SceneObject* TravelButtonOrNull()
{
    for (const auto* tooltip : ScreenReading::Tooltips().GetComponentsInChildren<TooltipWithButtonAndMarker>()) {
        if (tooltip->Object().Name() == "ExpeditionsTooltipWithButtonTravel" && IsShown(tooltip->GetAnimationState()) &&
            CanvasSystem::Current().CanBeTouched(tooltip->PivotButton()))
            return &tooltip->PivotButton();
    }
    return nullptr;
}

} // namespace

void Travel::Look(const std::vector<Spot>&)
{
    const auto* truck = Sight::FirstOrNull<ExpeditionCarView>();
    if (!_lead.Quest().empty())
        _shownTruck = std::nullopt;
    else if (truck && ScreenReading::IsCameraAway() && ScreenReading::IsInView(truck->Object().Position()))
        _shownTruck = truck->Object().Position();

    // Later choices win: a truck that the camera has shown beats the pointed place, and a needed
    // trip beats both.
    std::optional<Vector3> place = _lead.PointedPlace();
    if (_shownTruck)
        place = _shownTruck;
    if (truck && _chains.needsTrip)
        place = truck->Object().Position();
    // StandsAt is false without a truck or a place, so it has to come first: the place is
    // dereferenced after it.
    const bool isReady = StandsAt(truck, place) && !ScreenReading::IsBuildingSite(*place);
    _readyTruck = isReady ? place : std::nullopt;
}

std::optional<Vector3> Travel::TruckToTake() const
{
    return SecondsUntilFuel() == 0 ? _readyTruck : std::nullopt;
}

double Travel::SecondsToWait() const
{
    // Waiting makes sense only for a ready truck. Without one the answer is 0, even while fuel is
    // short.
    return _readyTruck ? SecondsUntilFuel() : 0;
}

double Travel::SecondsUntilFuel() const
{
    // A time that has passed gives 0 and not a negative number, because TruckToTake tests for
    // exactly 0.
    return std::max(std::chrono::duration<double>(_hasFuelAt - Clock::UtcNow()).count(), 0.0);
}

bool Travel::IsTruck(Vector3 place)
{
    const auto* truck = Sight::FirstOrNull<ExpeditionCarView>();
    return truck && PlayerBody::Distance(truck->Object().Position(), place) < ShortestGuidePath;
}

bool Travel::IsExit(const std::optional<Vector3>& place)
{
    return StandsAt(Sight::FirstOrNull<ExpeditionExitPointView>(), place);
}

bool Travel::TryMove()
{
    if (ScreenReading::IsPopupOpen())
        return AnswerPopup();

    const std::optional<Vector3> truck = TruckToTake();
    if (!truck || ScreenReading::IsCameraAway() || !_body.CanSteer())
        return false;
    if (SceneObject* button = TravelButtonOrNull())
        _body.TapAfterReading(*button);
    else
        _body.StandAt(*truck);
    return true;
}

bool Travel::AnswerPopup()
{
    SceneObject* button = nullptr;
    if (const auto* exit = TopPopupOrNull<ExpeditionExitPopup>(); exit && IsExit(_lead.PointedPlace())) {
        button = ActiveButtonOrNull(*exit, "ExitButton");
    } else if (const auto* enter = TopPopupOrNull<ExpeditionsEnterPopup>()) {
        button = ActiveButtonOrNull(*enter, "FreeGoButton");
        // A paid trip that the balance covers replaces the free button. If the balance falls
        // short, the choice stays as it was, and the new fuel time makes TruckToTake empty, so the
        // balance is not checked again here before that time.
        if (SceneObject* paid = ActiveButtonOrNull(*enter, "GoButton"); paid && TruckToTake()) {
            if (paid->GetComponent<CurrencyButtonView>().CheckSufficient())
                button = paid;
            else
                _hasFuelAt = WhenFuelIsEnough();
        }
    }
    if (button)
        _body.TapAfterReading(*button);
    return button != nullptr;
}

} // namespace Game::Deeds
