#pragma once

#include "Game/Data/Saved/ActivePrisonerData.h"
#include "Game/Prison/Rooms/PlacesProperties.h"
#include "Toolkit/HalvexTools/ReactiveEvent.h"

#include <variant>

namespace Game {

class ItemCarryingEntity;
class NpcMoverView;
struct PhotoCameraConfig;
struct PrisonerLevelContent;

enum class PrisonerIndicatorType { None, Default, Activity };

/// What a state hands to the next: nothing, a queue position, a camera, or the id of a needs place.
using PrisonerStateArgument =
    std::variant<std::monostate, const QueuePositionConfig*, const PhotoCameraConfig*, std::string>;

/// All that the parts of one prisoner share. His states write it; his view, indicator and animator follow.
class PrisonerContext final : public BaseDisposable {
public:
    using StateSetter = std::function<void(PrisonerStateType, const PrisonerStateArgument&)>;

    PrisonerContext(std::string id, std::shared_ptr<PrisonerSaveData> save, const PrisonerLevelContent& content,
                    bool isLoaded, StateSetter setState)
        : Id(std::move(id)),
          Save(std::move(save)),
          Content(content),
          IsPrisonerLoaded(isLoaded),
          _setState(std::move(setState))
    {
    }

    /// Ends the state that calls it. The rest of that call still runs.
    void SetState(PrisonerStateType type, const PrisonerStateArgument& argument = {}) { _setState(type, argument); }

    /// Arrival is reported even if he was sent to the same spot before.
    void WalkTo(Vector3 position) { DestinationPosition.SetAndForceNotify(position); }

    /// Throws while he has none.
    const CellPlaceConfig& Bed() const { return *OccupiedCellPlace.value().Config; }

    /// Notes in his record that he is to go on at his bed after a restart.
    void RememberBed()
    {
        Save->LastSavedState = PrisonerStateType::MoveToCellPlace;
        Save->LastSavedStateTarget = Bed().ID;
        Save->XPosition = Bed().PrisonerInteractionPosition.x;
        Save->ZPosition = Bed().PrisonerInteractionPosition.z;
    }

    void GetUp()
    {
        OnPrisonerResting.Notify(false);
        IsResting.Set(false);
    }

    bool HasRequirement() const { return CurrentRequirement.Value() != NeedsRoomType::None; }

    const std::string Id;
    const std::shared_ptr<PrisonerSaveData> Save;
    /// The numbers of his kind.
    const PrisonerLevelContent& Content;
    /// He comes from the save.
    const bool IsPrisonerLoaded;

    // What others may see of him
    const std::shared_ptr<Game::ActivePrisonerData> ActivePrisonerData =
        std::make_shared<Game::ActivePrisonerData>(*this);
    Ref<SceneObject>& Transform = ActivePrisonerData->Transform;
    ReactiveProperty<float>& RestingTimeLeft = ActivePrisonerData->RestingTimeLeft;
    ReactiveProperty<float>& Satisfaction = ActivePrisonerData->Satisfaction;
    ReactiveProperty<float>& RestingProgress = ActivePrisonerData->RestingProgress;
    ReactiveProperty<SatisfactionLevel>& CurrentSatisfactionLevel = ActivePrisonerData->CurrentSatisfactionLevel;
    ReactiveProperty<NeedsRoomType>& CurrentRequirement = ActivePrisonerData->CurrentRequirement;
    ReactiveProperty<bool>& IsInPrison = ActivePrisonerData->IsInPrison;

    // Walking
    Ref<NpcMoverView> NpcMover;
    /// None makes him stand.
    ReactiveProperty<std::optional<Vector3>> DestinationPosition{*this};
    Subject<> OnDestinationReached{*this};
    ReactiveProperty<float> CurrentSpeed{*this};
    ReactiveProperty<bool> IsInQueue{*this};
    ReactiveProperty<bool> IsLeavingPrison{*this};
    Subject<> OnExitReached{*this};

    // The places that he holds, or walks to
    std::optional<CellPlaceInfo> OccupiedCellPlace;
    std::optional<std::string> OccupiedQueuePlaceID;
    std::optional<std::string> OccupiedRegistrationPhotoCameraID;
    Vector3 OccupiedRegistrationPhotoCameraPos{};

    // Rest and needs
    /// He lies down, or gets up.
    ReactiveEvent<bool> OnPrisonerResting{*this};
    /// From a moment after he has lain down. Only then can a need arise, or the rest end.
    ReactiveProperty<bool> IsResting{*this};
    /// The countdown of the rest stands while there is any.
    std::set<std::string> TimerBlockers;
    Subject<> OnRequirementSatisfied{*this};
    /// With the points to add.
    ReactiveEvent<float> ChangeSatisfactionTrigger{*this};
    ReactiveProperty<bool> IsSick{*this};
    Ref<Game::ItemCarryingEntity> ItemCarryingEntity;

    // Looks
    ReactiveEvent<bool> TakingPhoto{*this};
    /// The indicator hangs over this.
    Ref<SceneObject> IndicatorAnchor;
    ReactiveProperty<PrisonerIndicatorType> CurrentIndicatorType{*this};
    ReactiveProperty<bool> ShouldBounce{*this};
    /// Of using a needs place, from 0 to 1.
    ReactiveProperty<float> CustomProgress{*this};
    /// He is on his feet, and may walk off. Up to a second old.
    ReactiveProperty<bool> IsMovingAnimationActive{*this};

private:
    StateSetter _setState;
};

} // namespace Game
