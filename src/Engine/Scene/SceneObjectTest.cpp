/*
 * Checks the tree of scene objects by the traces it leaves. Probe components write the names of
 * their hooks into a shared string, and tests compare that string, or count words in it, after
 * they have changed the tree and run frames. A probe can also run an action inside a chosen hook,
 * which is how changes in the middle of other changes are provoked. Searches and places are
 * checked by their results.
 */
#include "Engine/Core/EngineTest.h"
#include "Engine/Scene/Scene.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Not derived from `Component`, so a search for it has to cross over by `dynamic_cast`.
struct IMarked {
    virtual ~IMarked() = default;
};

/// Writes its hooks into a story, and runs an action in one of them.
struct Probe : Component {
    explicit Probe(std::string& story) : story(story) {}

    void Note(const std::string& hook)
    {
        story += hook + ":" + Object().Name() + " ";
        // The action is swapped out before it runs, so it runs once even if it sets off the same
        // hook again or throws.
        if (hook == actionHook)
            std::exchange(action, [] {})();
    }
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("on"); }
    void OnDisabled() override { Note("off"); }
    void OnDestroyed() override { Note("destroyed"); }
    void Update() override { Note("update"); }
    void OnMoved() override { ++moves; }

    std::string& story;
    std::string actionHook;
    std::function<void()> action;
    int moves = 0;
};

// With `IMarked` as the first base, its address differs from that of the `Component` part, so a
// search that skipped the conversion would return a wrong pointer.
struct MarkedProbe : IMarked, Probe {
    using Probe::Probe;
};

// As the first base of the fixture it is destroyed last, so probes that end along with
// `EngineTest` can still write into it.
struct Story {
    std::string story;
};

struct SceneObjectTest : Story, EngineTest {
    SceneObject& Add(const char* name, SceneObject* parent = nullptr, bool active = true)
    {
        SceneObject& object = SceneObject::Create(name, parent);
        object.SetActive(active);
        object.AddComponent<Probe>(story);
        return object;
    }

    Scene& scene = Start<Scene>();
};

TEST_F(SceneObjectTest, HooksFollowTheActivityOfTheWholeChain)
{
    SceneObject& a = Add("a", nullptr, false);
    SceneObject& b = Add("b", &a);
    Add("never", &a, false);
    EXPECT_EQ(story, "");

    a.SetActive(true);
    RunFrames();
    EXPECT_EQ(std::exchange(story, ""), "created:a created:b on:a on:b update:a update:b ");

    b.GetComponent<Probe>().SetEnabled(false);
    RunFrames();
    b.GetComponent<Probe>().SetEnabled(true);
    a.Destroy();
    a.Destroy();
    // Both are off before the first "destroyed", and the second `Destroy` adds nothing.
    EXPECT_EQ(story, "off:b update:a on:b off:a off:b destroyed:a destroyed:b ");
    EXPECT_TRUE(scene.Objects().empty());
}

TEST_F(SceneObjectTest, AnyHookMayChangeTheTreeInAnyWay)
{
    using Action = void (*)(SceneObject & parent, SceneObject & self, SceneObject & sibling);
    const Action actions[] = {
        [](SceneObject& parent, SceneObject&, SceneObject&) { parent.Destroy(); },
        [](SceneObject&, SceneObject& self, SceneObject&) { self.Destroy(); },
        [](SceneObject&, SceneObject&, SceneObject& sibling) { sibling.Destroy(); },
        [](SceneObject& parent, SceneObject&, SceneObject&) { parent.SetActive(!parent.IsActive()); },
        [](SceneObject&, SceneObject& self, SceneObject&) { self.GetComponent<Probe>().Destroy(); },
        [](SceneObject&, SceneObject& self, SceneObject& sibling) { sibling.SetParent(&self, Keep::WorldPose); },
        [](SceneObject&, SceneObject&, SceneObject& sibling) { sibling.SetParent(nullptr, Keep::WorldPose); },
        [](SceneObject&, SceneObject& self, SceneObject&) { SceneObject::Create("late", &self); },
    };
    // Five hooks, eight actions and two orders of destruction make 80 runs.
    for (const char* hook : {"created", "on", "update", "off", "destroyed"})
        for (const Action& action : actions)
            for (const bool selfFirst : {false, true}) {
                SCOPED_TRACE(fmt::format("action {} in {}, self first: {}", &action - actions, hook, selfFirst));
                story.clear();
                // Inactive at first, so that no hook runs before the action is in place.
                const Ref<SceneObject> parent = Add("parent", nullptr, false);
                const Ref<SceneObject> self = Add("self", parent.Get()), sibling = Add("sibling", parent.Get());
                Probe& probe = self->GetComponent<Probe>();
                probe.actionHook = hook;
                probe.action = [&] { action(*parent, *self, *sibling); };

                parent->SetActive(true);
                RunFrames();
                // The sibling is named too, as an action may have moved it out of the parent. A
                // `Ref` to something that has ended is empty and skipped.
                for (const Ref<SceneObject>& object : {selfFirst ? self : parent, parent, sibling})
                    if (object)
                        object->Destroy();
                RunFrames();

                EXPECT_TRUE(scene.Objects().empty());
                EXPECT_FALSE(self);
                const auto count = [&](const std::string& word) {
                    int found = 0;
                    for (size_t at = story.find(word); at != story.npos; at = story.find(word, at + 1))
                        ++found;
                    return found;
                };
                // Whatever the action did, hooks must come in pairs: as many components destroyed
                // as created, and as many disablings as enablings.
                EXPECT_EQ(count("created:"), count("destroyed:")) << story;
                EXPECT_EQ(count("on:"), count("off:")) << story;
            }
}

