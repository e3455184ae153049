#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Game/Assembly/ContentInstaller.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Assembly/DirIziriLoader.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/ContentProvider.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/LevelUpContent.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Data/Sections/PrisonersEngineContent.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Keys/LabelMap.h"
#include "Game/ResourceMap/Shared_Sprites/CommonIconTimer.h"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// The content as the services get it.
class ShippedContentTest : public EngineTest {
protected:
    ShippedContentTest()
    {
        ContainerBuilder builder;
        ContentInstaller::Install(builder, ContentProvider::Load());
        DirIziriLoader::LoadEditor()->RegisterSections(builder);
        _scope = builder.Build();
    }

    template <class T>
    const T& Get()
    {
        return _scope->Resolve<T>();
    }

private:
    Owned<Container> _scope{owner};
};

// The game passes over such members, for a remote text may be newer than it is. In ours they are slips.
TEST_F(ShippedContentTest, NoSectionHasAMemberThatItsRecordLacks)
{
    ReadSettings strict = ReadSettings::Authored();
    strict.looseNames = false;
    for (const SectionInfo& section : AllSections()) {
        DirIziri root;
        const std::string path = fmt::format("sections/{}.json", section.name);
        EXPECT_NO_THROW(section.read(root, Content::Read(path), path, strict));
    }
}

TEST_F(ShippedContentTest, ItemsAreFoundAndShown)
{
    const auto& inventory = Get<InventoryContent>();
    EXPECT_THAT(inventory.GetRewardsIdsByType(InventoryType::Currency), ElementsAre("Dollar", "Gem"));
    EXPECT_TRUE(inventory.IsItemShownInCounters(InventoryItems::ResLog));
    EXPECT_FALSE(inventory.IsItemShownInCounters(InventoryItems::XP));
    EXPECT_EQ(inventory.GetCarryItem("Towel").CarryType, CarryType::Towel);
    EXPECT_EQ(inventory.GetRewardItem({"Dollar", 1500}).FormattedValue(), "1500");
    EXPECT_EQ(inventory.GetRewardItem({"ResLog", 1500}).FormattedValue(), "1.5K");

    EXPECT_EQ(inventory.GetItemInfo("dollar"), nullptr);
    EXPECT_THAT(ErrorOf([&] { inventory.GetRewardType("ResLogs"); }),
                HasSubstr("Inventory.Items has no entry 'ResLogs'. Closest: ResLog"));
    EXPECT_TRUE(Content::Exists(ResourceMap::Shared_Sprites::CommonIconTimer.Path()));
}

TEST_F(ShippedContentTest, EachPurchaseOfThePlanIsTheStageBeforeTheOneItReaches)
{
    const auto& upgrades = Get<UpgradesV2Content>();
    const auto plan = FromJson<JsonValue>(Content::Read("world/plan.json"), "the plan");
    for (const JsonValue& step : plan["order"].AsArray()) {
        if (step["stage"].IsNull())
            continue;
        SCOPED_TRACE(step["quest"].AsText());
        const int reached = FromJsonValue<int>(step["stage"], "stage");
        const UpgradeV2Stage& stage = upgrades.GetStage(step["at"].AsText(), reached - 1);
        for (const auto& [item, amount] : step["price"].AsObject())
            EXPECT_EQ(stage.UpgradePrice->GetValueByIdOrZero(item), FromJsonValue<int>(amount, item));
        EXPECT_EQ(stage.UpgradeDuration > 0, step["kind"].AsText() == "build");
        EXPECT_NO_THROW(upgrades.GetStage(step["at"].AsText(), reached));
    }
    EXPECT_THAT(ErrorOf([&] { upgrades.GetStage("1_1_Cell_1", 6); }), HasSubstr("1_1_Cell_1.Stages has no entry '6'"));
}

TEST_F(ShippedContentTest, PrisonersComeAtEveryLevelAndPayMoreAtEach)
{
    const auto& prisoners = Get<PrisonersContent>();
    int before = prisoners.GetPrisoner(1, PrisonerType::Tutorial).RewardRelease;
    for (const auto& [level, levelUp] : Get<LevelUpContent>().LevelUps) {
        const int reward = prisoners.GetPrisoner(level, PrisonerType::Default).RewardRelease;
        EXPECT_GT(reward, std::exchange(before, reward)) << level;
    }
    EXPECT_THAT(ErrorOf([&] { prisoners.GetPrisoner(1, PrisonerType::Dangerous); }), HasSubstr("no entry 'Dangerous'"));
}

TEST_F(ShippedContentTest, NamesSuitTheirGenderOnly)
{
    const auto& skins = Get<PrisonersSkinsContent>();
    for (const std::string& name :
         {skins.GetRandomName(PrisonerGender::Female), skins.GetRandomSurname(PrisonerGender::Female)}) {
        EXPECT_TRUE(skins.IsNameSuitableForGender(PrisonerGender::Female, name)) << name;
        EXPECT_FALSE(skins.IsNameSuitableForGender(PrisonerGender::Male, name)) << name;
    }
}

TEST_F(ShippedContentTest, SatisfactionTakesTheLowestBoundAtOrAboveIt)
{
    const auto& looks = Get<PrisonersEngineContent>();
    EXPECT_EQ(looks.GetSatisfactionLevel(101), SatisfactionLevel::Good);
    for (const auto& info : looks.SatisfactionLevels)
        EXPECT_EQ(looks.GetSatisfactionLevel(static_cast<float>(info.Level)), info.SatisfactionLevel);
}

TEST_F(ShippedContentTest, ALevelLoadsItsGroupsLabelsAndItsOwnOnce)
{
    const LevelConfig level{.LoadLabels = {LabelMap::Load::Expedition_UI, LabelMap::Load::Expedition_3}};
    const LevelGroupContent& group = Get<LevelsContent>().GetGroup(LevelGroups::Dump);

    std::vector<std::string> expected = group.LoadLabels;
    expected.push_back("Load_Expedition_3");
    EXPECT_EQ(group.CollectLabels(level), expected);
}

} // namespace

} // namespace Game
