#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/ObservableMap.h"
#include "Engine/Core/Owned.h"
#include "Game/Data/Values/CellPlaceStateType.h"
#include "Game/Prison/Rooms/PlacesProperties.h"

namespace Game {

class CellPlaceLampIndicatorView;
class CleaningPointEntity;
class GlobalSaveService;
class PrisonersProperties;

/// The states of a cell's beds, by their ids.
using CellBoard = ObservableMap<std::string, CellPlaceStateType>;

/// A bed. It is on offer until a prisoner takes it, is his until his rest is over, and then stays dirty until all its
/// points are cleaned. Only the dirt outlasts a restart: a restored prisoner takes his bed anew.
class CellPlaceEntity final : public BaseDisposable {
public:
    /// It keeps its own entry on the board.
    CellPlaceEntity(CellPlaceInfo info, CellBoard& placesStates);

private:
    void CreateCleaningPoints();
    void CreateLamps();

    void SetState(CellPlaceStateType state);
    void EnterAvailable();
    void EnterOccupied();
    void EnterCleaningRequired();
    void OnPointCleaned();
    void ShowAndSaveState();

    const CellPlaceConfig& Config() const { return *_info.Config; }
    void OnDispose() override;

    Inject<PrisonersProperties> _prisoners;
    Inject<PlacesProperties> _places;
    Inject<GlobalSaveService> _saves;

    CellPlaceInfo _info;
    CellBoard& _placesStates;
    std::vector<Ref<CleaningPointEntity>> _cleaningPoints;
    std::vector<Ref<CellPlaceLampIndicatorView>> _lamps;
    int _activeCleaningPoints = 0;

    CellPlaceStateType _stateType = CellPlaceStateType::Available;
    /// Owns what the current state listens to.
    Owned<BaseDisposable> _state{*this};
};

} // namespace Game
