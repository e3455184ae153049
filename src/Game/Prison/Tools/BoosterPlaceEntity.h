#pragma once

#include "Engine/Scene/Component.h"
#include "Game/World/Levels/MapEntity.h"

#include <boost/describe.hpp>
#include <functional>

namespace Engine {
class Collider;
class ParticleSystem;
} // namespace Engine

namespace Game {

class BaseBoosterService;
class FlamethrowerBoosterService;
class FogOfDestructibleEntity;
class HammerBoosterService;
class PlayerTriggerable;
class VisitTrigger;
struct BoosterPlaceConfig;

/// A stand that answers once a visit, when the player has come to rest on it and nothing else has his attention.
class BoosterPlaceView final : public Component {
public:
    void BuildView(std::function<void()> onInteraction);
    void Show();
    void Hide();

private:
    Ref<SceneObject> _showAnimationRoot;
    /// May be left out.
    Ref<ParticleSystem> _vfx;
    Ref<Collider> _collider;
    Ref<PlayerTriggerable> _playerTriggerable;
    BOOST_DESCRIBE_CLASS(BoosterPlaceView, (Component), (), (),
                         (_showAnimationRoot, _vfx, _collider, _playerTriggerable))

    Owned<VisitTrigger> _visits{*this};
};

/// Offers a booster on the map. It appears once that is unlocked, and hides while it runs.
class BoosterPlaceEntity final : public MapEntity {
public:
    /// The fogs of its zone. One that has lifted is empty.
    BoosterPlaceEntity(std::vector<Ref<FogOfDestructibleEntity>> fogEntities, const BoosterPlaceConfig& config);
    void Build() override;

    const BoosterPlaceConfig& Config() const { return _config; }

    /// For a stand that is dynamic or under external control: that begins hidden, in every run.
    void Show() { SetAskedFor(true); }
    void Hide() { SetAskedFor(false); }

private:
    BaseBoosterService& Booster() const;
    void SpawnView();
    void SetAskedFor(bool isAskedFor);
    void UpdateVisibility();
    bool GetNeedToBeHidden() const;

    Inject<HammerBoosterService> _hammerBooster;
    Inject<FlamethrowerBoosterService> _flamethrowerBooster;
    const BoosterPlaceConfig& _config;
    std::vector<Ref<FogOfDestructibleEntity>> _fogEntities;
    Ref<BoosterPlaceView> _view;
    bool _isAskedFor = false;
};

} // namespace Game
