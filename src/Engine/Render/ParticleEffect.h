#pragma once

#include "Engine/Records/Curve.h"
#include "Engine/Records/Gradient.h"
#include "Engine/Render/ContentNames.h"

namespace Engine {

/// Where particles begin, and which way they fly. Up is the y axis of the system's object.
enum class EmitterShape {
    /// In a level disc of the radius; up, within the spread.
    Cone,
    /// In a ball of the radius; outward.
    Sphere,
    /// On a level circle of the radius; outward, and upward within the spread.
    Ring,
    /// In the box; up, within the spread.
    Box,
};
BOOST_DESCRIBE_ENUM(EmitterShape, Cone, Sphere, Ring, Box)

struct ParticleBurst {
    /// Seconds into each round.
    float Time = 0;
    int Count = 10;
};
BOOST_DESCRIBE_STRUCT(ParticleBurst, (), (Time, Count))

/// The least and the most, of which each particle draws its own: [0.5, 1], or one number for both.
using RandomRange = Vector2;

/// What a `ParticleSystem` sends out. Lengths grow with its object's scale.
struct ParticleEffect {
    /// Seconds of one round of sending. Particles live on after it.
    float Duration = 1;
    bool Loops = false;
    /// Particles a second, beside the bursts.
    float Rate = 0;
    std::vector<ParticleBurst> Bursts;
    /// Alive at once; more are not sent.
    int MostParticles = 200;

    EmitterShape Shape = EmitterShape::Cone;
    float Radius = 0;
    Vector3 Box{1};
    /// In degrees.
    float Spread = 25;

    RandomRange Lifetime{1};
    RandomRange Speed{2};
    /// The width of a picture in metres, or the scale of a model.
    RandomRange Size{0.3f};
    /// At the start, in degrees.
    RandomRange Angle{0, 360};
    /// Degrees a second. Models tumble.
    RandomRange Spin{0};
    /// Each particle has one of them. White if there is none.
    std::vector<Color> Colors;

    /// Factors from birth, at 0, to the end, at 1. They may be left out.
    Curve SizeOverLife;
    Gradient ColorOverLife;

    /// Downward, in metres a second squared. Negative lifts.
    float Gravity = 0;
    /// How fast the air slows them: at 1, to a third within a second.
    float Drag = 0;
    /// They hop on the ground, at height 0, in place of falling through it.
    bool Bounces = false;
    /// They move with the object, in place of staying where they were sent.
    bool FollowsObject = false;

    /// Unlit, and turned to the camera. Without picture or models they are soft dots.
    const Texture* Picture = nullptr;
    /// The pictures add their light, like sparks.
    bool Glows = false;
    /// In place of a picture, each particle is one of these, lit like the world.
    std::vector<const Model*> Models;

    /// Throws for numbers that it can't run with.
    void AfterRead() const;
};
BOOST_DESCRIBE_STRUCT(ParticleEffect, (),
                      (Duration, Loops, Rate, Bursts, MostParticles, Shape, Radius, Box, Spread, Lifetime, Speed, Size,
                       Angle, Spin, Colors, SizeOverLife, ColorOverLife, Gravity, Drag, Bounces, FollowsObject, Picture,
                       Glows, Models))

} // namespace Engine
