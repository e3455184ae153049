#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Ref.h"
#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

#include <functional>
#include <optional>
#include <set>
#include <string>

namespace Game {

class PlayerTriggerable;
class StagesControllerEntity;
class UIService;
class UpgradesService;

/// Decides when one tooltip in the world is shown: while somebody asks for it, and all its rules hold. The player asks
/// by standing near; a tutorial may ask too. The two callbacks come only when the decision changes.
class TooltipTrigger final : public BaseDisposable {
public:
    void Initialize(PlayerTriggerable& triggerable, std::function<void()> show, std::function<void()> hide);

    /// Another place where he sees it.
    void AddPlace(PlayerTriggerable& place);

    /// While a key upgrade of the object can be had.
    void AddRuleShowOnlyWhenUnlocked(const StagesControllerEntity& stages, bool showAfterLastUpgrade);
    void AddRuleShowOnlyWhenLastStage(const StagesControllerEntity& stages);
    void AddRuleShowOnlyWhenNoScreen();

    /// Who asks. Each id counts once.
    void AddPopupTrigger(const std::string& id);
    void RemovePopupTrigger(const std::string& id);

    /// Has an open tooltip built anew.
    void ForceTooltipReshow();

    /// Whether the rules about stages hold: when the first is added, and whenever the answer changes.
    const Subject<bool>& OnInteractionZoneRuleSatisfiedChanged() const { return _onRuleSatisfiedChanged; }

private:
    bool StageRulesHold() const;
    bool UnlockedRuleHolds() const;
    void FollowStages(const StagesControllerEntity& stages);
    void PublishStageRules();
    void Decide();

    Inject<UpgradesService> _upgrades;
    Inject<UIService> _ui;

    std::set<std::string> _popupTriggers;
    std::function<void()> _show = [] {};
    std::function<void()> _hide = [] {};
    Ref<const StagesControllerEntity> _unlockedRule;
    Ref<const StagesControllerEntity> _lastStageRule;
    bool _showAfterLastUpgrade = false;
    bool _onlyWithoutScreens = false;
    bool _showing = false;
    std::optional<bool> _published;
    Subject<bool> _onRuleSatisfiedChanged{*this};
};

} // namespace Game
