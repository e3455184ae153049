#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/TutorialStepConfig.h"
#include "Game/Story/Tutorial/TutorialSkipReason.h"

namespace Game {

/// Opens the pay spot of a stage, waits for the payment, or both.
struct SpawnCurrencyReceiverStep final : TutorialStepConfig, IStepTarget {
    enum class BehaviourSelect { All, OnlySpawn, OnlyWait };
    BOOST_DESCRIBE_NESTED_ENUM(BehaviourSelect, All, OnlySpawn, OnlyWait)

    BehaviourSelect Behaviour = BehaviourSelect::All;
    Game::Target Target;
    int TargetStage = 1;
    bool ShowArrow = true;
    /// While it waits, the guide path leads to the pay spot once he can pay.
    bool ShowNavigation = false;
    /// While it waits and money is short, the arrow and the guide path lead to where money is made.
    bool LeadToMoney = false;

    const Game::Target& GetTarget() const override { return Target; }
};
BOOST_DESCRIBE_STRUCT(SpawnCurrencyReceiverStep, (TutorialStepConfig),
                      (Behaviour, Target, TargetStage, ShowArrow, ShowNavigation, LeadToMoney))

/// Meets the tutorial condition on the way to a stage.
struct UnlockUpgradeStageStep final : TutorialStepConfig {
    Game::Target Target;
    int TargetStage = 0;
    /// For which reasons a skip unlocks too.
    TutorialSkipReason UnlockOnSkip = TutorialSkipReason::All;
};
BOOST_DESCRIBE_STRUCT(UnlockUpgradeStageStep, (TutorialStepConfig), (Target, TargetStage, UnlockOnSkip))

/// Points at a building until the goods for its stage are delivered.
struct BuyKeyUpgradeStep final : TutorialStepConfig {
    Game::Target Target;
    NavigationPositionSelect PositionSelect = NavigationPositionSelect::Object;
    /// A finger leads through the rows of the tooltip.
    bool CanSkipTimer = false;
    int TargetStage = 0;
    float ArrowShowDelay = 0.5f;
    bool ShowNavigation = false;
    bool SkipWhenInsideCameraView = false;
};
BOOST_DESCRIBE_STRUCT(BuyKeyUpgradeStep, (TutorialStepConfig),
                      (Target, PositionSelect, CanSkipTimer, TargetStage, ArrowShowDelay, ShowNavigation,
                       SkipWhenInsideCameraView))

/// Holds a building's tooltip open for a while.
struct ShowKeyUpgradePopupStep final : TutorialStepConfig {
    Game::Target Target;
    float ShowDuration = 0;
};
BOOST_DESCRIBE_STRUCT(ShowKeyUpgradePopupStep, (TutorialStepConfig), (Target, ShowDuration))

/// Waits for the building time.
struct WaitKeyUpgradeStep final : TutorialStepConfig {
    Game::Target Target;
    NavigationPositionSelect PositionSelect = NavigationPositionSelect::Object;
    /// A finger points at the button that skips it.
    bool CanSkipTimer = false;
    bool UseArrow = false;
    int TargetStage = 0;
};
BOOST_DESCRIBE_STRUCT(WaitKeyUpgradeStep, (TutorialStepConfig),
                      (Target, PositionSelect, CanSkipTimer, UseArrow, TargetStage))

/// Points at a building until the player has finished its stage.
struct FinishKeyUpgradeStep final : TutorialStepConfig {
    Game::Target Target;
    NavigationPositionSelect PositionSelect = NavigationPositionSelect::Object;
    int TargetStage = 0;
    bool Finger = false;
    bool ShowNavigation = false;
};
BOOST_DESCRIBE_STRUCT(FinishKeyUpgradeStep, (TutorialStepConfig),
                      (Target, PositionSelect, TargetStage, Finger, ShowNavigation))

void RegisterStageSteps();

} // namespace Game
