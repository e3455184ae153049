#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/World/Characters/CharacterFixture.h"
#include "Game/World/Player/ItemsProviderEntity.h"

#include <gmock/gmock.h>

namespace Game {

namespace {

using enum CarryType;
using testing::ElementsAre;
using testing::Pair;

struct ItemCarryingEntityTest : CharacterFixture {
    ItemCarryingEntityTest()
    {
        WriteContent("templates/Item.json", R"({"ItemToCarryView": {"stackHeight": 0.25}})");
        for (const CarryType type : {ShowerRobe, Towel, CopperOre})
            content.CarryItems.push_back({type, {}, AssetLink<Template>("templates/Item.json")});
        ContainerBuilder builder(&rootScope);
        builder.Instance(content);
        owner.AddDisposable(builder.Build());
        carrier = Make<ItemCarryingEntity>(view, 4, ItemCarrierType::Player, true, true);
    }

    void Offer(std::vector<CarryType> types)
    {
        for (const CarryType type : types)
            view.TryGetItemFromSource({{5, 0, 0}, [this] { ++provided; }, type});
    }

    /// Each item with its height in centimetres, once all has settled.
    std::vector<std::pair<CarryType, int>> Stack()
    {
        RunSeconds(0.4);
        std::vector<std::pair<CarryType, int>> stack;
        for (const CarryItemData& item : carrier->Items())
            stack.emplace_back(item.CarryType, std::lround(item.View->Object().Position().y * 100));
        return stack;
    }

    InventoryContent content;
    ItemCarryingView& view =
        Add(R"({"ItemCarryingView": {}, "SphereCollider": {"isBody": true}, "children": {"ItemsRoot": {}}})")
            .GetComponent<ItemCarryingView>();
    Owned<ItemCarryingEntity> carrier{owner};
    int provided = 0;
};

} // namespace

TEST_F(ItemCarryingEntityTest, TakesFromASourceOnlyWhatFits)
{
    carrier->AddItemsLimitByType(CopperOre, 2);

    Offer({CopperOre, CopperOre, CopperOre, Towel, Towel, Towel});

    EXPECT_THAT(Stack(), ElementsAre(Pair(CopperOre, 0), Pair(CopperOre, 25), Pair(Towel, 50), Pair(Towel, 75)));
    EXPECT_EQ(provided, 4);
}

TEST_F(ItemCarryingEntityTest, GivesTheTopmostThatFitsAndClosesTheGap)
{
    Offer({ShowerRobe, Towel, ShowerRobe, CopperOre});
    SceneObject& receiver = Add("{}");
    int received = 0;

    for (const CarryType wanted : {ShowerRobe, Pot})
        view.TryGiveItemToReceiver({receiver, [&] { ++received; }, wanted});
    EXPECT_EQ(receiver.Children().size(), 1u);
    EXPECT_THAT(Stack(), ElementsAre(Pair(ShowerRobe, 0), Pair(Towel, 25), Pair(CopperOre, 50)));
    EXPECT_TRUE(receiver.Children().empty());
    EXPECT_EQ(received, 1);

    view.TryGiveItemToReceiver({});
    carrier->ClearItemsByType(ShowerRobe);
    EXPECT_THAT(Stack(), ElementsAre(Pair(Towel, 0)));
    EXPECT_EQ(view.ItemsRoot().Children().size(), 1u);
}

TEST_F(ItemCarryingEntityTest, AProviderServesTheCarriersThatItNamesAtItsPace)
{
    ItemsProviderConfig config;
    config.TemplateLink = AssetLink<Template>("templates/Shared/Templates/ItemsProvider.json");
    config.TimeToGetItems = 0.5f;
    config.CarrierTypes = {ItemCarrierType::Player};
    owner.AddDisposable(Make<ItemsProviderEntity>(config, Vector3(), Towel, [] {}));
    config.CarrierTypes = {ItemCarrierType::Prisoner};
    owner.AddDisposable(Make<ItemsProviderEntity>(config, Vector3(), ShowerRobe, [] {}));

    RunSeconds(1.05);

    EXPECT_THAT(Stack(), ElementsAre(Pair(Towel, 0), Pair(Towel, 25)));
}

} // namespace Game
