/*
 * Checks the order in which composed objects begin and end. Entities and states append "+" or "-"
 * and their name to one shared string, so a single comparison covers the whole sequence. A
 * separate test empties a scene through its disposer.
 */
#include "Engine/Core/EngineTest.h"
#include "Toolkit/HalvexTools/BaseEntity.h"
#include "Toolkit/HalvexTools/DisposableState.h"
#include "Toolkit/HalvexTools/SceneDisposer.h"

namespace HalvexTools {
namespace {

using CompositionTest = Engine::EngineTest;

struct Part {
    std::string* story = nullptr;
    std::string name;
};

class Guard : public BaseEntity<Part> {
    void Initialize() override { *Context.story += "+" + Context.name; }
    void OnDispose() override { *Context.story += "-" + Context.name; }
};

// Children are grouped by their exact class, so replacing Dogs leaves the Guards alone, although a
// Dog is a Guard.
class Dog : public Guard {};

class Watch final : public BaseEntity<int> {
public:
    using BaseEntity::CreateEntityByType;
    using BaseEntity::DisposeEntitiesByType;
    using BaseEntity::SetState;

private:
    void Initialize() override {}
};

TEST_F(CompositionTest, EntitiesAreReplacedByClassAndEndWithTheirParent)
{
    std::string story;
    auto watch = Watch::CreateEntity<Watch>(0);
    watch->CreateEntityByType<Guard>(Part{&story, "a"}, false);
    watch->CreateEntityByType<Dog>(Part{&story, "dog"}, true);
    // Ended by hand, so the parent is left with a reference to nothing, which the next Guard's
    // creation clears away.
    watch->CreateEntityByType<Guard>(Part{&story, "b"}, false).Dispose();
    RunFrames();
    watch->CreateEntityByType<Guard>(Part{&story, "c"}, false);
    EXPECT_EQ(std::exchange(story, ""), "+a+dog+b-b+c");

    // The Guards still alive, a and c, end in the order of their making before d begins. States
    // are kept apart from children, so "night" survives the disposal of all Guards below.
    watch->CreateEntityByType<Guard>(Part{&story, "d"}, true);
    watch->SetState<Guard>(Part{&story, "day"});
    watch->SetState<Guard>(Part{&story, "night"});
    watch->DisposeEntitiesByType<Guard>();
    EXPECT_EQ(std::exchange(story, ""), "-a-c+d+day-day+night-d");

    watch.Reset();
    EXPECT_EQ(story, "-dog-night");
}

class Door final : public StateMachine {
public:
    using StateMachine::SetState;
};

struct Step {
    Door* door = nullptr;
    std::string* story = nullptr;
    int number = 0;
};

/// Hands over to the next state before it has finished beginning.
class Swinging final : public DisposableState<Step> {
public:
    void SetCtx(Step step) override
    {
        DisposableState::SetCtx(step);
        // Step 1 is replaced while this method still runs: 1 ends, 2 begins, and only then does 1
        // write its "+1". Ctx is read after that end, so an ended state must stay in memory until
        // its method has returned.
        if (Ctx.number == 1)
            Ctx.door->SetState<Swinging>(Step{Ctx.door, Ctx.story, 2});
        *Ctx.story += fmt::format("+{}", Ctx.number);
    }

private:
    void OnDispose() override { *Ctx.story += fmt::format("-{}", Ctx.number); }
};

TEST_F(CompositionTest, ASceneDisposerEmptiesItsScene)
{
    auto& scene = Start<Engine::Scene>();
    auto& first = Engine::SceneObject::Create("First");
    // Tied objects may end together, so the scene can lose more than one object at a time while it
    // is being emptied.
    Engine::SceneObject::Create("Tied to the first").EndWith(first);
    Engine::SceneObject::Create("Last");

    Start<SceneDisposer>(scene).Dispose();

    EXPECT_THAT(scene.Objects(), testing::IsEmpty());
}

TEST_F(CompositionTest, AStateMayReplaceItself)
{
    std::string story;
    Door door;
    door.SetState<Swinging>(Step{&door, &story, 1});
    RunFrames();
    door.Dispose();
    EXPECT_EQ(story, "-1+2+1-2");
}

} // namespace
} // namespace HalvexTools
