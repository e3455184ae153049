/*
 * Tests streams, properties and observable collections by what their handlers hear. `Note` makes
 * handlers that append a name and the values to one string, so a single comparison shows who was
 * called, with what and in which order. Several handlers change the very thing that is calling
 * them, which puts the marks and the delayed deletion in `Stream` to the test.
 */
#include "Engine/Core/EngineTest.h"
#include "Engine/Core/ObservableList.h"
#include "Engine/Core/ObservableMap.h"
#include "Engine/Core/ReactiveProperty.h"

namespace Engine {
namespace {

struct StreamTest : EngineTest {
    // `Note("a")(1)` adds "a1 "; several values run together. The name is kept as a bare pointer,
    // so pass a literal.
    auto Note(const char* name)
    {
        return [this, name](const auto&... values) {
            heard += name;
            ((heard += fmt::format("{}", values)), ...);
            heard += ' ';
        };
    }

    std::string heard;
};

TEST_F(StreamTest, DeliverySurvivesWhateverAHandlerDoes)
{
    std::unique_ptr<Subject<int>> stream;
    Owned<BaseDisposable> self, later;
    // The action runs inside the first handler at value 1, before b has its turn; `heard` is what
    // the emissions of 1 and 2 leave together.
    const struct {
        const char* name;
        std::function<void()> action;
        const char* heard;
    } cases[] = {
        {"emits again", [&] { stream->Emit(9); }, "a1 a9 b9 b1 a2 b2 "},
        {"subscribes", [&] { stream->Subscribe(owner, Note("c")); }, "a1 b1 a2 b2 c2 "},
        {"ends itself", [&] { self.Reset(); }, "a1 b1 b2 "},
        {"ends a later one", [&] { later.Reset(); }, "a1 a2 "},
        {"ends the stream", [&] { stream->Dispose(); }, "a1 "},
        {"frees the stream", [&] { stream = std::make_unique<Subject<int>>(); }, "a1 "},
        {"throws", [] { throw std::runtime_error("oops"); }, "a1 b1 a2 b2 "},
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(row.name);
        heard.clear();
        stream = std::make_unique<Subject<int>>();
        self = Make<BaseDisposable>();
        later = Make<BaseDisposable>();
        // Forty letters put the name on the heap, so a handler that was destroyed while running
        // would likely fail the check at its end.
        stream->Subscribe(*self, [&, name = std::string(40, 'a')](int value) {
            Note("a")(value);
            if (value == 1)
                row.action();
            EXPECT_EQ(name.back(), 'a'); // the handler is still there
        });
        stream->Subscribe(*later, Note("b"));

        stream->Emit(1);
        stream->Emit(2);

        EXPECT_EQ(heard, row.heard);
    }
    EXPECT_EQ(log.Take("oops"), 1);
}

TEST_F(StreamTest, NothingIsHeardOrSaidByAnOwnerThatIsEnding)
{
    auto room = Make<BaseDisposable>();
    Subject<> outside;
    std::optional<Subject<>> inside;
    // Emits while `room` is ending: `outside` must skip a listener whose owner is disposed, and
    // `inside` must be silent because its own owner is.
    room->AddCleanUp([&] {
        outside.Emit();
        inside->Emit();
    });
    outside.Subscribe(*room, Note("heard"));
    inside.emplace(*room).Subscribe(owner, Note("said"));

    room->Dispose();

    EXPECT_EQ(heard, "");
}

TEST_F(StreamTest, OnceMeansOnceEvenIfTheHandlerEmits)
{
    Subject<int> stream;
    const auto isEven = [](int value) { return value % 2 == 0; };
    // The subscription ends before its handler runs, so the nested 4 and the later 6 find nobody;
    // 1 fails the filter.
    stream.SubscribeOnce(owner, isEven, [&](int value) {
        Note("even")(value);
        stream.Emit(4);
    });

    for (const int value : {1, 2, 6})
        stream.Emit(value);

    EXPECT_EQ(heard, "even2 ");
}

TEST_F(StreamTest, APropertyTellsItsValueAndThenOnlyChanges)
{
    ReactiveProperty<int> level(owner, 1);
    level.Subscribe(owner, Note("all"));
    level.Changes().Subscribe(owner, Note("later"));

    // Equal to the present value, so nobody hears it; the forced 2 below is told all the same.
    level.Set(1);
    level.Set(2);
    level.SetAndForceNotify(2);
    level.Dispose();
    level.Set(3);
    // Ends at once, without hearing the 3 that the property now holds.
    level.Subscribe(owner, Note("late"));

    EXPECT_EQ(heard, "all1 all2 later2 all2 later2 ");
}

TEST_F(StreamTest, CollectionsMayBeChangedByThoseWhoWatchThem)
{
    ObservableList<std::string> places;
    ObservableMap<std::string, int> taken;
    places.OnAdd().Subscribe(owner, [&](const std::string& place) {
        places.Remove(place);
        taken.Set(place, taken.Count());
    });
    places.OnRemove().Subscribe(owner, Note("-"));
    taken.OnAdd().Subscribe(owner, Note("+"));
    taken.OnReplace().Subscribe(owner, Note("="));
    taken.OnRemove().Subscribe(owner, Note("gone"));

    for (const char* place : {"z", "a", "z"})
        places.Add(place);
    // Takes z, which came in first, and not a: the map goes by insertion, not by alphabet.
    taken.Remove(taken.begin()->first);

    // The second z replaces: "=z02" is the key, the old 0 and the new count 2.
    EXPECT_EQ(heard, "-z +z0 -a +a1 -z =z02 gonez2 ");
    EXPECT_TRUE(places.IsEmpty());
}

} // namespace
} // namespace Engine
