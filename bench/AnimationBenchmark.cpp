/*
 * Times a frame of the engine with little but animation in it: once with 200 endless tweens, once
 * with 80 animated models that the camera either sees or does not. Both fill the scene first and
 * then hand over to the shared stage, which runs the timed loop and reports the allocations.
 */
#include "AllocationCounter.h"
#include "Engine/Animation/AnimationSystem.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Animation/TweenSystem.h"
#include "Engine/Animation/Tweens.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/SceneObject.h"

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

struct Stage {
    void Measure(benchmark::State& state)
    {
        // One frame runs before the counter and the clock start, so what only the first one has to
        // set up is not measured.
        loop.RunFrame(1);
        const AllocationCounter allocations;
        for (auto _ : state)
            loop.RunFrame(1 / 60.0);
        allocations.Report(state);
    }

    // Members are made from top to bottom and destroyed in reverse, so the loop is there before
    // the systems and the scene, and outlives them.
    FrameLoop loop{UtcTime()};
    Owned<TweenSystem> tweens = Make<TweenSystem>();
    Owned<AnimationSystem> animators = Make<AnimationSystem>();
    Owned<Scene> scene = Make<Scene>();
};

void TwoHundredTweens(benchmark::State& state)
{
    Stage stage;
    for (int i = 0; i < 100; ++i) {
        SceneObject& coin = SceneObject::Create("Coin");
        Tweens::LocalMove(coin, Axis::Up, 0.7f).SetLoops(Tween::Endless);
        Tweens::Scale(coin, 1.2f, 0.4f).SetEase(Ease::InOutSine).SetLoops(Tween::Endless, LoopType::Yoyo);
    }
    stage.Measure(state);
}
BENCHMARK(TwoHundredTweens)->Unit(benchmark::kMicrosecond);

void EightyWalkers(benchmark::State& state)
{
    Stage stage;
    SceneObject::Create("Camera").AddComponent<Camera>();
    for (int i = 0; i < 80; ++i) {
        SceneObject& person = SceneObject::Create("Prisoner");
        // With the argument 80 everybody stands at z = 20; with 0 everybody stands at z = -20,
        // behind the camera.
        person.SetPosition({0, 0, i < state.range(0) ? 20 : -20});
        person.AddComponent<ModelView>("models/characters/prisoner_1.glb");
        person.AddComponent<Animator>("animators/Person.json").SetFloat("Speed", 2);
    }
    stage.Measure(state);
}
BENCHMARK(EightyWalkers)->ArgName("seen")->Arg(0)->Arg(80)->Unit(benchmark::kMicrosecond);

} // namespace
