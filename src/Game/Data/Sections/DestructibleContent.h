#pragma once

#include "Game/Data/Sections/DestructibleObjectAnimationPreset.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

/// How rubble looks. Its numbers are `DestructibleObjectData`.
struct DestructibleContent {
    struct DestructibleSprite {
        std::string Id;
        AssetLink<Sprite> IconLink;

        BOOST_DESCRIBE_CLASS(DestructibleSprite, (), (Id, IconLink), (), ())
    };

    struct DestructibleObjectAnimationSettings {
        std::string ItemType;
        DestructibleObjectAnimationPreset AnimationPreset;

        BOOST_DESCRIBE_CLASS(DestructibleObjectAnimationSettings, (), (ItemType, AnimationPreset), (), ())
    };

    std::vector<DestructibleSprite> SpriteById;
    /// An object gets its tooltips once the player is this near.
    float DistanceToPlayerEffectsVisibilityRangeInMetres = 0;
    /// In an expedition, an object gets its view once a worker is this near.
    float WorkerSpawnDistanceInMetres = 0;
    /// The health bar fades out between these distances from the player.
    float HealthBarInnerRadius = 0;
    float HealthBarOuterRadius = 0;
    std::vector<DestructibleObjectAnimationSettings> AnimationSettings;
};
BOOST_DESCRIBE_STRUCT(DestructibleContent, (),
                      (SpriteById, DistanceToPlayerEffectsVisibilityRangeInMetres, WorkerSpawnDistanceInMetres,
                       HealthBarInnerRadius, HealthBarOuterRadius, AnimationSettings))

} // namespace Game
