#pragma once

#include "Engine/Core/ObservableList.h"
#include "Game/Data/Map/CellPlaceConfig.h"
#include "Game/Data/Map/QueueConfig.h"

#include <optional>

namespace Game {

/// A bed, and where it stands.
struct CellPlaceInfo {
    const CellPlaceConfig* Config = nullptr;
    std::string ZoneID;
    std::string CellID;
    int CellStageIndex = 0;

    bool operator==(const CellPlaceInfo& other) const { return Config->ID == other.Config->ID; }
};

/// A queue position that a newcomer may walk to.
struct AvailableQueuePlaceInfo {
    const QueuePositionConfig* Config = nullptr;
    Game::QueueType QueueType{};
    /// The cell or needs room that the queue belongs to. None for the registration.
    std::optional<std::string> RoomID;

    bool operator==(const AvailableQueuePlaceInfo& other) const { return Config->ID == other.Config->ID; }
};

/// What is free right now. Beds and queue positions post and withdraw their own entries; a prisoner reads them, and
/// takes one by announcing it to `PrisonersProperties`. The records pointed to are the level's, which outlives this.
class PlacesProperties final : public BaseDisposable {
public:
    /// In the order in which they became free.
    ObservableList<CellPlaceInfo> AvailableCellPlacesInfos{*this};
    /// The ids of the dirty beds.
    ObservableList<std::string> NeedCleanCellsIds{*this};

    ObservableList<Game::AvailableQueuePlaceInfo> AvailableQueuePlaceInfo{*this};
    /// The positions to which the prisoner behind may move up.
    ObservableList<const QueuePositionConfig*> AvailableQueuePlaceInfoInsideQueue{*this};
};

} // namespace Game
