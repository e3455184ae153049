#include "Game/World/Destruction/FogOfDestructibleEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Saved/FogOfDestructibleSaveData.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Destruction/FogOfDestructibleView.h"

namespace Game {

FogOfDestructibleEntity::FogOfDestructibleEntity(const FogOfDestructibleConfig& config)
    : MapEntity(TargetType::FogOfDestructible, config.ID), _config(config)
{
}

void FogOfDestructibleEntity::Build()
{
    if (IsHidden())
        Dispose();
    else
        _view =
            Instantiate<FogOfDestructibleView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
}

bool FogOfDestructibleEntity::IsHidden() const
{
    return _saves->GetFogState(Id()).IsHidden;
}

void FogOfDestructibleEntity::Hide()
{
    if (IsHidden())
        return;
    FadeAndEnd().Forget();
    _saves->SetFogState(Id(), {.IsHidden = true});
    _onHide.Emit();
}

Task<> FogOfDestructibleEntity::FadeAndEnd()
{
    co_await _view->FadeAway();
    Dispose();
}

} // namespace Game
