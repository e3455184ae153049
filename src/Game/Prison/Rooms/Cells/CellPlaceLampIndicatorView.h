#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Values/CellPlaceStateType.h"

#include <boost/describe.hpp>

namespace Game {

/// The lamp above a bed, which shows its state in one of three colours.
class CellPlaceLampIndicatorView final : public Component {
public:
    /// A bed that was just taken keeps its colour until its prisoner is on the way.
    void SetState(CellPlaceStateType state)
    {
        _state = state;
        if (state != CellPlaceStateType::Occupied)
            Light();
    }

    void NotifyPrisonerStartedMoving() { Light(); }

private:
    void Light()
    {
        _availableLamp->SetActive(_state == CellPlaceStateType::Available);
        _occupiedLamp->SetActive(_state == CellPlaceStateType::Occupied);
        _cleaningRequiredLamp->SetActive(_state == CellPlaceStateType::CleaningRequired);
    }

    Ref<SceneObject> _availableLamp;
    Ref<SceneObject> _occupiedLamp;
    Ref<SceneObject> _cleaningRequiredLamp;
    BOOST_DESCRIBE_CLASS(CellPlaceLampIndicatorView, (Component), (), (),
                         (_availableLamp, _occupiedLamp, _cleaningRequiredLamp))

    CellPlaceStateType _state = CellPlaceStateType::Available;
};

} // namespace Game
