#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

enum class QueueType { Registration, NeedsRoom, AfterRegistration, Exit };
BOOST_DESCRIBE_ENUM(QueueType, Registration, NeedsRoom, AfterRegistration, Exit)

struct QueuePositionConfig : BaseConfig {
    /// The position behind this one. Empty at the tail.
    std::string PreviousPosID;
    /// The position ahead. Empty at the front.
    std::string NextPosID;
    /// Grows from the front to the tail.
    int NumberInQueue = 0;
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(QueuePositionConfig, (BaseConfig),
                      (PreviousPosID, NextPosID, NumberInQueue, Position, Rotation, TemplateLink))

struct QueueConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    Game::QueueType QueueType = Game::QueueType::Registration;
    std::vector<QueuePositionConfig> QueuePositions;
};
BOOST_DESCRIBE_STRUCT(QueueConfig, (BaseConfig), (Position, Rotation, TemplateLink, QueueType, QueuePositions))

} // namespace Game
