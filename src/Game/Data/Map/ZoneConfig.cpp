#include "Game/Data/Map/ZoneConfig.h"

namespace Game {

std::vector<const DestructibleObjectConfig*> ZoneConfig::GetDestructibleObjectConfigs() const
{
    std::vector<const DestructibleObjectConfig*> found;
    const auto addStage = [&](const auto& stage) {
        for (const DestructibleObjectConfig& piece : stage.DestructibleObjectConfigs)
            found.push_back(&piece);
    };
    const auto addRooms = [&](const auto& rooms, auto stages) {
        for (const auto& room : rooms)
            std::ranges::for_each(room.*stages, addStage);
    };

    for (const ZoneStageConfig& stage : ZoneStages) {
        addStage(stage);
        addRooms(stage.RegistrationRoom, &RegistrationRoomConfig::RegistrationRoomStageConfig);
    }
    addRooms(Cells, &CellConfig::CellStages);
    addRooms(NeedsRooms, &NeedsRoomConfig::NeedsRoomStageConfigs);
    addRooms(ProductionRooms, &ProductionRoomConfig::ProductionRoomStageConfigs);
    addRooms(OfficeRooms, &OfficeRoomConfig::Stages);
    return found;
}

} // namespace Game
