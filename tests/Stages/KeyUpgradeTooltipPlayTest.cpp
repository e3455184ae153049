#include "Engine/Canvas/RectTransform.h"
#include "Engine/Window/Screen.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/ResourceMap/Shared_UI/KeyUpgradeTooltipAirdropAddon.h"
#include "Game/ResourceMap/Shared_UI/KeyUpgradeTooltipCar.h"
#include "Game/ResourceMap/Shared_UI/KeyUpgradeTooltipToolAddon.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipAddons.h"
#include "Game/World/Stages/KeyUpgradeTooltipResourcesPanel.h"
#include "Game/World/Stages/RequirementNotMetTooltip.h"
#include "Game/World/Stages/ResourcePanelView.h"
#include "Support/OpenGroundFixture.h"

namespace Game {
namespace {

using enum KeyUpgradeViewState;

class KeyUpgradeTooltipPlayTest : public OpenGroundFixture {
public:
    static UpgradeV2Stage Building(const Cost& goods, UpgradeCondition::Type condition = UpgradeCondition::Type::None)
    {
        UpgradeV2Stage stage = Costing(goods, condition, 9);
        stage.UpgradeDuration = 300;
        stage.IsFreeSkip = true;
        return stage;
    }

    void PlaceSite(const std::vector<UpgradeV2Stage>& stages)
    {
        site = &Place<StagedProbe>(Offer(stages));
        presenter = &Mode().AddDisposable(Make<KeyUpgradePresenter>());
    }

    void Open()
    {
        presenter->ShowTooltipDefault(site->Stages(), Middle);
        RunSeconds(0.5);
    }

    void Close()
    {
        presenter->CloseTooltip();
        RunSeconds(0.5);
    }

    KeyUpgradeTooltip& Tooltip() const { return presenter->KeyUpgradeTooltip(); }
    KeyUpgradeController& Upgrade() const { return site->Stages().KeyUpgrade(); }
    std::string TextOf(std::string_view pathEnd) const
    {
        return std::string(FindObjectOrNull(pathEnd)->GetComponent<Text>().GetText());
    }

    /// As the finger of a tutorial would have it.
    void TapWhatIsNext()
    {
        Tap(*Tooltip().GetTutorialPointerPivot());
        RunSeconds(1.5);
    }

