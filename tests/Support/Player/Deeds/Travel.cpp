#include "Support/Player/Deeds/Travel.h"

#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Scene/Scene.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/Tooltips.h"
#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"
#include "Game/Prison/Expeditions/ExpeditionExitPointEntity.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionExitPopup.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionsEnterPopup.h"

namespace Game::Deeds {

namespace {

constexpr float SameVehicle = 1;
constexpr double SecondsBetweenTries = 120;

template <class View>
View* FindOrNull()
{
    return Scene::Current().FindComponentOrNull<View>();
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
    for (const auto* tooltip : Scene::Current().FindComponents<TooltipWithButtonAndMarker>()) {
        if (tooltip->Object().Name() == "ExpeditionsTooltipWithButtonTravel" && IsShown(tooltip->GetAnimationState()) &&
            CanvasSystem::Current().CanBeTouched(tooltip->PivotButton()))
            return &tooltip->PivotButton();
    }
    return nullptr;
}

} // namespace

void Travel::Look(const std::vector<Spot>&)
{
    const auto* truck = FindOrNull<ExpeditionCarView>();
    if (!_lead.Quest().empty())
        _shownTruck = std::nullopt;
    else if (truck && ScreenReading::IsCameraAway() && ScreenReading::IsInView(truck->Object().Position()))
        _shownTruck = truck->Object().Position();

    const std::optional<Vector3>& place = _shownTruck ? _shownTruck : _lead.PointedPlace();
    const bool isReady = StandsAt(truck, place) && !ScreenReading::IsBuildingSite(*place);
    _readyTruck = isReady ? place : std::nullopt;
}

std::optional<Vector3> Travel::TruckToTake() const
{
    return _body.Now() >= _nextTry ? _readyTruck : std::nullopt;
}

bool Travel::IsExit(const std::optional<Vector3>& place)
{
    return StandsAt(FindOrNull<ExpeditionExitPointView>(), place);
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
    if (const auto* exit = FindOrNull<ExpeditionExitPopup>(); exit && IsExit(_lead.PointedPlace())) {
        button = ActiveButtonOrNull(*exit, "ExitButton");
    } else if (const auto* enter = FindOrNull<ExpeditionsEnterPopup>()) {
        button = ActiveButtonOrNull(*enter, "FreeGoButton");
        if (SceneObject* paid = ActiveButtonOrNull(*enter, "GoButton"); paid && TruckToTake()) {
            if (paid->GetComponent<CurrencyButtonView>().CheckSufficient())
                button = paid;
            else
                _nextTry = _body.Now() + SecondsBetweenTries;
        }
    }
    if (button)
        _body.TapAfterReading(*button);
    return button != nullptr;
}

} // namespace Game::Deeds
