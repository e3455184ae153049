#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scene/Component.h"
#include "Game/World/Levels/MapEntity.h"

namespace Engine {
class ParticleSystem;
} // namespace Engine

namespace Game {

class FeaturesService;
class FlamethrowerBoosterService;
struct FlamethrowerPickupConfig;

class FlamethrowerPickupView final : public Component {
public:
    /// Also takes the flamethrower away.
    void StopVfx();

private:
    Ref<SceneObject> _pivotItem;
    Ref<ParticleSystem> _particleSystem;
    BOOST_DESCRIBE_CLASS(FlamethrowerPickupView, (Component), (), (), (_pivotItem, _particleSystem))
};

/// The flamethrower that waits on the first expedition, for a player who has none. Walking over it grants nothing:
/// the tutorial does that.
class FlamethrowerPickupEntity final : public MapEntity {
public:
    explicit FlamethrowerPickupEntity(const FlamethrowerPickupConfig& config);

    void Build() override;

    bool HasView() const { return static_cast<bool>(_view); }
    bool IsPickedUp() const { return _isPickedUp; }
    Vector3 Position() const;

private:
    Inject<FeaturesService> _features;
    Inject<FlamethrowerBoosterService> _booster;

    const FlamethrowerPickupConfig& _config;
    Ref<FlamethrowerPickupView> _view;
    bool _isPickedUp = false;
};

} // namespace Game
