#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scene/Component.h"
#include "Game/Services/Pools/IPoolable.h"

#include <boost/describe.hpp>

namespace Game {

/// Hands its object out in the local pose that it was made with, whatever its last user did.
class PoolableResetTransform final : public Component, public IPoolable {
public:
    void OnGet() override;

private:
    void OnCreated() override;

    Pose _localPose;
    BOOST_DESCRIBE_CLASS(PoolableResetTransform, (Component), (), (), ())
};

/// Takes its object away from its parent on the way back, so that it does not end with that.
class PoolableResetParent final : public Component, public IPoolable {
public:
    void OnRelease() override;

private:
    BOOST_DESCRIBE_CLASS(PoolableResetParent, (Component), (), (), ())
};

void RegisterPoolComponents();

} // namespace Game
