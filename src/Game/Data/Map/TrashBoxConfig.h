#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/ItemReceiverConfig.h"

namespace Game {

struct TrashBoxConfig : BaseConfig {
    Vector3 Position;
    Vector3 PosToTrash;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    Game::ItemReceiverConfig ItemReceiverConfig;
};
BOOST_DESCRIBE_STRUCT(TrashBoxConfig, (BaseConfig), (Position, PosToTrash, Rotation, TemplateLink, ItemReceiverConfig))

} // namespace Game
