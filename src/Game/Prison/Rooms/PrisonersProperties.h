#pragma once

#include "Engine/Core/ObservableList.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Values/NeedsPlaceType.h"
#include "Game/Data/Values/NeedsRoomType.h"
#include "Game/Data/Values/Price.h"
#include "Toolkit/HalvexTools/ReactiveEvent.h"

#include <memory>
#include <string>

namespace Game {

struct ActivePrisonerData;

struct PrisonerStartUsingNeedsPlaceInfo {
    std::string PrisonerID;
    Game::NeedsRoomType NeedsRoomType{};
    Game::NeedsPlaceType NeedsPlaceType{};
    std::string NeedsPlaceID{};
};

struct PrisonerFinishedUsingNeedsPlaceInfo {
    std::string PrisonerID;
    Game::NeedsRoomType NeedsRoomType{};
    std::string NeedsPlaceID{};
};

/// News of one place, with its id: a queue position, a photo camera or a bed.
class PlaceEvent : public ReactiveEvent<std::string> {
public:
    using ReactiveEvent::ReactiveEvent;

    /// Hears the later news of this place alone.
    template <std::invocable Callback>
    void SubscribeTo(std::string placeId, BaseDisposable& owner, Callback callback) const
    {
        SubscribeWithSkip(owner, [placeId = std::move(placeId), callback](const std::string& announced) {
            if (announced == placeId)
                callback();
        });
    }
};

/// Prisoners and rooms never call each other: they meet here. A prisoner announces what he does with a place, and that
/// place answers by changing its state. What is free stands in `PlacesProperties` and `PhotoCameraProperties`.
class PrisonersProperties final : public BaseDisposable {
public:
    /// He stands in front of this camera.
    PlaceEvent OnPrisonerReadyForRegistration{*this};
    /// He sets out for this queue position, camera or bed.
    PlaceEvent OnPrisonerStartMoveToOccupiable{*this};
    /// He has left it. Who holds no place announces nothing.
    PlaceEvent OnPrisonerReleasedOccupiable{*this};
    /// He takes this bed.
    PlaceEvent OnPrisonerStartOccupiable{*this};
    /// His rest in this bed is over.
    PlaceEvent OnPrisonerStopRestingInCell{*this};

    /// The one piece of news that comes from the rooms: this place went with its stage, and is listed nowhere any
    /// more. Whoever holds it or walks to it must queue again. It also comes while the level is taken down.
    PlaceEvent OnOccupiableWithdrawn{*this};

    /// The number of beds that stand.
    ReactiveProperty<int> MaxPrisonersCount{*this};

    /// What a prisoner pays when his registration is complete.
    ReactiveEvent<Price> ReceivePrisonerReleaseRewardTrigger{*this};

    /// Everybody who is not on his way out.
    ObservableList<std::shared_ptr<const ActivePrisonerData>> ActivePrisoners{*this};

    const Subject<PrisonerStartUsingNeedsPlaceInfo>& OnStartUsingNeedsPlace() const { return _onStartUsing; }
    const Subject<PrisonerFinishedUsingNeedsPlaceInfo>& OnFinishedUsingNeedsPlace() const { return _onFinishedUsing; }
    void StartUsingNeedsPlace(const PrisonerStartUsingNeedsPlaceInfo& info) { _onStartUsing.Emit(info); }
    void FinishUsingNeedsPlace(const PrisonerFinishedUsingNeedsPlaceInfo& info) { _onFinishedUsing.Emit(info); }

private:
    Subject<PrisonerStartUsingNeedsPlaceInfo> _onStartUsing{*this};
    Subject<PrisonerFinishedUsingNeedsPlaceInfo> _onFinishedUsing{*this};
};

} // namespace Game
