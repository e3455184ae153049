#pragma once

#include "Game/Base/GameMode.h"
#include "Game/Base/Target.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

/// What a quest asks of the player. It is written inside the tutorial step that opens the quest, and that step gives it
/// its id. Its class decides which kind of quest runs it: see `QuestFactory`.
struct QuestConfigBase {
    virtual ~QuestConfigBase() = 0;

    AssetLink<Sprite> IconLink;
    /// A localisation key.
    std::string TitleText;
};
BOOST_DESCRIBE_STRUCT(QuestConfigBase, (), (IconLink, TitleText))

/// A quest about one object of a level.
struct QuestConfigWithTargetBase : QuestConfigBase {
    ~QuestConfigWithTargetBase() override = 0;

    /// Its `EntityId` is also the id of the upgrade, timer or cell that the quest watches.
    Game::Target Target;
    /// Where on it the camera and the guiding path go.
    NavigationPositionSelect PositionSelect = NavigationPositionSelect::Object;
};
BOOST_DESCRIBE_STRUCT(QuestConfigWithTargetBase, (QuestConfigBase), (Target, PositionSelect))

struct AwaitUpgradeTimerQuestConfig final : QuestConfigWithTargetBase {
    /// Only a part of the quest's id.
    int TargetLevel = 0;
};
BOOST_DESCRIBE_STRUCT(AwaitUpgradeTimerQuestConfig, (QuestConfigWithTargetBase), (TargetLevel))

struct CleanCellQuestConfig final : QuestConfigWithTargetBase {};
BOOST_DESCRIBE_STRUCT(CleanCellQuestConfig, (QuestConfigWithTargetBase), ())

struct CollectResourcesQuestConfig final : QuestConfigWithTargetBase {
    /// The stage index that ends the quest.
    int TargetLevel = 0;
};
BOOST_DESCRIBE_STRUCT(CollectResourcesQuestConfig, (QuestConfigWithTargetBase), (TargetLevel))

struct ReceiveInventoryItemQuestConfig final : QuestConfigBase {
    /// Where the item is to be had.
    Game::GameMode GameMode = Game::GameMode::Level;
    std::string InventoryItemID;
    /// What the player owns at the start counts.
    int Amount = 0;
};
BOOST_DESCRIBE_STRUCT(ReceiveInventoryItemQuestConfig, (QuestConfigBase), (GameMode, InventoryItemID, Amount))

struct ReceiveInventoryItemWithTargetQuestConfig final : QuestConfigWithTargetBase {
    std::string InventoryItemID;
    int Amount = 0;
};
BOOST_DESCRIBE_STRUCT(ReceiveInventoryItemWithTargetQuestConfig, (QuestConfigWithTargetBase), (InventoryItemID, Amount))

struct TutorialControlledQuestConfig final : QuestConfigBase {};
BOOST_DESCRIBE_STRUCT(TutorialControlledQuestConfig, (QuestConfigBase), ())

struct TutorialControlledWithTargetQuestConfig final : QuestConfigWithTargetBase {};
BOOST_DESCRIBE_STRUCT(TutorialControlledWithTargetQuestConfig, (QuestConfigWithTargetBase), ())

struct UpgradeRoomQuestConfig final : QuestConfigWithTargetBase {
    /// The stage index to reach.
    int TargetLevel = 0;
};
BOOST_DESCRIBE_STRUCT(UpgradeRoomQuestConfig, (QuestConfigWithTargetBase), (TargetLevel))

struct UpgradeToolQuestConfig final : QuestConfigWithTargetBase {
    /// The hammer's level to reach.
    int TargetLevel = 0;
};
BOOST_DESCRIBE_STRUCT(UpgradeToolQuestConfig, (QuestConfigWithTargetBase), (TargetLevel))

void RegisterQuestKinds();

} // namespace Game
