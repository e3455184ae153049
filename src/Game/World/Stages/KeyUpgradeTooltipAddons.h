#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Game/Data/Sections/AirDropContent.h"
#include "Game/Data/Values/UpgradeCondition.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <optional>

// Views that stand beside a `KeyUpgradeTooltip` in the variants of its template. They only show what they are given.

namespace Engine {
class Button;
class Image;
class Text;
} // namespace Engine

namespace PendraAnimations {
class PendraAnimator;
}

namespace Game {

class ConfigSearchService;
class LevelCameraService;
class LocalizedText;
class RewardItemCell;
struct CameraContent;
struct InventoryContent;
struct UpgradeV2Building;

struct KeyUpgradeTooltipToolAddonData {
    /// The one that is being built.
    int Level = 0;
    int DamageOld = 0;
    int DamageNew = 0;
};

/// The next level of the hammer, and what it gains.
class KeyUpgradeTooltipToolAddonView final : public Component {
public:
    void BuildView(const KeyUpgradeTooltipToolAddonData& data);

private:
    /// In the header, which all states share.
    Ref<LocalizedText> _mainLevelText;
    Ref<Text> _mainDamageBeforeText;
    Ref<Text> _mainDamageAfterText;

    BOOST_DESCRIBE_CLASS(KeyUpgradeTooltipToolAddonView, (Component), (), (),
                         (_mainLevelText, _mainDamageBeforeText, _mainDamageAfterText))
};

enum class VisualStageStateType { Passive, Locked, UnLocked, Finished };

/// One stage in the strip of a car.
class VisualStage final : public Component {
public:
    void BuildView(const AssetLink<Sprite>& icon, int number, VisualStageStateType state);

    /// These two change its state at once, and give the animation that goes with that.
    Sequence BuildFinishSequence();
    Sequence BuildLockActivationSequence();

private:
    void SetState(VisualStageStateType state);

    Ref<PendraAnimator> _animator;
    std::vector<Ref<Image>> _icons;
    std::vector<Ref<LocalizedText>> _levelTexts;
    Ref<SceneObject> _passiveState;
    Ref<SceneObject> _lockedState;
    Ref<SceneObject> _unLockedState;
    Ref<SceneObject> _finishedState;

    BOOST_DESCRIBE_CLASS(VisualStage, (Component), (), (),
                         (_animator, _icons, _levelTexts, _passiveState, _lockedState, _unLockedState, _finishedState))
};

struct VisualStagesRoot {
    std::vector<Ref<VisualStage>> VisualStages;
};
BOOST_DESCRIBE_STRUCT(VisualStagesRoot, (), (VisualStages))

struct KeyUpgradeTooltipCarAddonData {
    Game::UpgradeCondition UpgradeCondition;
    /// The key of the stage's title, if the condition asks for one.
    std::string NeededStageName;
    const UpgradeV2Building& Building;
    int CurrentStageIndex = 0;
};

/// All stages of a caravan's car in a strip, and what the next one waits for.
class KeyUpgradeTooltipCarAddonView final : public Component {
public:
    static constexpr float NEXT_STAGE_ACTIVATION_DELAY = 0.4f;

    void BuildView(const KeyUpgradeTooltipCarAddonData& data, bool locked);

    /// Ticks off the stage before the current one of `newData`, and locks that one.
    void AnimateUpgradeCompleted(const KeyUpgradeTooltipCarAddonData& newData, std::function<void()> onComplete);
    void AnimateLastUpgradeCompleted(int finishedStageIndex, std::function<void()> onComplete);

private:
    void SetupVisualStages(const UpgradeV2Building& building, int currentIndex, bool locked);
    void SetupCondition(const KeyUpgradeTooltipCarAddonData& data);
    void HandleFindClicked();
    Sequence BuildStagesSequence(int finishedIndex, bool hasNext);

    Ref<Button> _findIcon;
    Ref<SceneObject> _searchIcon;
    Ref<LocalizedText> _mainLevelText;
    Ref<LocalizedText> _mainStageText;
    std::vector<VisualStagesRoot> _visualStagesRoots;

    Inject<LevelCameraService> _camera;
    Inject<CameraContent> _cameraContent;
    Inject<ConfigSearchService> _configs;

    std::string _findTargetEntityId;

    BOOST_DESCRIBE_CLASS(KeyUpgradeTooltipCarAddonView, (Component), (), (),
                         (_findIcon, _searchIcon, _mainLevelText, _mainStageText, _visualStagesRoots))
};

struct KeyUpgradeTooltipAirdropAddonData {
    std::vector<AirDropRewardContent> PossibleRewards;
    /// Once it is drawn.
    std::optional<Cost> FinalReward;
};

/// What an air drop may bring, and what it has brought.
class KeyUpgradeTooltipAirdropAddonView final : public DisposableComponent {
public:
    void UpdateData(const KeyUpgradeTooltipAirdropAddonData& data);

    /// Of that item among the final rewards, or else of the add-on.
    Vector3 GetResourceCellPosition(const std::string& resourceId) const;

private:
    void CreatePossibleRewards(const std::vector<AirDropRewardContent>& rewards);
    void CreateFinalReward(const Cost& reward);
    Ref<RewardItemCell> SpawnCell(SceneObject& parent, const std::string& itemId, std::string_view text);

    std::vector<Ref<SceneObject>> _possibleRewardsRoot;
    Ref<SceneObject> _finalRewardRoot;
    std::shared_ptr<const Template> _rewardCell;

    Inject<InventoryContent> _inventoryContent;

    std::vector<std::pair<std::string, Ref<RewardItemCell>>> _finalRewardCells;

    BOOST_DESCRIBE_CLASS(KeyUpgradeTooltipAirdropAddonView, (DisposableComponent), (), (),
                         (_possibleRewardsRoot, _finalRewardRoot, _rewardCell))
};

} // namespace Game
