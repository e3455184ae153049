/*
 * Puts a booster's stand on the map and decides when it can be seen. Build waits for the launch of
 * the booster's service, and SpawnView then creates the stand and subscribes to what can change
 * its state. Those events and the calls from outside all end in UpdateVisibility, which works the
 * answer out anew from the current state, so their order doesn't matter. The view turns that
 * answer into a scale animation, an effect and a collider that is on or off.
 */
#include "Game/Prison/Tools/BoosterPlaceEntity.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/ParticleSystem.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/BoosterPlaceConfig.h"
#include "Game/ResourceMap/Shared_Templates/OfferFlamethrowerBooster.h"
#include "Game/ResourceMap/Shared_Templates/OfferHammerBooster.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Dispatch/VisitTrigger.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Gear/HammerBoosterService.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

void BoosterPlaceView::BuildView(std::function<void()> onInteraction)
{
    _visits = Make<VisitTrigger>(*_playerTriggerable, std::move(onInteraction));
}

void BoosterPlaceView::Show()
{
    // A shrinking tween from Hide may still run, and two tweens would fight over the same scale.
    // The new one starts from 0, whatever the size was, and OutBack takes it a little past 1
    // before it settles.
    Tweens::KillAll(*_showAnimationRoot);
    Tweens::Scale(*_showAnimationRoot, 1.f, 0.5f).SetValueNow(Vector3(0)).SetEase(Ease::OutBack);
    if (_vfx)
        _vfx->Play();
    _collider->SetEnabled(true);
}

void BoosterPlaceView::Hide()
{
    // A growing tween is completed and not just dropped, so the shrinking starts from full size
    // even if the stand had only begun to appear.
    Tweens::CompleteAll(*_showAnimationRoot);
    Tweens::Scale(*_showAnimationRoot, 0.f, 0.3f);
    if (_vfx)
        _vfx->StopAndClear();
    // That also ends the visit.
    _collider->SetEnabled(false);
}

BoosterPlaceEntity::BoosterPlaceEntity(std::vector<Ref<FogOfDestructibleEntity>> fogEntities,
                                       const BoosterPlaceConfig& config)
    : MapEntity(TargetType::BoosterPlace, config.ID), _config(config), _fogEntities(std::move(fogEntities))
{
}

void BoosterPlaceEntity::Build()
{
    if (Booster().IsServiceLaunched())
        SpawnView();
    else
        Booster().OnServiceLaunched().SubscribeOnce(*this, [this] { SpawnView(); });
}

BaseBoosterService& BoosterPlaceEntity::Booster() const
{
    switch (_config.BoosterPlaceType) {
    case BoosterPlaceType::Hammer: return *_hammerBooster;
    case BoosterPlaceType::Flamethrower: return *_flamethrowerBooster;
    }
    // Reached when the config holds a value outside the two cases, for the switch has no default.
    throw std::out_of_range("The BoosterPlaceType of '" + Id() + "' is neither Hammer nor Flamethrower.");
}

void BoosterPlaceEntity::SpawnView()
{
    using namespace ResourceMap::Shared_Templates;
    // Anything but Hammer counts as Flamethrower here. That holds because Build has already called
    // Booster(), which throws for other types.
    const auto& look =
        _config.BoosterPlaceType == BoosterPlaceType::Hammer ? OfferHammerBooster : OfferFlamethrowerBooster;
    _view = Instantiate<BoosterPlaceView>(*this, look, Pose{_config.Position, _config.Rotation});
    _view->BuildView([this] { Booster().ShowBoosterPopup("instant"); });

    const auto update = [this] { UpdateVisibility(); };
    Booster().OnBoosterStarted().Subscribe(*this, update);
    Booster().OnBoosterEnded().Subscribe(*this, update);
    for (const Ref<FogOfDestructibleEntity>& fog : _fogEntities) {
        // A fog that is already gone has nothing to report, so its empty reference is skipped.
        if (fog)
            fog->OnHide().Subscribe(*this, update);
    }
    UpdateVisibility();
}

void BoosterPlaceEntity::SetAskedFor(bool isAskedFor)
{
    _isAskedFor = isAskedFor;
    // Before the launch there is no view to update. The wish is kept in `_isAskedFor`, and
    // SpawnView reads it through its own UpdateVisibility.
    if (_view)
        UpdateVisibility();
}

void BoosterPlaceEntity::UpdateVisibility()
{
    // A running booster hides the stand even if it was asked for. The wish itself stays, so the
    // stand can come back when the booster ends.
    if (GetNeedToBeHidden() || Booster().IsBoosterActive())
        _view->Hide();
    else
        _view->Show();
}

bool BoosterPlaceEntity::GetNeedToBeHidden() const
{
    // Tested first, so external control wins over a Static type: such a stand shows only after
    // Show() was called, and the fogs play no part.
    if (_config.ExternalControl || _config.InGamePointType == PlaceForSpawnInGameOfferType::Dynamic)
        return !_isAskedFor;
    if (_config.InGamePointType == PlaceForSpawnInGameOfferType::Static)
        return false;
    return std::ranges::any_of(_fogEntities, [](const auto& fog) { return !fog || fog->IsHidden(); });
}

} // namespace Game
