#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Records/Curve.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// How rubble answers a hit and how it appears. Durations are in seconds. A flash rises for half of its time, and falls
/// for the rest.
struct DestructibleObjectAnimationPreset {
    // A hit. The curves run from 0 to 1 in time, and give the model's local pose.
    float FeedbackAnimationDuration = 0;
    float FeedbackShaderAnimationDuration = 0;
    float PropertyChangeMax = 0;
    Curve PositionCurveX;
    Curve PositionCurveY;
    Curve PositionCurveZ;
    Curve ScaleCurveX;
    Curve ScaleCurveY;
    Curve ScaleCurveZ;
    Curve RotationCurveX;
    Curve RotationCurveY;
    Curve RotationCurveZ;

    // A hit with too weak a hammer.
    float FeedbackNegativeShaderAnimationDuration = 0;
    Color PropertyChangeMaxColor;

    // The pulses with which it appears.
    float ShowFeedbackShaderAnimationDurationForOne = 0;
    Color ShowAnimPropertyChangeMaxColor;
    float ShowPropertyChangeMax = 0;
    int NumberOfAnimations = 0;
};
BOOST_DESCRIBE_STRUCT(DestructibleObjectAnimationPreset, (),
                      (FeedbackAnimationDuration, FeedbackShaderAnimationDuration, PropertyChangeMax, PositionCurveX,
                       PositionCurveY, PositionCurveZ, ScaleCurveX, ScaleCurveY, ScaleCurveZ, RotationCurveX,
                       RotationCurveY, RotationCurveZ, FeedbackNegativeShaderAnimationDuration, PropertyChangeMaxColor,
                       ShowFeedbackShaderAnimationDurationForOne, ShowAnimPropertyChangeMaxColor, ShowPropertyChangeMax,
                       NumberOfAnimations))

} // namespace Game
