/*
 * Turns requests for one tooltip and the rules that restrict it into calls of a show or a hide
 * callback. A player entering or leaving a place, an upgrade or a screen leads to `Decide`, which
 * works out the answer anew and compares it with the last one. `Initialize` belongs first: until
 * then both callbacks are empty, and a change would pass unseen. Adding a rule does not itself
 * decide; it counts from the next event on.
 */
#include "Game/World/Stages/TooltipTrigger.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

void TooltipTrigger::Initialize(PlayerTriggerable& triggerable, std::function<void()> show, std::function<void()> hide)
{
    _show = std::move(show);
    _hide = std::move(hide);
    AddPlace(triggerable);
}

void TooltipTrigger::AddPlace(PlayerTriggerable& place)
{
    place.BuildView();
    // The path makes one id per place. If he steps into a second place before he leaves the first,
    // one id remains and the tooltip stays open.
    place.IsTriggeredByPlayer().Subscribe(*this, [this, id = "PLAYER at " + place.Object().Path()](bool inside) {
        if (inside)
            AddPopupTrigger(id);
        else
            RemovePopupTrigger(id);
    });
}

void TooltipTrigger::AddRuleShowOnlyWhenUnlocked(const StagesControllerEntity& stages, bool showAfterLastUpgrade)
{
    _unlockedRule = stages;
    _showAfterLastUpgrade = showAfterLastUpgrade;
    FollowStages(stages);
}

void TooltipTrigger::AddRuleShowOnlyWhenLastStage(const StagesControllerEntity& stages)
{
    _lastStageRule = stages;
    FollowStages(stages);
}

void TooltipTrigger::AddRuleShowOnlyWhenNoScreen()
{
    _onlyWithoutScreens = true;
    _ui->OnStartedShowingScreens().Subscribe(*this, [this] { Decide(); });
    _ui->OnStoppedShowingScreens().Subscribe(*this, [this] { Decide(); });
}

void TooltipTrigger::AddPopupTrigger(const std::string& id)
{
    _popupTriggers.insert(id);
    Decide();
}

void TooltipTrigger::RemovePopupTrigger(const std::string& id)
{
    _popupTriggers.erase(id);
    Decide();
}

void TooltipTrigger::ForceTooltipReshow()
{
    // Runs even when nothing is shown, so the callback must bear that. `_showing` stays as it is.
    _hide();
    if (_showing)
        _show();
}

bool TooltipTrigger::StageRulesHold() const
{
    return UnlockedRuleHolds() && (!_lastStageRule || _lastStageRule->Index().IsLastStage());
}

bool TooltipTrigger::UnlockedRuleHolds() const
{
    if (!_unlockedRule)
        return true;
    // Comes before the key upgrade is asked: at the last stage the flag alone gives the answer.
    if (_unlockedRule->Index().IsLastStage())
        return _showAfterLastUpgrade;
    return _unlockedRule->KeyUpgrade().ActiveUpgrade() && _unlockedRule->IsUpgradeConditionFulfilled();
}

void TooltipTrigger::FollowStages(const StagesControllerEntity& stages)
{
    const auto review = [this](const auto&...) {
        PublishStageRules();
        Decide();
    };
    _upgrades->OnTutorialStageUnlock().Subscribe(*this, review);
    _upgrades->OnUpgraded().Subscribe(*this, review);

    // The building of a following stage begins only after the others have heard of the last one.
    stages.KeyUpgrade().OnUpgradeStateChanged().Subscribe(*this, review);
    PublishStageRules();
}

void TooltipTrigger::PublishStageRules()
{
    const bool hold = StageRulesHold();
    // `_published` starts empty, which differs from both answers, so the first one is told even if
    // it is false. Whoever wants to hear it must subscribe before the first stage rule is added.
    if (std::exchange(_published, hold) != hold)
        _onRuleSatisfiedChanged.Emit(hold);
}

void TooltipTrigger::Decide()
{
    const bool isCovered = _onlyWithoutScreens && _ui->IsShowingScreens();
    const bool show = StageRulesHold() && !isCovered && !_popupTriggers.empty();
    // The new state is stored before the callbacks run, so a callback that leads back here finds
    // it and does not repeat the call.
    if (std::exchange(_showing, show) == show)
        return;
    if (show)
        _show();
    else
        _hide();
}

} // namespace Game
