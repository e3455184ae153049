/*
 * Tests scopes from registration to freeing, mostly through a diary in which the services write
 * down what happens to them. The fixture registers that diary as an instance, so the container
 * passes it to each constructor that asks for it. The tests then compare the order of entries:
 * made, started, ended, freed. Ending and freeing are separate steps, and freeing shows up only
 * once frames have run.
 */
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Container/Spawn.h"
#include "Engine/Core/EngineTest.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// A type of its own, so that it has its own service id and a constructor can ask for it by
// reference.
struct Diary : std::vector<std::string> {};

struct ISaver {
    virtual ~ISaver() = default;
    virtual char Letter() const = 0;
};

// Each letter gives a distinct type, and so a distinct service, while `ISaver` is what they can
// share.
template <char Name>
class Service : public BaseDisposable, public ISaver {
public:
    explicit Service(Diary& diary) : _diary(diary) { Note("made"); }
    ~Service() override { Note("freed"); }
    char Letter() const override { return Name; }

protected:
    void Note(const char* event) { _diary.push_back(fmt::format("{} {}", Name, event)); }
    void OnDispose() override { Note("ended"); }

private:
    Diary& _diary;
};

template <char Name>
struct EntryPoint : Service<Name>, IInitializable {
    using Service<Name>::Service;
    void Initialize() override { this->Note("started"); }
};

// Asks for a const service, a mutable one and the scope itself. The order of the parameters
// decides that A is made before B, whatever the order of registration.
struct Shop : Service<'S'> {
    Shop(Diary& diary, const Service<'A'>&, Service<'B'>&, Container& scope) : Service(diary), scope(scope) {}
    Container& scope;
};

// A circle through constructors: neither can be made without the other, so resolving either must
// fail.
struct Egg;
struct Hen {
    explicit Hen(Egg&) {}
};
struct Egg {
    explicit Egg(Hen&) {}
};

// A circle that works: `LateInject` only notes the scope while the rooster is made, and looks for
// the chick at first use.
struct Chick;
struct Rooster {
    LateInject<Chick> chick;
};
struct Chick {
    Inject<Rooster> father;
};

/// A base, so that it is still there when the engine's fixture frees what has ended.
struct WithDiary {
    Diary diary;
};

struct ContainerTest : WithDiary, EngineTest {
    ContainerTest() { builder.Instance(diary); }

    ContainerBuilder builder;
};

TEST_F(ContainerTest, MakesServicesAtFirstUseAndEndsThemTheOtherWayRound)
{
    builder.Singleton<Shop>();
    builder.Singleton<Service<'B'>>();
    builder.Singleton<Service<'A'>>();
    builder.Singleton<Service<'X'>>();
    Owned<Container> scope = builder.Build();
    // None of these is an entry point, so `Build` makes nothing. X is never asked for, and never
    // appears below.
    EXPECT_TRUE(diary.empty());

    // `ServiceId` drops the const, so both calls find the same object.
    EXPECT_EQ(&scope->Resolve<Shop>(), &scope->Resolve<const Shop>());
    EXPECT_EQ(&scope->Resolve<Shop>().scope, scope.Get());
    scope.Reset();
    EXPECT_THAT(diary, ElementsAre("A made", "B made", "S made", "S ended", "B ended", "A ended"));

    diary.clear();
    // Ending the scope has ended the services but not freed them; that waits for the frames.
    RunFrames();
    EXPECT_THAT(diary, ElementsAre("S freed", "B freed", "A freed"));
}

