#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Records/Curve.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Game {

enum class FlightSoundType { None, Receive, Spend };

/// One flight.
struct UIItemFlightData {
    std::string ItemId;
    /// Negative for what is spent.
    int AdditionalValue = 0;
    /// What the receiver counts from.
    int ValueBefore = 0;

    /// The start is this object's position, or without one the point.
    Ref<SceneObject> StartPointTransform{};
    Vector3 StartPointPosition{};
    /// False if the start lies in the world.
    bool IsUiFlight = true;

    /// By which the caller knows the flight's end.
    std::string FlightSequenceId{};
    /// Looked up in place of the item. That receiver does not count.
    std::optional<std::string> OverrideReceiverId{};
    /// Of one icon, if not the usual.
    AssetLink<Template> TemplateLink{};
    /// Else the receiver's settings decide.
    std::optional<int> FixedItemsCount{};
    float Scale = 1;
    FlightSoundType SoundType = FlightSoundType::None;
};

/// How icons fly to one receiver. Each icon draws its own numbers from the pairs of least and most.
struct FlyAwayFlightSettings {
    Vector2 FlyAwayDuration{0.33f, 0.45f};
    Vector2 FlyToTargetDuration{0.4f, 0.6f};
    float FlyOutRadius = 200;
    /// Out fast and slowing down, then ever faster to the target.
    Curve FlyOutCurve{{{0, 0, 3, 3}, {1, 1, 0, 0}}};
    Curve FlyToTargetCurve{{{0, 0, 0, 0}, {1, 1, 2.5f, 2.5f}}};
    Vector2 Count{4, 6};
    /// By what share the icons differ in size.
    float InitialScalerModifier = 0.2f;
    /// Their scale when they land.
    float EndScaleModifier = 0.4f;
};
BOOST_DESCRIBE_STRUCT(FlyAwayFlightSettings, (),
                      (FlyAwayDuration, FlyToTargetDuration, FlyOutRadius, FlyOutCurve, FlyToTargetCurve, Count,
                       InitialScalerModifier, EndScaleModifier))

/// A view that icons fly to. Its callbacks may be empty, and are called only while `ItemFlightRoot` exists.
struct FlightItemReceiverData {
    /// Unique for each view.
    std::string ReceiverId;
    std::string TargetItemId;
    Ref<SceneObject> ItemFlightRoot;
    FlyAwayFlightSettings ItemFlightSettings{};

    /// A flight starts, and this is the value before it.
    std::function<void(int value)> OnSetInitialValue{};
    /// An icon has landed.
    std::function<void()> OnApplyBounce{};
    /// The flight plays the result from the first landing to the last.
    std::function<Tween(int from, int to, float duration)> OnCreateValueChangeTween{};
};

} // namespace Game
