#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/BaseState.h"
#include "Game/Prison/Prisoners/PrisonerContext.h"

namespace Game {

class EntitySearchService;
class NeedsRoomsService;
class PrisonersProperties;
class PrisonersSaveEntity;
class PrisonerView;
class RequirementEntity;
class SatisfactionEntity;
struct CellsContent;
struct LevelConfig;
struct PrisonersContent;

/// One prisoner, from the bus stop to the gate. He runs his states, keeps his record up to date and pays for his
/// registration. When he ends he announces nothing and changes nothing that is saved: he is back after a restart.
class PrisonerEntity final : public BaseDisposable {
public:
    /// He is in his first state, and has claimed his first place, when this returns.
    PrisonerEntity(std::string id, std::shared_ptr<PrisonerSaveData> save, bool isLoaded, PrisonersSaveEntity& saves);

    PrisonerContext& Context() const { return _context; }
    SatisfactionEntity& Satisfaction() const { return *_satisfaction; }
    RequirementEntity& Requirement() const { return *_requirement; }

    /// These two are never a sub-state.
    PrisonerStateType State() const { return _state; }
    Fsm::BaseState& StateObject() const { return *_stateObject; }

private:
    PrisonerView& CreateView();
    void StartPrisonerLogic();

    void SetState(PrisonerStateType type, const PrisonerStateArgument& argument = {});
    Owned<Fsm::BaseState> CreateState(PrisonerStateType type, const PrisonerStateArgument& argument);

    void SetLastSavedState();
    std::optional<CellPlaceInfo> GetSavedCell() const;

    void OnIsInPrisonChanged(bool isInPrison);
    void PayForRegistration();
    void UpdateRecord();

    bool Holds(const std::string& placeId) const;
    void OnPlaceLost(const std::string& placeId);
    void GiveUpLostBed();

    Inject<LevelConfig> _level;
    Inject<PrisonersProperties> _prisoners;
    Inject<PrisonersContent> _content;
    Inject<CellsContent> _cellsContent;
    Inject<PlacesProperties> _places;
    Inject<EntitySearchService> _entities;
    Inject<NeedsRoomsService> _needsRooms;
    PrisonersSaveEntity& _saves;

    PrisonerContext& _context;
    Owned<SatisfactionEntity> _satisfaction{*this};
    Owned<RequirementEntity> _requirement{*this};
    PrisonerStateType _state = PrisonerStateType::MoveToRegistration;
    Owned<Fsm::BaseState> _stateObject{*this};
    /// He has paid before the restart.
    bool _isBeingRestored = false;
    bool _hasLostBed = false;
};

} // namespace Game
