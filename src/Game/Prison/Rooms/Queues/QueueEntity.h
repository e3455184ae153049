#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Prison/Rooms/PlacesProperties.h"

#include <map>

namespace Game {

class PrisonersProperties;

enum class QueuePositionStateType {
    None,
    /// A newcomer may walk to it.
    Available,
    /// The prisoner behind may move up to it.
    AvailableInsideQueue,
    /// From the moment that somebody sets out for it.
    Occupied,
    /// Free, but offered to nobody.
    EmptyPlace,
};

/// A chain of floor positions that fills from the front. Prisoners never talk to it: they pick positions from
/// `PlacesProperties`, and announce to `PrisonersProperties` first the position they set out for, then the one they
/// leave.
class QueueEntity final : public BaseDisposable {
public:
    QueueEntity(std::optional<std::string> roomId, const QueueConfig& config);

private:
    friend class QueuePositionEntity;

    bool IsOccupied(const std::string& positionId) const;
    bool IsOccupiedBehind(const QueuePositionConfig& position) const;

    std::optional<std::string> _roomId;
    const QueueConfig& _config;
    /// Each position writes its own state here.
    std::map<std::string, QueuePositionStateType> _board;
};

/// One position of a queue. Its state follows from what prisoners announce about itself and the position ahead.
class QueuePositionEntity final : public BaseDisposable {
public:
    QueuePositionEntity(const QueuePositionConfig& config, QueueEntity& queue);

private:
    void SetState(QueuePositionStateType state);
    void EnterAvailable();
    void EnterAvailableInsideQueue();
    void EnterOccupied();
    void EnterEmptyPlace();

    void OccupyWhenChosen();
    void OfferAfterPause();
    void OfferBehindTakenPosition();
    void Unlist();
    AvailableQueuePlaceInfo Info() const { return {&_config, _queue._config.QueueType, _queue._roomId}; }
    bool IsFront() const { return _config.NextPosID.empty(); }
    bool IsTail() const { return _config.PreviousPosID.empty(); }

    void OnDispose() override;

    Inject<PrisonersProperties> _prisoners;
    Inject<PlacesProperties> _places;
    const QueuePositionConfig& _config;
    QueueEntity& _queue;
    /// Owns what the current state listens to and waits for.
    Owned<BaseDisposable> _state{*this};
};

} // namespace Game
