#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Records/Curve.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <vector>

namespace Game {

enum class CurrencyGiveAnimationType { Player = 1, Expedition = 2 };
BOOST_DESCRIBE_ENUM(CurrencyGiveAnimationType, Player, Expedition)

/// The flight of one note that is handed over. Its curves run from 0 to 1 in time.
struct CurrencyGiverAnimationInfo {
    /// Of the arc, which `HeightCurve1` and `HeightCurve2` shape.
    float HeightAddition = 0;
    float FlightDuration = 0;
    /// By how much a flight may be longer or shorter.
    float FlightDurationDelta = 0;
    /// The least and the greatest turn about each axis.
    Vector2 RotationDelta;
    Curve HeightCurve1;
    Curve HeightCurve2;
    Curve XzCurve;
    Curve ScaleCurve;
};
BOOST_DESCRIBE_STRUCT(CurrencyGiverAnimationInfo, (),
                      (HeightAddition, FlightDuration, FlightDurationDelta, RotationDelta, HeightCurve1, HeightCurve2,
                       XzCurve, ScaleCurve))

struct CurrencyGiverAnimationConfig {
    CurrencyGiveAnimationType AnimationType{};
    CurrencyGiverAnimationInfo AnimationInfo;
};
BOOST_DESCRIBE_STRUCT(CurrencyGiverAnimationConfig, (), (AnimationType, AnimationInfo))

/// How money and dropped items move.
struct CurrencyContent {
    // What is picked up first flies away a little, then to its collector.
    Curve FlyAwayCurve;
    Curve RotationCurve;
    float FlyAwayDuration = 0;
    float FlyToTargetDuration = 0;

    // What jumps out of something lands in two hops. The power is a hop's height.
    float FirstJumpDuration = 0;
    Curve FirstJumpCurve;
    float FirstJumpPower = 0;
    /// The first hop's share of the way.
    float FirstJumpDistanceRatio = 0.7f;
    float SecondJumpDuration = 0;
    Curve SecondJumpCurve;
    float SecondJumpPower = 0;

    std::vector<CurrencyGiverAnimationConfig> CurrencyGiverAnimations;
};
BOOST_DESCRIBE_STRUCT(CurrencyContent, (),
                      (FlyAwayCurve, RotationCurve, FlyAwayDuration, FlyToTargetDuration, FirstJumpDuration,
                       FirstJumpCurve, FirstJumpPower, FirstJumpDistanceRatio, SecondJumpDuration, SecondJumpCurve,
                       SecondJumpPower, CurrencyGiverAnimations))

} // namespace Game
