/*
 * Checks how map entities enter and leave the search as they are spawned and disposed. The fixture
 * builds a container scope with the search as its singleton, and the huts spawned afterwards
 * register themselves there. The tests then question that same search object about what it should
 * know.
 */
#include "Game/World/Levels/EntitySearchService.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/EngineTest.h"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Hut : MapEntity {
    Hut(TargetType type, std::string id) : MapEntity(type, std::move(id)) {}
    // Looks itself up while it is built, so the flag tells whether registration came before
    // `Build`.
    void Build() override { foundItself = _entitySearch->GetEntityOrNull(Type(), Id()) == this; }

    bool foundItself = false;
};

struct Palace : Hut {
    using Hut::Hut;
};

struct EntitySearchServiceTest : EngineTest {
    EntitySearchService& BuildScope()
    {
        ContainerBuilder builder;
        builder.Singleton<EntitySearchService>();
        return owner.AddDisposable(builder.Build()).Resolve<EntitySearchService>();
    }

    Hut& AddCell(std::string id) { return owner.AddDisposable(Spawn<Hut>(TargetType::Cell, std::move(id))); }

    // Initialising this member builds the scope, so it stands before a test body spawns anything.
    EntitySearchService& search = BuildScope();
};

TEST_F(EntitySearchServiceTest, AnEntityIsFoundFromBeforeItIsBuiltUntilBeforeItsPartsEnd)
{
    bool announcedUnbuilt = false;
    search.OnEntityRegistered().Subscribe(
        owner, [&](const Ref<MapEntity>& entity) { announcedUnbuilt = !static_cast<Hut&>(*entity).foundItself; });
    Hut& cell = AddCell("A7");
    EXPECT_TRUE(announcedUnbuilt);
    EXPECT_TRUE(cell.foundItself);

    // A second A7 can be spawned inside the clean-up of the first only if the first is already
    // unregistered. Otherwise the spawn would throw.
    cell.AddCleanUp([&] { AddCell("A7"); });
    cell.Dispose();
    EXPECT_NE(&search.GetEntity<Hut>(TargetType::Cell, "A7"), &cell);
}

TEST_F(EntitySearchServiceTest, AnIdIsTakenOnlyUnderItsType)
{
    Hut& cell = AddCell("A7");
    EXPECT_THAT(ErrorOf([&] { AddCell("A7"); }), HasSubstr("already is a Cell with the id 'A7'"));
    // The refused twin leaves the first one registered: it found the id taken, so its
    // `_registered` stayed false and its clean-up removes nothing.
    EXPECT_EQ(search.GetEntityOrNull(TargetType::Cell, "A7"), &cell);

    const auto zone = Spawn<Hut>(TargetType::Zone, "A7");
    EXPECT_EQ(&search.GetEntityById("A7"), zone.Get());
}

TEST_F(EntitySearchServiceTest, ANewcomerTakesThePlaceOfWhoLeftLast)
{
    AddCell("A");
    Hut& second = AddCell("B");
    AddCell("C");
    second.Dispose();
    // D takes the slot that B left instead of going to the end, hence A, D, C.
    AddCell("D");

    std::vector<std::string> ids;
    for (const Ref<Hut>& cell : search.GetEntities<Hut>(TargetType::Cell))
        ids.push_back(cell->Id());
    EXPECT_THAT(ids, ElementsAre("A", "D", "C"));
}

TEST_F(EntitySearchServiceTest, MistakesAreExplained)
{
    Hut& cell = AddCell("A");
    EXPECT_EQ(search.GetSingleEntityOrNull(TargetType::Cell), &cell);
    EXPECT_EQ(search.GetSingleEntityOrNull(TargetType::Mine), nullptr);
    // For a wrong class the lookup of one entity answers null, while the list below throws.
    EXPECT_EQ(search.GetEntityOrNull<Palace>(TargetType::Cell, "A"), nullptr);
    AddCell("B");

    EXPECT_EQ(ErrorOf([&] { search.GetEntities<Palace>(TargetType::Cell); }), "'A' is a Hut, not a Palace");
    EXPECT_THAT(ErrorOf([&] { search.GetSingleEntityOrNull(TargetType::Cell); }), HasSubstr("it has 2"));
    EXPECT_THAT(ErrorOf([&] { search.GetEntity(TargetType::Zone, "A"); }), HasSubstr("no Zone with the id 'A'"));
    EXPECT_EQ(ErrorOf([&] { search.GetEntityById("C"); }), "Entity with id C not found");
    EXPECT_EQ(ErrorOf([&] { search.Unregister(TargetType::Cell, "C"); }), "Not Existed Entity Removal Cell C");
    EXPECT_EQ(ErrorOf([&] { cell.AllViews(); }), "A not implemented AllViews");
}

} // namespace
} // namespace Game
