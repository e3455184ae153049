/*
 * Pins down the order in which owned objects end and are freed. Each `Thing` writes "end" to a
 * shared story when it is disposed and "free" when it is destroyed, and the tests compare the
 * whole story. Ending is immediate, while memory is freed later in a frame, so a story without
 * frames has no "free" in it.
 */
#include "Engine/Core/EngineTest.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using Story = std::vector<std::string>;

struct INamed {
    virtual ~INamed() = default;
    virtual std::string Name() const = 0;
};

struct Thing : INamed, BaseDisposable {
    Thing(Story& story, std::string name) : story(story), name(std::move(name)) {}
    ~Thing() override { story.push_back("free " + name); }
    std::string Name() const override { return name; }
    void OnDispose() override
    {
        story.push_back("end " + name);
        if (onDispose)
            onDispose();
    }

    Story& story;
    std::string name;
    std::function<void()> onDispose;
    Owned<Thing> inner{*this};
};

// A base of its own, listed before `EngineTest`, so that the story is destroyed after it. Objects
// freed while the fixture is torn down still write to the story.
struct Stage {
    Story story;
};

struct LifetimeTest : Stage, EngineTest {
    Owned<Thing> New(std::string name) { return Make<Thing>(story, std::move(name)); }
};

TEST_F(LifetimeTest, TheTokenComesFirstThenChildrenInOrderThenTheObject)
{
    auto room = New("room");
    room->inner = New("old");
    room->AddDisposable(New("door"));
    room->AddCleanUp([&] { story.push_back("clean up"); });
    // "new" takes its place in the order when it is assigned, not where its member was made, so it
    // ends after the door and the clean-up.
    room->inner = New("new");
    room->Token().OnCancelled(owner, [&] { story.push_back("token"); });

    room->Dispose();
    room->Dispose();

    EXPECT_THAT(story, ElementsAre("end old", "token", "end door", "clean up", "end new", "end room"));
}

TEST_F(LifetimeTest, AFailingChildDoesNotSaveTheOthersAndALateOneEndsAtOnce)
{
    auto room = New("room");
    room->AddDisposable(New("first")).onDispose = [&] {
        // Disposing again from inside the ending must not start it over, and the exception must
        // reach the log rather than the caller.
        room->Dispose();
        room->AddDisposable(New("late"));
        throw std::runtime_error("stuck");
    };
    room->AddDisposable(New("second"));

    room->Dispose();
    room->inner = New("later");

    EXPECT_THAT(story, ElementsAre("end first", "end late", "end second", "end room", "end later"));
    EXPECT_EQ(log.Take("Thing::OnDispose failed: stuck"), 1);
}

TEST_F(LifetimeTest, ReferencesEmptyAtOnceAndMemoryGoesWithTheFrame)
{
    Owned<INamed> cell = New("cell");
    const Ref<INamed> reference(*cell);
    const std::vector<Ref<const INamed>> copies(3, reference);
    // The token is kept beyond its object, and can still be asked once that is freed.
    const CancellationToken token = LifetimeOf(*cell).Token();
    ASSERT_EQ(copies[2]->Name(), "cell");

    cell.Reset();
    EXPECT_FALSE(reference || copies[0] || copies[2]);
    EXPECT_THAT(story, ElementsAre("end cell"));

    RunFrames();
    EXPECT_THAT(story, ElementsAre("end cell", "free cell"));
    EXPECT_TRUE(token.IsCancelled());
    EXPECT_THAT(ErrorOf([&] { reference->Name(); }), HasSubstr("Ref<INamed> is used, but it is empty"));
}

TEST_F(LifetimeTest, OwnedObjectsKeepTheirOrderWhenTheirCollectionMovesThem)
{
    auto room = New("room");
    std::vector<Owned<Thing>> guests;
    for (const char* name : {"a", "b", "c", "d", "e"})
        guests.emplace_back(*room, New(name));
    // Erasing moves the later elements down by one. Only "b" may end here, and the others must
    // keep their places with the room.
    guests.erase(guests.begin() + 1);

    room->Dispose();

    EXPECT_THAT(story, ElementsAre("end b", "end a", "end c", "end d", "end e", "end room"));
}

TEST_F(LifetimeTest, AnObjectCanBeReplacedByItsOwnChild)
{
    Owned<Thing> state(owner, New("outer"));
    state->inner = New("inner");

    // The child has to leave its parent before the parent ends, or "end inner" would appear in the
    // story too.
    state = std::move(state->inner);

    EXPECT_THAT(story, ElementsAre("end outer"));
    EXPECT_EQ(state->name, "inner");
}

TEST_F(LifetimeTest, AKeptObjectThatEndsEarlyIsFreedEarly)
{
    auto visit = New("visit");
    Thing& guest = owner.AddDisposable(New("guest"));
    guest.EndWith(*visit);
    Thing& walk = owner.AddDisposable(New("walk"));
    walk.EndWith(visit->Token());

    // "walk" hangs on the token, which is cancelled before the children end, so it goes before
    // "guest". Both are freed by the next frame although `owner` lives on; "visit" is still held
    // here, so it isn't.
    visit->Dispose();
    RunFrames();

    EXPECT_THAT(story, ElementsAre("end walk", "end guest", "end visit", "free walk", "free guest"));
}

TEST_F(LifetimeTest, AnObjectFreedWithoutEndingSaysSo)
{
    {
        const BaseDisposable forgotten;
    }
    EXPECT_EQ(log.Take("freed without having ended"), 1);
}

} // namespace
} // namespace Engine
