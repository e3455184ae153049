#include "Game/World/Stages/BuildingWork.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Map/BuildingProcessVfxConfig.h"
#include "Game/Services/Effects/DisposableFX.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/World/Stages/KeyUpgradeController.h"

#include <ranges>

namespace Game {

void FollowBuildingWork(BaseDisposable& owner, const KeyUpgradeController& upgrade, std::function<void()> onStarted,
                        std::function<void()> onFinished)
{
    using enum KeyUpgradeStateType;
    upgrade.OnUpgradeStateChanged().Subscribe(owner, [onStarted, onFinished](KeyUpgradeStateType state) {
        if (state == UpgradeInProgress)
            onStarted();
        else if (state == NoUpgrade && onFinished)
            onFinished();
    });
    if (upgrade.UpgradeState() == UpgradeInProgress || upgrade.UpgradeState() == UpgradeFinished)
        onStarted();
}

BuildingEffects::BuildingEffects() = default;
BuildingEffects::~BuildingEffects() = default;

void BuildingEffects::PutUp(const BuildingProcessVfxConfig& effect, const std::vector<Ref<SceneObject>>& spawnPoints)
{
    for (const Ref<SceneObject>& point : spawnPoints)
        _standing.emplace_back(AddDisposable(
            _fx->ShowFXWithCustomLifetime(effect.VfxTemplate, point->Position(), point->Rotation(), effect.Scale)));
}

void BuildingEffects::TakeDown()
{
    constexpr NameHash IsBuildingCompleted("IsBuildingCompleted");
    for (const Ref<DisposableFX>& effect : _standing | std::views::reverse)
        effect->DisposeWithAnimationAsync(IsBuildingCompleted, REVERSE_ANIMATION_DURATION, Token()).Forget();
    _standing.clear();
}

} // namespace Game
