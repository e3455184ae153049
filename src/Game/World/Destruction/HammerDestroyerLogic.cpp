#include "Game/World/Destruction/HammerDestroyerLogic.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/World/Characters/DestroyerAnimationView.h"
#include "Game/World/Characters/IDestroyer.h"
#include "Game/World/Characters/IDestroyerMover.h"
#include "Game/World/Destruction/DestructibleObjectSelector.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Gear/HammerBoosterService.h"
#include "Game/World/Gear/HammerService.h"

namespace Game {

namespace {

/// The hammer bounces back before it turns to another piece.
constexpr double RecoilSeconds = 0.6;

} // namespace

HammerDestroyerLogic::HammerDestroyerLogic(const DestructibleObjectSelectorData& data, DestructibleViews& failed,
                                           IDestroyer& destroyer)
    : _data(data), _failed(failed), _destroyer(destroyer)
{
    NotifyViewChanged();
}

void HammerDestroyerLogic::NotifyViewChanged()
{
    _animationEvents = Make<BaseDisposable>();
    const DestroyerAnimationView& view = _destroyer.AnimationView();
    view.OnAttackTrigger().Subscribe(*_animationEvents,
                                     [this](int hitNumber) { HandleAttackCurrentObject(hitNumber); });
    view.OnFailedAttackTrigger().Subscribe(*_animationEvents, [this] { HandleFailedAttackCurrentObject(); });
}

void HammerDestroyerLogic::Tick(const DestructibleObjectSelectorData& data)
{
    _currentObjectToDestroy = data.MainObjectToDestroy;
    const Ref<DestructibleObjectView>& target = _currentObjectToDestroy;
    const bool isBeforeTarget = target && !target->IsFlammable() && _destroyer.CanDestroy();
    const bool isWalking = _destroyer.Mover().Speed().Value() > DESTROYER_MAX_SPEED_THRESHOLD;
    _destroyer.Mover().SetIsBeforeTarget(isBeforeTarget);
    if (!isBeforeTarget || isWalking) {
        StopSwinging();
        return;
    }

    _isDestroying = CanBreak(*target);
    _destroyer.ToolsView().SetHammerTrailEmitting(true);
    _destroyer.AnimationView().SetAttackState(_isDestroying);
    _destroyer.Mover().SetObjectToDestroy(target->Object());
    if (!_isDestroying && target != _lastFailedObjectToDestroy) {
        _lastFailedObjectToDestroy = target;
        _destroyer.AnimationView().PlayFailedAttack();
    }
}

void HammerDestroyerLogic::FinishLogic()
{
    StopSwinging();
    _destroyer.Mover().SetIsBeforeTarget(false);
}

void HammerDestroyerLogic::StopSwinging()
{
    _isDestroying = false;
    _destroyer.AnimationView().SetAttackState(false);
    _destroyer.ToolsView().SetHammerTrailEmitting(false);
    _destroyer.Mover().SetObjectToDestroy({});
}

bool HammerDestroyerLogic::CanBreak(const DestructibleObjectView& object) const
{
    return _hammer->Level() >= object.MinLevelTool();
}

float HammerDestroyerLogic::MultiplierOf(int hitNumber) const
{
    const std::vector<float>& multipliers = _content->HammerContent.MultipliersForHitNumber;
    return multipliers.empty() ? 1 : multipliers[std::clamp(hitNumber, 1, static_cast<int>(multipliers.size())) - 1];
}

void HammerDestroyerLogic::HandleAttackCurrentObject(int hitNumber)
{
    const Ref<DestructibleObjectView> target = _currentObjectToDestroy;
    if (!target)
        return;

    const float multiplier = MultiplierOf(hitNumber);
    const float boost = _destroyer.IsPlayer() ? _booster->DamageScaler() : 1;
    const float toolDamage = static_cast<float>(_content->HammerContent.LevelAt(_hammer->Level()).Damage) * boost;
    const float damage = std::trunc(multiplier * toolDamage);
    const bool isCritical = multiplier > 1;

    const Vector3 position = _destroyer.Transform().Position();
    for (const auto& other :
         ConeHelper::FindCloseToCurrentObjects(_data.DestructibleObjectsForHammer, *target, position)) {
        if (other && CanBreak(*other) && !other->IsFlammable())
            other->ApplyDamage({damage, false, isCritical, _destroyer});
    }
    if (target)
        target->ApplyDamage({CanBreak(*target) ? damage : 0, true, isCritical, _destroyer});
}

void HammerDestroyerLogic::HandleFailedAttackCurrentObject()
{
    if (!_lastFailedObjectToDestroy)
        return;

    _lastFailedObjectToDestroy->ApplyDamage({0, true, false, _destroyer});
    After(*this, RecoilSeconds, [this, object = _lastFailedObjectToDestroy] {
        _failed.push_back(object);
        _destroyer.ToolsView().SetHammerTrailEmitting(false);
        if (_lastFailedObjectToDestroy == object)
            _lastFailedObjectToDestroy = {};
    });
}

} // namespace Game
