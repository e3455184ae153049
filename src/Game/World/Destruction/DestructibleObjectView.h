#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/World/Destruction/DamageInfo.h"

#include <boost/describe.hpp>
#include <span>

namespace Engine {
class BoxCollider;
}

namespace Game {

class DestructibleObjectEntity;
class DestructibleObjectStageView;
struct DestructibleContent;
struct DestructibleObjectData;

/// The root of a piece's template, beside its box collider: what a tool finds and strikes. It shows one of its stages.
class DestructibleObjectView final : public Component {
public:
    /// It must end with the entity.
    void BuildView(DestructibleObjectEntity& entity, float progress);

    // For the tools

    const std::string& ID() const;
    int MinLevelTool() const;
    bool IsFlammable() const;
    bool IsChest() const;
    float PlayerSpeedMultiplier() const;
    std::span<const int> ObjectsDestroyedConditionInfo() const;
    const BoxCollider& Collider() const { return *_collider; }
    /// From 1, whole, to 0.
    float HealthProgress() const { return _healthProgress; }
    bool IsDestroyed() const { return _healthProgress <= 0; }

    void ApplyDamage(const DamageInfo& info);
    void DestroyObject(IDestroyer& destroyer);

    // For the entity

    int StageCount() const { return static_cast<int>(_stages.size()); }
    void SetStage(int stage);
    void OnProgressUpdated(float progress);

    void PlayStageEffect();
    /// Only for what does not burn.
    void PlayStageHit();
    void PlayStageNegativeFeedback();
    void HighlightStage();

private:
    DestructibleObjectStageView& ActiveStage() const { return *_stages.at(_activeStage); }
    void Vanish();
    void KeepBurning();
    void UpdateConstantVfx();

    /// From whole to nearly gone.
    std::vector<Ref<DestructibleObjectStageView>> _stages;
    Ref<SceneObject> _vfxRoot;
    FXService::Link _destroyVfxLink;
    /// Flames, which last for so many seconds after the last touch of fire.
    bool _showHitConstantVfx = false;
    FXService::Link _hitConstantVfxLink;
    float _hitConstantVfxLifeDuration = 0;
    /// An effect for as long as it stands. The last of the list serves all later stages.
    bool _showConstantVfx = false;
    std::vector<FXService::Link> _constantVfxByStage;
    FXService::Link _constantVfxDestroyLink;
    /// Particles of its own material, for each blow. Inactive until the first, and may be left out.
    Ref<SceneObject> _chips;
    BOOST_DESCRIBE_CLASS(DestructibleObjectView, (Component), (), (),
                         (_stages, _vfxRoot, _destroyVfxLink, _showHitConstantVfx, _hitConstantVfxLink,
                          _hitConstantVfxLifeDuration, _showConstantVfx, _constantVfxByStage, _constantVfxDestroyLink,
                          _chips))

    Inject<FXService> _fx;
    Inject<DestructibleContent> _content;
    Ref<DestructibleObjectEntity> _entity;
    Ref<BoxCollider> _collider;
    float _healthProgress = 1;
    size_t _activeStage = 0;
    Owned<DisposableFX> _constantVfx{*this};
    Owned<DisposableFX> _hitConstantVfx{*this};
    /// While the flames are fed.
    Owned<BaseDisposable> _burning{*this};
    double _burnsUntil = 0;
};

} // namespace Game
