/*
 * Checks that a view can be destroyed from inside its own trigger event, tween or click, be it
 * through its parent, its owner or itself. All three handlers call `end`, which acts only in the
 * one under test. The view is made and listened to first, then a visitor enters it and clicks
 * arrive, so that each run passes through all three kinds of event.
 */
#include "Engine/Animation/TweenSystem.h"
#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Input/Input.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Runtime/Runtime.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Template.h"
#include "Engine/Window/Screen.h"

namespace Engine {
namespace {

enum class During { Trigger, Tween, Click };
enum class Through { Parent, Entity, Itself };

struct ViewEndTest : EngineTest, testing::WithParamInterface<std::tuple<During, Through>> {
    ViewEndTest()
    {
        RegisterEngineComponents();
        Start<Input>();
        Start<Scene>();
        Start<PhysicsWorld>();
        Start<TweenSystem>();
        Start<CanvasSystem>();
        WriteContent("templates/View.json", R"({
            "BoxCollider": {"isTrigger": true},
            "children": {"Screen": {"Canvas": {}, "children": {"Button": {"Image": {}, "Button": {}}}}}})");
        WriteContent("templates/Visitor.json", R"({"SphereCollider": {"isBody": true}})");
    }
};

TEST_P(ViewEndTest, AViewCanEndInTheMiddleOfItsOwnEvents)
{
    const auto [during, through] = GetParam();
    SceneObject& parent = SceneObject::Create("Room");
    auto entity = Make<BaseDisposable>();
    // The view hangs below `parent` but belongs to `entity`, so ending either one has to end it
    // too.
    const Ref<SceneObject> view = Instantiate(*entity, "View", parent);
    Collider& trigger = view->GetComponent<Collider>();
    Button& button = view->GetComponentInChildren<Button>();

    int calls = 0, visitors = 0;
    const auto end = [&, during = during, through = through](During now) {
        // `view` is empty once the view is destroyed, so a handler that is still called after that
        // fails here.
        EXPECT_TRUE(view) << "nothing is heard of it after its end";
        if (now != during)
            return;
        ++calls;
        if (through == Through::Parent)
            parent.Destroy();
        else if (through == Through::Entity)
            entity.Reset();
        else
            view->Destroy();
        EXPECT_FALSE(view);
        // `button` is a plain reference, so its memory has to outlast the handler that destroyed
        // it.
        EXPECT_EQ(button.Object().Name(), "Button") << "the handler can run to its end";
    };
    trigger.OnTriggerEnter.Subscribe(owner, [&](Collider&) { ++visitors; });
    // The view's end has to send this exit too, or the visitor would stay counted.
    trigger.OnTriggerExit.Subscribe(owner, [&](Collider&) { --visitors; });
    trigger.OnTriggerStay.Subscribe(owner, [&](Collider&) { end(During::Trigger); });
    button.OnClick().Subscribe(owner, [&] { end(During::Click); });
    Tweens::Between(*view, 0.f, 1.f, 10, [&](float value) {
        if (value > 0.02f)
            end(During::Tween);
    });

    Instantiate(owner, "Visitor");
    RunFrames(3);
    // Two whole clicks: if the first ends the view, the second must not reach the handler.
    for (const TouchPhase phase : {TouchPhase::Down, TouchPhase::Up, TouchPhase::Down, TouchPhase::Up})
        Input::Current().Push(Touch{phase, Screen::Size() / 2.f});
    RunSeconds(0.5);

    EXPECT_EQ(calls, 1);
    EXPECT_EQ(visitors, 0) << "who was inside has left";
}

INSTANTIATE_TEST_SUITE_P(Everyway, ViewEndTest,
                         testing::Combine(testing::Values(During::Trigger, During::Tween, During::Click),
                                          testing::Values(Through::Parent, Through::Entity, Through::Itself)));

} // namespace
} // namespace Engine
