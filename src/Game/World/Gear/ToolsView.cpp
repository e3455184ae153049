/*
 * Shows the tool that a character holds, in its normal or boosted look, with the flame and the
 * hammer's trail. The tool and the firing flag live in a state that may be shared with other
 * views. Setters and service events change a value and then call a refresh, which works out
 * visibility anew from that state and the boosters. BuildView has to come first: it creates the
 * boosted hammer and the flames and subscribes to the events.
 */
#include "Game/World/Gear/ToolsView.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/ResourceMap/Shared_Templates/CharactersPlayerToolsHammerX3.h"
#include "Game/ResourceMap/Shared_VFX/CharactersPlayerFlamethrowerBoosterApplyVFX.h"
#include "Game/ResourceMap/Shared_VFX/CharactersPlayerHammerBoosterApplyVFX.h"
#include "Game/ResourceMap/Shared_VFX/FlamethrowerBoostedVFX.h"
#include "Game/ResourceMap/Shared_VFX/FlamethrowerVFX.h"
#include "Game/ResourceMap/Shared_VFX/PREF_VFXToolsHammerX3.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Gear/HammerBoosterService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Gear/ToolSkin.h"

namespace Game {

namespace {

// Shows at most one of the two: enabled and boosted gives the second, enabled alone the first,
// disabled neither. Either may be null.
void ShowPair(const Ref<SceneObject>& normal, const Ref<SceneObject>& boosted, bool isEnabled, bool isBoosted)
{
    if (normal)
        normal->SetActive(isEnabled && !isBoosted);
    if (boosted)
        boosted->SetActive(isEnabled && isBoosted);
}

void ShowTrail(DisposableFX* trail, bool isOn)
{
    if (trail && isOn)
        trail->Play();
    else if (trail)
        trail->StopAndClear();
}

} // namespace

void ToolsView::BuildView(std::shared_ptr<ToolViewState> referenceState, bool isPlayer)
{
    // Keeps the pointer, not a copy. A change made through another view appears here at this
    // view's next refresh.
    _state = std::move(referenceState);
    BuildView(isPlayer);
}

void ToolsView::BuildView(bool isPlayer)
{
    // Must be set before a hammer is created, since Create reads it to decide on a trail.
    _hasTrails = isPlayer;
    // May refresh before the boosted hammer and the flames exist, which is why ShowPair and
    // ShowTrail accept null.
    TryRecreateHammer();
    // The boosted model marks a view that is already built. A later call must not create the
    // objects or subscribe a second time.
    if (!_hammerBooster.model) {
        Create(_hammerBooster, ResourceMap::Shared_Templates::CharactersPlayerToolsHammerX3,
               ResourceMap::Shared_VFX::PREF_VFXToolsHammerX3);
        _flamethrowerVFX = Instantiate(*this, ResourceMap::Shared_VFX::FlamethrowerVFX, *_flamethrowerVFXRoot);
        _flamethrowerBoosterVFX =
            Instantiate(*this, ResourceMap::Shared_VFX::FlamethrowerBoostedVFX, *_flamethrowerVFXRoot);

        _hammerService->OnHammerLevelUpdated().Subscribe(*this, [this] { TryRecreateHammer(); });
        for (const BaseBoosterService* booster :
             std::initializer_list<BaseBoosterService*>{&*_hammerBoosterService, &*_flamethrowerBoosterService}) {
            booster->OnBoosterStarted().Subscribe(*this, [this] { RefreshTools(); });
            booster->OnBoosterEnded().Subscribe(*this, [this] { RefreshTools(); });
        }
        // Every view changes its tools with the boosters, but only the player's own shows the
        // effect of getting one.
        if (isPlayer) {
            CelebrateWith(*_hammerBoosterService, ResourceMap::Shared_VFX::CharactersPlayerHammerBoosterApplyVFX);
            CelebrateWith(*_flamethrowerBoosterService,
                          ResourceMap::Shared_VFX::CharactersPlayerFlamethrowerBoosterApplyVFX);
        }
    }
    RefreshTools();
}

void ToolsView::CelebrateWith(const BaseBoosterService& booster, const AssetLink<Template>& effect)
{
    // The link is captured by value, because the subscription outlives the reference passed in.
    booster.OnBoosterApplied().Subscribe(
        *this, [this, effect] { _fx->ShowFXWithParent(effect, Object(), Object().Position()); });
}

void ToolsView::TryRecreateHammer()
{
    const int level = _saves->ToolSaveData().HammerLevel;
    // Stores the level and compares it in one step. HammerService also tells of upgrades that
    // leave the level as it was, and those end here without a rebuild.
    if (std::exchange(_currentToolLevel, level) == level)
        return;

    const HammerLevelContent& content = _content->HammerContent.LevelAt(level);
    Create(_hammer, content.TemplateLink, content.VfxLink);
    // The new model and trail don't know yet which tool is held or whether the booster runs.
    RefreshTools();
}

void ToolsView::Create(Hammer& hammer, const AssetLink<Template>& model, const AssetLink<Template>& trail)
{
    // The trail first, or it would end with the model in place of going back to its pool.
    hammer.trail.Reset();
    if (hammer.model)
        hammer.model->Destroy();

    hammer.model = Instantiate(*this, model, *_toolsRoot);
    // Without trails the field stays empty after the reset above, and ShowTrail passes over it.
    if (!_hasTrails)
        return;

    // The view ends this effect itself, by the reset at the next Create.
    hammer.trail = _fx->ShowFXWithCustomLifetime(trail, {}, {}, false);
    SceneObject& object = hammer.trail->Object();
    // Under the skin's trail root it follows the model through a swing. Its scale is then set to
    // 1, whatever it was before.
    object.SetParent(&hammer.model->GetComponent<ToolSkin>().TrailRoot(), Keep::LocalPose);
    object.SetLocalScale(Vector3(1));
}

void ToolsView::SetActiveTool(ToolType tool)
{
    _state->ActiveTool = tool;
    RefreshTools();
}

void ToolsView::SetFlamethrowerFireVisible(bool isVisible)
{
    _state->IsFlamethrowerFiring = isVisible;
    RefreshFlamethrowerFire();
}

void ToolsView::SetHammerTrailEmitting(bool isEmitting)
{
    // Repeated calls with the same value stop here, so they don't play the trail again in the
    // middle of a swing.
    if (std::exchange(_isHammerTrailEmitting, isEmitting) != isEmitting)
        RefreshHammerTrail();
}

void ToolsView::RefreshTools()
{
    const bool holdsHammer = _state->ActiveTool == ToolType::Hammer;
    // With the hammer held and its booster on, only the boosted hammer shows: the other pair is
    // disabled as a whole. The flamethrower pair stands for whatever tool is not the hammer.
    ShowPair(_hammer.model, _hammerBooster.model, holdsHammer, _hammerBoosterService->IsBoosterActive());
    ShowPair(_flamethrower, _flamethrowerBooster, !holdsHammer, _flamethrowerBoosterService->IsBoosterActive());
    RefreshFlamethrowerFire();
    RefreshHammerTrail();
}

void ToolsView::RefreshFlamethrowerFire()
{
    // The firing flag outlasts a change of tool: the flame hides while the hammer is held and
    // comes back with the flamethrower if the flag is still set.
    const bool isFiring = _state->ActiveTool == ToolType::Flamethrower && _state->IsFlamethrowerFiring;
    ShowPair(_flamethrowerVFX, _flamethrowerBoosterVFX, isFiring, _flamethrowerBoosterService->IsBoosterActive());
}

void ToolsView::RefreshHammerTrail()
{
    const bool isEmitting = _state->ActiveTool == ToolType::Hammer && _isHammerTrailEmitting;
    const bool isBoosted = _hammerBoosterService->IsBoosterActive();
    // Both trails are set each time, so a booster that starts or ends in mid-swing stops one and
    // plays the other.
    ShowTrail(_hammer.trail.Get(), isEmitting && !isBoosted);
    ShowTrail(_hammerBooster.trail.Get(), isEmitting && isBoosted);
}

} // namespace Game