    StagedProbe* site = nullptr;
    KeyUpgradePresenter* presenter = nullptr;
};

TEST_F(KeyUpgradeTooltipPlayTest, GoodsAreDeliveredRowByRowThenTheTimeRunsThenItIsFinished)
{
    PlaceSite({Building({{"ResPlank", 12}, {"Dollar", 1500}, {"ResSheet", 8}})});
    SetBalance(20, "ResPlank");
    SetBalance(2000);
    SetBalance(3, "ResSheet");
    Open();
    EXPECT_THROW(Open(), std::logic_error);
    EXPECT_EQ(TextOf("Row3/CounterText"), "<color=#F0433FFF>0</color>/8");

    TapWhatIsNext();
    TakePicture("goods");
    EXPECT_EQ(TextOf("Row1/CounterText"), "12/12");
    EXPECT_EQ(Balance("ResPlank"), 8);
    TapWhatIsNext();
    EXPECT_EQ(Tooltip().GetTutorialPointerPivot(), nullptr) << "the sheets are too few";

    SetBalance(8, "ResSheet");
    TapWhatIsNext();
    ASSERT_EQ(Tooltip().CurrentViewState(), UpgradeInProgress);
    Upgrade().ActiveUpgrade()->Timer()->SkipTimer(200, true, 0);
    TakePicture("timer");

    TapWhatIsNext();
    ASSERT_EQ(Tooltip().CurrentViewState(), UpgradeFinished);
    TapWhatIsNext();
    EXPECT_EQ(site->Stage(), 1);
    EXPECT_EQ(FindOrNull<KeyUpgradeTooltip>(), nullptr);
}

TEST_F(KeyUpgradeTooltipPlayTest, OfMoreGoodsThanRowsTheFirstAreShown)
{
    PlaceSite({Building({{"ResPlank", 1}, {"Dollar", 2}, {"ResSheet", 3}, {"ResLog", 4}, {"Gem", 5}})});
    Open();
    EXPECT_THAT(TextOf("Row4/CounterText"), testing::EndsWith("/4"));
}

TEST_F(KeyUpgradeTooltipPlayTest, OverAFarSiteItStaysClearOfTheQuestCard)
{
    PlaceSite({Building({{"ResPlank", 12}, {"Dollar", 1500}, {"ResSheet", 8}, {"ResIngot", 2}})});
    presenter->ShowTooltipDefault(site->Stages(), Warden().Object().Position() + Vector3(0, 0, 8));
    RunSeconds(0.5);
    const Rect bubble = Tooltip().Object().Find("Root/Body/Bubble").GetComponent<RectTransform>().ScreenRect();
    EXPECT_NEAR(bubble.max.y / Screen::Size().y, 0.78f, 0.02f);
}

TEST_F(KeyUpgradeTooltipPlayTest, GemsBringWhatIsLackingAndEndTheBuildingTime)
{
    UpgradeV2Stage stage = Building({{"Dollar", 50}});
    stage.IsFreeSkip = false;
    PlaceSite({stage});
    SetBalance(20);
    SetBalance(500, "Gem");
    Open();

    Tap("Row1/ButtonGroup/ConvertButton");
    Tap("GemsButton");
    EXPECT_EQ(Balance(), 50);
    Tap("Panel/CloseButton");
    TapWhatIsNext();

    Tap("SkipButton");
    Tap("GemsButton");
    Tap("FinishButton");
    RunSeconds(1.5);
    EXPECT_EQ(site->Stage(), 1);
}

TEST_F(KeyUpgradeTooltipPlayTest, OnlyWhatThePlayerStillHasOnLandingIsDelivered)
{
    PlaceSite({Building({{"ResPlank", 40}})});
    const Cost& delivered = Upgrade().ActiveUpgrade()->CostTracker().Spent();
    SetBalance(40, "ResPlank");
    Open();

    Tap("Row1/ButtonGroup/AddButton");
    SetBalance(25, "ResPlank");
    RunSeconds(1.5);
    EXPECT_EQ(delivered.GetValueByIdOrZero("ResPlank"), 25);
    EXPECT_EQ(Balance("ResPlank"), 0);
    EXPECT_EQ(Tooltip().CurrentViewState(), UpgradeAvailable);

    // He walks off while they fly, and keeps them.
    SetBalance(15, "ResPlank");
    Tap("Row1/ButtonGroup/AddButton");
    Close();
    RunSeconds(1.5);
    EXPECT_EQ(delivered.GetValueByIdOrZero("ResPlank"), 25);
    EXPECT_EQ(Balance("ResPlank"), 15);

    Open();
    Tap("Row1/ButtonGroup/AddButton");
    Quit();
}

TEST_F(KeyUpgradeTooltipPlayTest, AnItemThatIsYetToBeDiscoveredIsHintedAtInstead)
{
    const auto& items = Resolve<InventoryContent>().Items;
    const std::string rare = std::ranges::find_if(items, &InventoryItem::TooltipNotMetResourceOnFirstUse)->ItemId;
    PlaceSite({Building({{"Dollar", 10}, {rare, 1}})});

    Open();
    TakePicture("hint");
    EXPECT_FALSE(presenter->IsKeyTooltipCreated());
    EXPECT_NE(FindOrNull<RequirementNotMetTooltip>(), nullptr);

    Close();
    SetBalance(1, rare);
    Open();
    EXPECT_TRUE(presenter->IsKeyTooltipCreated());
    EXPECT_EQ(FindOrNull<RequirementNotMetTooltip>(), nullptr);
}

TEST_F(KeyUpgradeTooltipPlayTest, WhatHeHasHadIsNotHintedAtThoughItsRecordWasLost)
{
    const auto& items = Resolve<InventoryContent>().Items;
    const InventoryItem& rare = *std::ranges::find_if(items, &InventoryItem::TooltipNotMetResourceOnFirstUse);
    PlaceSite({Building({{"Dollar", 10}, {rare.ItemId, 1}})});
    Cost& spent = site->Stages().CostTracker()->Spent();
    spent.Add({{rare.ItemId, 1}});
    Open();
    EXPECT_TRUE(presenter->IsKeyTooltipCreated()) << "it is paid";

    Close();
    spent = {};
    Resolve<TutorialSaveService>().SetTutorialSegmentCompleted(TutorialLines::Main, rare.ConvertableAfter);
    SetBalance(500, "Gem");
    Open();
    Tap("Row2/ButtonGroup/ConvertButton");
    Tap("GemsButton");
    EXPECT_EQ(Balance(rare.ItemId), 1);
}

TEST_F(KeyUpgradeTooltipPlayTest, ACarFinishesItsStageByItselfAndShowsWhatTheNextWaitsFor)
{
    const UpgradeV2Stage stage = Building({{"Dollar", 10}});
    PlaceSite({stage, Building({{"Dollar", 10}}, UpgradeCondition::Type::PrisonLevel), stage});
    const UpgradeV2Building& stages = Resolve<UpgradesV2Content>().GetBuilding(StagedProbe::ProbeId);
    const KeyUpgradeTooltipData data{ResourceMap::Shared_UI::KeyUpgradeTooltipCar, "key_upgrade_truck", stage.IconLink};
    const KeyUpgradeTooltipCarAddonData next{
        {UpgradeCondition::Type::Stage, "1_1_Cell_2", 2}, "upgrade_bed", stages, 1};
    Upgrade().ActiveUpgrade()->StartUpgrade();

    presenter->TryShowTooltipCar(Upgrade(), data, {{UpgradeCondition::Type::PrisonLevel, "", 1}, "", stages, 0}, Middle,
                                 [&] {
                                     FindOrNull<KeyUpgradeTooltipCarAddonView>()->AnimateUpgradeCompleted(next, [&] {
                                         Upgrade().CompleteUpgrade();
                                         Tooltip().SetViewState(UpgradeLocked);
                                     });
                                 });
    RunSeconds(0.5);
    TapWhatIsNext();
    TapWhatIsNext();
    TakePicture("car");
    EXPECT_EQ(site->Stage(), 1);
    for (const char* shown :
         {"Stage1/FinishedState", "Stage2/LockedState", "Stage3/PassiveState", "Locked/MainStageText"})
        EXPECT_NE(FindObjectOrNull(shown), nullptr) << shown;
    EXPECT_EQ(FindObjectOrNull("Stages/Stage4"), nullptr);

    Close();
    presenter->TryShowTooltipCar(Upgrade(), data, next, Middle, [] {});
    EXPECT_EQ(Tooltip().CurrentViewState(), UpgradeLocked);
}

TEST_F(KeyUpgradeTooltipPlayTest, ACarsTooltipThatStaysOpenSkipsTheTimeOfTheStageNowBeingBuilt)
{
    const UpgradeV2Stage stage = Building({{"Dollar", 10}});
    PlaceSite({stage, stage});
    const UpgradeV2Building& stages = Resolve<UpgradesV2Content>().GetBuilding(StagedProbe::ProbeId);
    Upgrade().ActiveUpgrade()->StartUpgrade();
    presenter->TryShowTooltipCar(Upgrade(),
                                 {ResourceMap::Shared_UI::KeyUpgradeTooltipCar, "key_upgrade_truck", stage.IconLink},
                                 {{UpgradeCondition::Type::PrisonLevel, "", 1}, "", stages, 0}, Middle, [] {});
    RunSeconds(0.5);

    Upgrade().CompleteUpgrade();
    Upgrade().ActiveUpgrade()->StartUpgrade();
    TapWhatIsNext();

    EXPECT_EQ(Upgrade().UpgradeState(), KeyUpgradeStateType::UpgradeFinished);
}

TEST_F(KeyUpgradeTooltipPlayTest, TheAddOnsOfToolsAndAirDropsShowWhatTheyAreGiven)
{
    PlaceSite({Building({{"Dollar", 10}, {"ResPlank", 5}, {"ResSheet", 1200}, {"ResIngot", 3}})});

    presenter->ShowTooltipTool(Upgrade(),
                               {ResourceMap::Shared_UI::KeyUpgradeTooltipToolAddon, "tooltip_hammer_upgrade_head",
                                AssetLink<Sprite>("sprites/ui/hammer_2.png")},
                               {3, 20, 35}, Middle);
    RunSeconds(0.5);
    TakePicture("tool");
    EXPECT_EQ(TextOf("MainLevelText"), "Hammer 3");
    EXPECT_EQ(TextOf("MainDamageAfterText"), "35");
    Close();

    presenter->ShowTooltip(Upgrade(),
                           {ResourceMap::Shared_UI::KeyUpgradeTooltipAirdropAddon, "ui_airdrop_title",
                            AssetLink<Sprite>("sprites/icons/AirDropBrick.png")},
                           Middle);
    auto& addon = Tooltip().Object().GetComponent<KeyUpgradeTooltipAirdropAddonView>();
    const std::vector<AirDropRewardContent> possible{{"AirDropBrick", 2, 5}, {"AirDropGlass", 1, 3}};
    addon.UpdateData({possible, Cost()});
    EXPECT_EQ(addon.GetResourceCellPosition("AirDropGlass"), addon.Object().Position());
    addon.UpdateData({possible, Cost{{"AirDropGlass", 2}}});
    EXPECT_EQ(addon.Object().GetComponentsInChildren<RewardItemCell>().size(), 2u);
    EXPECT_EQ(TextOf("RewardsOnOffer/RewardItemCellSmall/AnimationRoot/Text"), "2-5");

    Tooltip().SetViewState(UpgradeFinished);
    RunSeconds(0.5);
    TakePicture("drop");
    EXPECT_EQ(addon.GetResourceCellPosition("AirDropGlass"), FindOrNull<RewardItemCell>()->Object().Position());
}

} // namespace
} // namespace Game
