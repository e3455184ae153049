#pragma once

#include "Game/Data/Values/NeedsRoomType.h"
#include "Game/Data/Values/PrisonerStateType.h"
#include "Game/Data/Values/PrisonerType.h"

#include <boost/describe/class.hpp>
#include <tsl/ordered_map.h>

#include <memory>
#include <string>

namespace Game {

struct PrisonerSaveData {
    /// In seconds. It ends a little below zero.
    float RestingTimeLeft = 0;
    float TotalRestingTime = 0;
    float Satisfaction = 0;
    /// With `PrisonerType`, it selects his `PrisonerLevelContent`.
    int PrisonLevelWhenArrived = 0;
    /// Keys of texts.
    std::string Name;
    std::string Surname;
    /// Where he stands after a restart: beside his bed.
    float XPosition = 0;
    float ZPosition = 0;
    std::string CellID;
    std::string SkinID;
    Game::PrisonerType PrisonerType{};
    NeedsRoomType RequirementType = NeedsRoomType::None;
    /// The id of his bed.
    std::string LastSavedStateTarget;
    PrisonerStateType LastSavedState = PrisonerStateType::MoveToRegistration;
    int NeedsCompletedCount = 0;
};
BOOST_DESCRIBE_STRUCT(PrisonerSaveData, (),
                      (RestingTimeLeft, TotalRestingTime, Satisfaction, PrisonLevelWhenArrived, Name, Surname,
                       XPosition, ZPosition, CellID, SkinID, PrisonerType, RequirementType, LastSavedStateTarget,
                       LastSavedState, NeedsCompletedCount))

struct PrisonersSaveData {
    /// By id: all who are registered and not yet on their way out. Each shares his record with this.
    tsl::ordered_map<std::string, std::shared_ptr<PrisonerSaveData>> Prisoners;
    int PrisonersReleased = 0;
    /// Prisoners come from the start of the level on.
    bool AutoSpawnEnabled = false;
};
BOOST_DESCRIBE_STRUCT(PrisonersSaveData, (), (Prisoners, PrisonersReleased, AutoSpawnEnabled))

} // namespace Game
