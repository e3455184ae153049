#pragma once

#include "Game/Data/Values/CarryType.h"
#include "Game/Data/Values/NeedsPlaceType.h"
#include "Game/Data/Values/NeedsRoomType.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <map>
#include <vector>

namespace Game {

struct NeedsRoomContent {
    NeedsRoomType Type = NeedsRoomType::None;
    AssetLink<Sprite> WhiteIcon;
    AssetLink<Sprite> WhiteIconMiniature;
    /// What stocks the room's shelves.
    CarryType CarryingCarryType = CarryType::ShowerRobe;
};
BOOST_DESCRIBE_STRUCT(NeedsRoomContent, (), (Type, WhiteIcon, WhiteIconMiniature, CarryingCarryType))

/// What a prisoner holds at a place of that type.
struct NeedsPlaceTemplateContent {
    Game::NeedsPlaceType NeedsPlaceType = Game::NeedsPlaceType::Default;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(NeedsPlaceTemplateContent, (), (NeedsPlaceType, TemplateLink))

/// The section "NeedsRooms".
struct NeedsRoomsContent {
    std::vector<NeedsRoomContent> NeedsRooms;
    std::vector<NeedsPlaceTemplateContent> PrisonerSpawnItemByNeedsType;
    /// How many visits one delivered item serves.
    std::map<NeedsRoomType, int> AmountOfProvidesPerItem;

    /// Throws for a type that is not listed.
    const NeedsRoomContent& GetNeedsRoomByType(NeedsRoomType type) const;
};
BOOST_DESCRIBE_STRUCT(NeedsRoomsContent, (), (NeedsRooms, PrisonerSpawnItemByNeedsType, AmountOfProvidesPerItem))

} // namespace Game
