#include "Game/World/Destruction/FogOfDestructibleEntity.h"

#include "Engine/Navigation/NavMesh.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Saved/FogOfDestructibleSaveData.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Destruction/FogOfDestructibleView.h"

namespace Game {

FogOfDestructibleEntity::FogOfDestructibleEntity(const FogOfDestructibleConfig& config)
    : MapEntity(TargetType::FogOfDestructible, config.ID), _config(config)
{
}

void FogOfDestructibleEntity::Build()
{
    if (IsHidden()) {
        Dispose();
        return;
    }
    // Its template lays ground of this area, so that the guide path goes round it.
    NavMesh::Current().DefineArea("Fog");
    _view = Instantiate<FogOfDestructibleView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    _tracker->OnDestroyed().Subscribe(*this, [this](const DestructibleObjectConfig&) { LiftIfCleared(); });
    LiftIfCleared();
}

bool FogOfDestructibleEntity::IsHidden() const
{
    return _saves->GetFogState(Id()).IsHidden;
}

bool FogOfDestructibleEntity::Covers(Vector3 position) const
{
    if (IsHidden())
        return false;
    const auto walls = _view->Object().GetComponentsInChildren<Collider>();
    return std::ranges::any_of(walls, [position](const Collider* wall) {
        const Bounds bounds = wall->WorldBounds();
        const Vector3 offset = glm::abs(position - bounds.center);
        return offset.x <= bounds.size.x / 2 && offset.z <= bounds.size.z / 2;
    });
}

void FogOfDestructibleEntity::Hide()
{
    if (IsHidden())
        return;
    Lift();
    _onHide.Emit();
}

void FogOfDestructibleEntity::LiftIfCleared()
{
    if (_tracker->IsWayCleared(_config.DestructibleObjectsToHide, _config.IsOnlyOneObjectNeeded) && !IsHidden())
        Lift();
}

void FogOfDestructibleEntity::Lift()
{
    FadeAndEnd().Forget();
    _saves->SetFogState(Id(), {.IsHidden = true});
}

Task<> FogOfDestructibleEntity::FadeAndEnd()
{
    co_await _view->FadeAway();
    Dispose();
}

} // namespace Game
