/*
 * Times how a draw list is collected from a large scene, without drawing it. The scene is built
 * once, and the same list is then filled again and again from an unchanged camera.
 */
#include "AllocationCounter.h"

#include "Engine/Render/Camera.h"
#include "Engine/Render/DrawList.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/Scene.h"

#include <benchmark/benchmark.h>

namespace Engine {
namespace {

ModelView& Place(std::string_view model, int column, int row)
{
    SceneObject& object = SceneObject::Create("Thing");
    object.SetPosition(Vector3(column, 0, row) * 2.f);
    return object.AddComponent<ModelView>(model);
}

/// What a picture of a full prison costs before the driver has its turn: 1,500 things and 80 people are sorted and
/// culled.
void CollectPicture(benchmark::State& state)
{
    const FrameLoop loop({});
    const auto scene = Make<Scene>();
    // Every third thing is a bench, the others are floor. They fill rows of 40, two units apart:
    // number 85 is floor in column 5 of row 2, at (10, 0, 4).
    for (int i = 0; i < 1500; ++i)
        Place(i % 3 ? "models/props/floor_grass.glb" : "models/props/bench.glb", i % 40, i / 40);
    for (int i = 0; i < 80; ++i)
        Place("models/characters/prisoner_1.glb", i % 10 * 4, i / 10 * 4).SetBlobShadow(0.55f);
    auto& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    camera.Object().SetPose({{40, 22, 20}, Euler({50, 0, 0})});

    DrawList list;
    const auto collect = [&] { list.Collect(Views(camera, {-1, 2, -2}, 1024), LayerMask::All()); };
    // This collection is not measured, so that memory the list takes once and keeps does not
    // count.
    collect();
    const AllocationCounter allocations;
    for (auto _ : state)
        collect();
    allocations.Report(state);
}
BENCHMARK(CollectPicture)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Engine