// As a view does that gives a pooled effect back when it ends.
TEST_F(SceneObjectTest, AChildThatIsTakenFromADyingParentIsWholeOrGone)
{
    for (const std::string hook : {"off", "destroyed", "clean-up"}) {
        SCOPED_TRACE(hook);
        SceneObject& parent = Add("parent");
        const Ref<SceneObject> child = Add("child", &parent);
        const auto rescue = [&] { child->SetParent(nullptr, Keep::WorldPose); };
        Probe& probe = parent.GetComponent<Probe>();
        probe.actionHook = hook;
        probe.action = rescue;
        // No probe hook has this name, so `Note` does not run the action. The clean-up does, when
        // the child is already marked as leaving and `SetParent` returns at once.
        if (hook == "clean-up")
            probe.AddCleanUp(rescue);

        parent.Destroy();

        EXPECT_EQ(bool(child), hook != "clean-up") << "by then it has been told that it is destroyed";
        EXPECT_TRUE(!child || child->GetComponent<Probe>().IsRunning());
    }
}

TEST_F(SceneObjectTest, AFailingHookNamesItsPlaceAndStopsNobody)
{
    SceneObject& cell = Add("Cell", &SceneObject::Create("Block"));
    Add("next");
    cell.GetComponent<Probe>().actionHook = "update";
    cell.GetComponent<Probe>().action = [] { throw std::runtime_error("no bed"); };

    RunFrames();

    EXPECT_EQ(log.Take("Probe::Update on 'Block/Cell' failed: no bed"), 1);
    EXPECT_THAT(story, HasSubstr("update:next"));
}

TEST_F(SceneObjectTest, SearchesGoDepthFirstInHierarchyOrder)
{
    SceneObject& root = SceneObject::Create("root");
    SceneObject& a = Add("a", &root);
    SceneObject& hidden = Add("hidden", &a, false);
    // Added after "a" but moved to the front, so hierarchy order differs from the order of
    // creation.
    Add("b", &root).SetSiblingIndex(0);
    IMarked& mark = hidden.AddComponent<MarkedProbe>(story);

    const auto names = [&](Search search) {
        std::vector<std::string> found;
        for (const Probe* probe : root.GetComponentsInChildren<Probe>(search))
            found.push_back(probe->Object().Name());
        return found;
    };
    EXPECT_THAT(names(Search::ActiveOnly), ElementsAre("b", "a"));
    EXPECT_THAT(names(Search::IncludeInactive), ElementsAre("b", "a", "hidden", "hidden"));
    EXPECT_EQ(&root.GetComponentInChildren<IMarked>(Search::IncludeInactive), &mark);
    EXPECT_EQ(SceneObject::Create("c", &hidden).GetComponentInParentOrNull<IMarked>(), &mark);
    EXPECT_EQ(&hidden.Find("../../a"), &a);
    EXPECT_EQ(ErrorOf([&] { root.GetComponentInChildren<IMarked>(); }), "There is no IMarked on or below 'root'");
    EXPECT_EQ(ErrorOf([&] { root.Find("a/hiden/c"); }), "'root/a' has no child 'hiden'. There is: hidden.");
}

TEST_F(SceneObjectTest, PlacesFollowTheParentAndSurviveANewOne)
{
    SceneObject& bus = SceneObject::Create("bus");
    SceneObject& seat = Add("seat", &bus);
    seat.SetLocalPosition({0, 0, 1});
    // Asking also clears the moved marks of seat and bus. Without that the next move would not be
    // counted; the three changes to the bus then count as one.
    ASSERT_EQ(seat.Position(), Vector3(0, 0, 1));

    bus.SetPose({{10, 0, 0}, Euler({0, 90, 0})});
    bus.SetLocalScale(Vector3(2));
    EXPECT_EQ(seat.GetComponent<Probe>().moves, 1);
    // Scaled by 2, (0, 0, 1) becomes (0, 0, 2); the quarter turn makes that (2, 0, 0), and the bus
    // adds 10 to x.
    EXPECT_TRUE(Approximately(seat.Position(), {12, 0, 0}));
    // The way back: less the bus position (4, 2, 0), turned back (0, 2, 4), halved (0, 1, 2), less
    // the seat's own position (0, 1, 1).
    EXPECT_TRUE(Approximately(seat.InverseTransformPoint({14, 2, 0}), {0, 1, 1}));

    seat.SetParent(nullptr, Keep::WorldPose);
    EXPECT_TRUE(Approximately(seat.TransformPoint({0, 1, 1}), {14, 2, 0}));
    EXPECT_THAT(ErrorOf([&] { bus.SetParent(&bus, Keep::LocalPose); }), HasSubstr("part of it"));
}

} // namespace
} // namespace Engine