TEST_F(ContainerTest, MakesAllEntryPointsBeforeItStartsAnyAndAnInnerScopeGoesFirst)
{
    // Names `IInitializable` although the builder finds it by itself. A must still be started only
    // once.
    builder.Singleton<EntryPoint<'A'>, IInitializable>();
    builder.Singleton<EntryPoint<'B'>>();
    Owned<Container> root = builder.Build();
    ContainerBuilder inner(root.Get());
    inner.Singleton<EntryPoint<'C'>>();
    Owned<Container> mode = inner.Build();
    EXPECT_THAT(diary, ElementsAre("A made", "B made", "A started", "B started", "C made", "C started"));

    diary.clear();
    // The outer scope is reset first, yet C in the inner one has to end before B and A.
    root.Reset();
    mode.Reset();
    RunFrames();
    EXPECT_THAT(diary, ElementsAre("C ended", "B ended", "A ended", "C freed", "B freed", "A freed"));
    EXPECT_EQ(Container::InnermostOrNull(), nullptr);
}

TEST_F(ContainerTest, InnerScopesComeFirstButOuterServicesNeverSeeThem)
{
    struct Outer {
        Inject<ISaver> saver;
    };
    builder.Singleton<Service<'R'>, ISaver>();
    builder.Singleton<Outer>();
    Container& root = owner.AddDisposable(builder.Build());
    ContainerBuilder inner(&root);
    inner.Singleton<Service<'B'>, ISaver>();
    inner.Factory<Service<'A'>, ISaver>([&](Container&) { return std::make_shared<Service<'A'>>(diary); });
    Owned<Container> mode = inner.Build();

    std::string letters;
    for (const ISaver* saver : mode->ResolveAll<ISaver>())
        letters += saver->Letter();
    // The inner scope's services come first, in order of registration, then the outer ones: B, A,
    // R.
    EXPECT_EQ(letters, "BAR");
    // For a single service the last registration of the innermost scope wins, hence A and not B.
    EXPECT_EQ(Inject<ISaver>()->Letter(), 'A');
    EXPECT_EQ(RootInject<ISaver>()->Letter(), 'R');
    // `Outer` is made only now, while `mode` is the innermost scope. Its own `Inject` must still
    // look from the root, where it is registered, and so finds R.
    EXPECT_EQ(Inject<Outer>()->saver->Letter(), 'R');

    const LateInject<ISaver> late;
    EXPECT_EQ(late->Letter(), 'A');
    mode.Reset();
    EXPECT_EQ(Inject<ISaver>()->Letter(), 'R');
    // The service was found before, but `LateInject` also checks its scope at each use, so it
    // throws instead of returning the old pointer.
    EXPECT_THAT(ErrorOf([&] { late->Letter(); }), HasSubstr("it has ended"));
}

TEST_F(ContainerTest, NamesWhatIsMissingAndWhatRunsInACircle)
{
    builder.Singleton<Shop>();
    builder.Singleton<Hen>();
    builder.Singleton<Egg>();
    builder.Singleton<Rooster>();
    builder.Singleton<Chick>();
    Container& scope = owner.AddDisposable(builder.Build());

    EXPECT_THAT(ErrorOf([&] { scope.Resolve<Hen>(); }), HasSubstr("Hen needs itself, asked for by Hen > Egg"));
    EXPECT_THAT(ErrorOf([&] { scope.Resolve<Shop>(); }), testing::MatchesRegex("Nobody provides Service.*by Shop"));
    // A service id needs only a declaration, so the question is allowed and the answer is null.
    EXPECT_EQ(scope.ResolveOrNull<struct OnlyDeclared>(), nullptr);
    EXPECT_EQ(&*scope.Resolve<Rooster>().chick->father, &scope.Resolve<Rooster>());
}

TEST_F(ContainerTest, AnEntityThatFailsToBuildEnds)
{
    struct Cell : Service<'C'> {
        using Service::Service;
        void Register() { Note("registered"); }
        void Build() { throw std::runtime_error("no view"); }
    };
    EXPECT_EQ(ErrorOf([&] { (void)Spawn<Cell>(diary); }), "no view");
    // No "freed" yet: the failed entity has ended, but no frame has run since.
    EXPECT_THAT(diary, ElementsAre("C made", "C registered", "C ended"));
}

} // namespace
} // namespace Engine
