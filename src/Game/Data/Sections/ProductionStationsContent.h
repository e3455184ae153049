#pragma once

#include "Engine/Records/TypeOf.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <map>
#include <string>

namespace Game {

/// What goes into a station.
enum class ProductionStationType {
    /// Items of the inventory.
    Items,
    /// Things that are carried there.
    Carry,
    /// The time that the player spends at it.
    Timed,
};
BOOST_DESCRIBE_ENUM(ProductionStationType, Items, Carry, Timed)

/// Every `CraftTime` seconds a station turns `InputItemsCount` units into `OutputItemsCount` items, while it has the
/// units and its stack has room.
struct ProductionStationContent {
    ProductionStationType Type = ProductionStationType::Items;
    int InputCapacity = 0;
    int InputItemsCount = 0;
    /// An item's id, or the name of a `CarryType`.
    std::string InputItemId;
    /// Seconds of standing for one unit.
    float InputTime = 0;
    int OutputCapacity = 0;
    int OutputItemsCount = 0;
    std::string OutputItemId;
    float CraftTime = 0;
    bool NeedWorkSound = false;
    std::string WorkSound;
    /// The player is seen working the station.
    bool HasAccumulatorAnimation = false;
    std::string PlayerInteractionAnimationTriggerName;
    std::string PlayerInteractionSound;

    bool IsTimed() const { return Type == ProductionStationType::Timed; }
    bool HasInputItem() const { return !IsTimed(); }
    bool HasWorkSound() const { return NeedWorkSound; }
    bool HasPlayerInteraction() const { return IsTimed() && HasAccumulatorAnimation; }
};
BOOST_DESCRIBE_STRUCT(ProductionStationContent, (),
                      (Type, InputCapacity, InputItemsCount, InputItemId, InputTime, OutputCapacity, OutputItemsCount,
                       OutputItemId, CraftTime, NeedWorkSound, WorkSound, HasAccumulatorAnimation,
                       PlayerInteractionAnimationTriggerName, PlayerInteractionSound))

/// The section "ProductionStations".
struct ProductionStationsContent {
    /// By the station's id in its level.
    std::map<std::string, ProductionStationContent> Stations;
};
BOOST_DESCRIBE_STRUCT(ProductionStationsContent, (), (Stations))

} // namespace Game

// What does not apply to a station is not written.
#define WRITTEN_IF(member, question)                                                                                   \
    template <>                                                                                                        \
    inline constexpr Engine::Stored Engine::StoredAs<&Game::ProductionStationContent::member> = {                      \
        .writtenIf = Engine::If<&Game::ProductionStationContent::question>};
WRITTEN_IF(InputItemId, HasInputItem)
WRITTEN_IF(InputTime, IsTimed)
WRITTEN_IF(WorkSound, HasWorkSound)
WRITTEN_IF(HasAccumulatorAnimation, IsTimed)
WRITTEN_IF(PlayerInteractionAnimationTriggerName, HasPlayerInteraction)
WRITTEN_IF(PlayerInteractionSound, HasPlayerInteraction)
#undef WRITTEN_IF
