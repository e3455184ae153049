/*
 * Presents one piece of rubble and passes what the tools do to it on to its entity. A blow goes in
 * through ApplyDamage and changes nothing here; the look follows when SetStage or
 * OnProgressUpdated is called. BuildView has to come first, since the getters and SetStage read
 * the entity it stores. The active stage and the last progress decide together which model stands
 * and which effects play.
 */
#include "Game/World/Destruction/DestructibleObjectView.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Render/ParticleSystem.h"
#include "Game/ResourceMap/Shared_VFX/Level1CommonDamagePropsVFX1.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectStageView.h"

namespace Game {

void DestructibleObjectView::BuildView(DestructibleObjectEntity& entity, float progress)
{
    if (_stages.empty())
        throw std::runtime_error("The template of the rubble '" + entity.Id() + "' lists no stages.");
    _entity = entity;
    _healthProgress = progress;
    _collider = Object().GetComponent<BoxCollider>();
}

const std::string& DestructibleObjectView::ID() const
{
    return _entity->Id();
}

int DestructibleObjectView::MinLevelTool() const
{
    return _entity->DestructibleObjectData().MinLevelTool;
}

bool DestructibleObjectView::IsFlammable() const
{
    return _entity->DestructibleObjectData().IsFlammable;
}

bool DestructibleObjectView::IsChest() const
{
    return _entity->DestructibleObjectData().IsChest;
}

float DestructibleObjectView::PlayerSpeedMultiplier() const
{
    return _entity->DestructibleObjectData().PlayerSpeedMultiplier;
}

std::span<const int> DestructibleObjectView::ObjectsDestroyedConditionInfo() const
{
    return _entity->Config().ObjectsDestroyedConditionInfo;
}

void DestructibleObjectView::ApplyDamage(const DamageInfo& info)
{
    _entity->ApplyDamage(info);
}

void DestructibleObjectView::DestroyObject(IDestroyer& destroyer)
{
    _entity->Destroy(destroyer);
}

void DestructibleObjectView::SetStage(int stage)
{
    _activeStage = stage;
    ActiveStage().Object().SetActive(true);
    ActiveStage().BuildView(*_content);
    // A piece may arrive partly burnt or change its stage while burning. The new model must then
    // take over the current progress here, as OnProgressUpdated ignores a value that has not
    // changed.
    if (IsFlammable() && _healthProgress < 1)
        ActiveStage().UpdateDissolveProgress(_healthProgress, true);
    if (_showConstantVfx && !_constantVfxByStage.empty() && !IsDestroyed())
        UpdateConstantVfx();

    // Only now, or an effect that moves on to the new stage would stop with the old one.
    for (size_t index = 0; index < _stages.size(); ++index)
        _stages[index]->Object().SetActive(index == _activeStage);
}

void DestructibleObjectView::OnProgressUpdated(float progress)
{
    // The exchange stores the new value and compares the old one, so a repeat plays nothing. A
    // destroyed piece returns before the exchange and so cannot vanish twice.
    if (IsDestroyed() || std::exchange(_healthProgress, progress) == progress)
        return;

    if (IsDestroyed()) {
        Vanish();
    } else if (IsFlammable()) {
        ActiveStage().UpdateDissolveProgress(progress, false);
        KeepBurning();
    } else {
        PlayStageEffect();
    }
}

void DestructibleObjectView::PlayStageEffect()
{
    _fx->ShowFX(ResourceMap::Shared_VFX::Level1CommonDamagePropsVFX1, _vfxRoot->Position());
    if (_chips) {
        _chips->SetActive(true);
        _chips->GetComponent<ParticleSystem>().Play();
    }
}

void DestructibleObjectView::PlayStageHit()
{
    if (!IsFlammable())
        ActiveStage().PlayDamageFeedback();
}

void DestructibleObjectView::PlayStageNegativeFeedback()
{
    ActiveStage().PlayNegativeFeedback();
}

void DestructibleObjectView::HighlightStage()
{
    ActiveStage().PlayShowEffect();
}

void DestructibleObjectView::Vanish()
{
    // Ends the per-frame check first, since it uses the flames released on the next line.
    _burning.Reset();
    _hitConstantVfx.Reset();
    _fx->ShowFX(_destroyVfxLink, _vfxRoot->Position());
    if (_constantVfx && _constantVfxDestroyLink.IsValid())
        _fx->ShowFX(_constantVfxDestroyLink, _constantVfx->Object().Position());
    _constantVfx.Reset();
    Object().SetActive(false);
}

void DestructibleObjectView::KeepBurning()
{
    // Each touch only moves the deadline: with a duration of 2, touches at 10 and 11 put the
    // flames out at 13.
    _burnsUntil = Clock::GameTime() + _hitConstantVfxLifeDuration;
    if (_burning || !_showHitConstantVfx)
        return;

    // Taken from the pool only now: of a whole hedge, few pieces ever burn at once.
    if (!_hitConstantVfx)
        _hitConstantVfx = _fx->ShowFXWithCustomLifetime(_hitConstantVfxLink, _vfxRoot->Position(), Object().Rotation());
    _hitConstantVfx->Play();
    _burning = Make<BaseDisposable>();
    EveryFrame(*_burning, [this] {
        if (Clock::GameTime() < _burnsUntil)
            return;
        _hitConstantVfx->Stop();
        _burning.Reset();
    });
}

void DestructibleObjectView::UpdateConstantVfx()
{
    // With two links, stages 0 and 1 take their own, and stage 2 keeps the effect of stage 1. A
    // piece that starts at stage 2 has none to keep, and min(2, 1) picks the last link. The list
    // must not be empty, which SetStage checks.
    if (_activeStage < _constantVfxByStage.size() || !_constantVfx) {
        const FXService::Link& link = _constantVfxByStage[std::min(_activeStage, _constantVfxByStage.size() - 1)];
        _constantVfx = _fx->ShowFXWithCustomLifetime(link, _vfxRoot->Position());
    }
    // It jolts with the model.
    _constantVfx->Object().SetParent(&ActiveStage().VfxRoot(), Keep::WorldPose);
}

} // namespace Game
