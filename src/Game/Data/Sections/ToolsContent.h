#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <vector>

namespace Game {

struct HammerLevelContent {
    int Damage = 0;
    AssetLink<Template> TemplateLink;
    AssetLink<Sprite> SpriteLink;
    /// The trail of a swing.
    AssetLink<Template> VfxLink;
};
BOOST_DESCRIBE_STRUCT(HammerLevelContent, (), (Damage, TemplateLink, SpriteLink, VfxLink))

struct HammerBoosterContent {
    /// In seconds.
    int ToolBoosterActiveTime = 0;
    float ToolBoosterDamageScaler = 0;
    bool Enabled = false;
};
BOOST_DESCRIBE_STRUCT(HammerBoosterContent, (), (ToolBoosterActiveTime, ToolBoosterDamageScaler, Enabled))

struct HammerContent {
    float RadiusForDamaging = 0;
    /// By the hammer's level, from 0 on.
    std::vector<HammerLevelContent> Levels;
    /// For the first, second … hit of an attack; the last goes for all later ones. Above 1 a hit is critical.
    std::vector<float> MultipliersForHitNumber;
    HammerBoosterContent Booster;

    /// A level beyond the table has the last entry. Throws if there is none.
    const HammerLevelContent& LevelAt(int level) const
    {
        return Levels.at(std::max(std::min(level, static_cast<int>(Levels.size()) - 1), 0));
    }
};
BOOST_DESCRIBE_STRUCT(HammerContent, (), (RadiusForDamaging, Levels, MultipliersForHitNumber, Booster))

/// While it runs, the flame uses no gas. Times are in seconds.
struct FlamethrowerBoosterContent {
    bool Enabled = false;
    int ActiveTime = 0;
    /// What burns within this distance of a booster's place belongs to that place.
    float ThornsCheckRadius = 0;
    float DynamicBoosterPlacementShowDuration = 0;
};
BOOST_DESCRIBE_STRUCT(FlamethrowerBoosterContent, (),
                      (Enabled, ActiveTime, ThornsCheckRadius, DynamicBoosterPlacementShowDuration))

/// Cones are given by their full angle.
struct FlamethrowerContent {
    /// How near something flammable must be for the tool to be taken up, to start firing, and to do damage.
    float RadiusForEnabling = 0;
    float RadiusForFiring = 0;
    float RadiusForDamage = 0;
    float ConeDegreeForStartFiring = 0;
    float ConeDegreeForActualDamage = 0;
    float DamagePerSecond = 0;
    float GasSpentPerSecond = 0;
    float GasMaxAmount = 0;
    float GasFillPerFill = 0;
    FlamethrowerBoosterContent Booster;
};
BOOST_DESCRIBE_STRUCT(FlamethrowerContent, (),
                      (RadiusForEnabling, RadiusForFiring, RadiusForDamage, ConeDegreeForStartFiring,
                       ConeDegreeForActualDamage, DamagePerSecond, GasSpentPerSecond, GasMaxAmount, GasFillPerFill,
                       Booster))

/// The section "ToolsContent".
struct ToolsContent {
    Game::HammerContent HammerContent;
    Game::FlamethrowerContent FlamethrowerContent;
};
BOOST_DESCRIBE_STRUCT(ToolsContent, (), (HammerContent, FlamethrowerContent))

} // namespace Game
