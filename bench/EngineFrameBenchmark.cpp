#include "AllocationCounter.h"

#include "Engine/Animation/TweenSystem.h"
#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Random.h"
#include "Engine/Navigation/NavAgent.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Physics/CharacterController.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scene/Scene.h"

#include <benchmark/benchmark.h>

namespace Engine {
namespace {

constexpr double FrameSeconds = 1 / 60.0;
constexpr int Columns = 50, Rows = 30;
constexpr float Spacing = 3;

template <class T>
T& Place(Vector3 position)
{
    SceneObject& object = SceneObject::Create("Thing");
    object.SetPosition(position);
    return object.AddComponent<T>();
}

/// 1,500 boxes of 1 m on a grid.
class Field {
public:
    explicit Field(float spacing) : _size(Vector3(Columns, 0, Rows) * spacing)
    {
        Random::Seed(1);
        Place<NavGround>(_size / 2.f).SetSize(_size);
        for (int row = 0; row < Rows; ++row)
            for (int column = 0; column < Columns; ++column)
                PlaceBox(Vector3(column + 0.5f, 0, row + 0.5f) * spacing);
        mesh->BakeChanges();
    }

    static SceneObject& PlaceBox(Vector3 position)
    {
        SceneObject& box = Place<BoxCollider>(position + Axis::Up / 2.f).Object();
        box.AddComponent<NavObstacle>();
        return box;
    }

    Vector3 Anywhere() const { return _size * Vector3(Random::Value(), 0, Random::Value()); }

    FrameLoop loop{{}};
    const Owned<Scene> scene = Make<Scene>();
    const Owned<PhysicsWorld> physics = Make<PhysicsWorld>();
    const Owned<NavMesh> mesh = Make<NavMesh>();
    const Owned<TweenSystem> tweens = Make<TweenSystem>();

private:
    Vector3 _size;
};

/// Sends its agent to one random point after another.
class Wanderer final : public Component {
public:
    Wanderer(const Field& field, int64_t& walks) : _field(field), _walks(walks) {}

private:
    void OnCreated() override { _agent = Object().GetComponent<NavAgent>(); }

    void Update() override
    {
        if (!_agent->HasPath() && _agent->SetDestination(_field.Anywhere()))
            ++_walks;
    }

    const Field& _field;
    int64_t& _walks;
    Ref<NavAgent> _agent;
};

/// One frame without drawing: 1,500 boxes, 100 agents that walk round them, 100 triggers and 200 tweens. The planning
/// of new walks is part of it.
void EngineFrame(benchmark::State& state)
{
    int64_t walks = 0, entries = 0;
    Field field(Spacing);
    for (int i = 0; i < 100; ++i) {
        SceneObject& man = Place<NavAgent>(field.Anywhere()).Object();
        man.AddComponent<CapsuleCollider>().SetCenter(Axis::Up * 0.9f);
        man.AddComponent<Wanderer>(field, walks);

        auto& trigger = Place<BoxCollider>(field.Anywhere());
        trigger.SetSize(Vector3(2));
        trigger.SetTrigger(true);
        trigger.OnTriggerEnter.Subscribe(trigger, [&](Collider&) { ++entries; });

        Tweens::Move(SceneObject::Create("Coin"), field.Anywhere(), 1.3f).SetLoops(Tween::Endless, LoopType::Yoyo);
        Tweens::Scale(SceneObject::Create("Ring"), 1.5f, 0.7f).SetLoops(Tween::Endless, LoopType::Yoyo);
    }
    for (int frame = 0; frame < 600; ++frame)
        field.loop.RunFrame(FrameSeconds);

    walks = entries = 0;
    const AllocationCounter allocations;
    for (auto _ : state)
        field.loop.RunFrame(FrameSeconds);
    allocations.Report(state);
    state.counters["walks"] = static_cast<double>(walks);
    state.counters["entries"] = static_cast<double>(entries);
}
// Five minutes of play, so that every run does the same work.
BENCHMARK(EngineFrame)->Iterations(18'000)->Unit(benchmark::kMicrosecond);

/// Placing 1,500 boxes on as much ground as a prison has, baking the mesh, and the first physics step.
void BuildGround(benchmark::State& state)
{
    for (auto _ : state)
        Field(1.75f).loop.RunFrame(FrameLoop::PhysicsStep);
}
BENCHMARK(BuildGround)->Unit(benchmark::kMillisecond);

/// One obstacle appears or vanishes, and the mesh follows.
void ChangeGround(benchmark::State& state)
{
    Field field(Spacing);
    SceneObject& box = Field::PlaceBox({9, 0, 9});
    for (auto _ : state) {
        box.SetActive(!box.IsActive());
        field.mesh->BakeChanges();
    }
}
BENCHMARK(ChangeGround)->Unit(benchmark::kMicrosecond);

/// One step of a character who runs in circles among the boxes.
void MoveCharacter(benchmark::State& state)
{
    Field field(Spacing);
    auto& man = Place<CharacterController>({60, 0, 45});
    Vector3 step(0.08f, 0, 0);
    const Quaternion turn = AngleAxis(1, Axis::Up);
    for (auto _ : state)
        man.Walk(step = Normalized(turn * step) * 0.08f);
}
BENCHMARK(MoveCharacter)->Unit(benchmark::kMicrosecond);

/// The same while a long wall holds him up, and he looks for a way on.
void HoldUpCharacter(benchmark::State& state)
{
    Field field(Spacing);
    auto& man = Place<CharacterController>({60, 0, 45});
    Place<BoxCollider>({60, 1, 46}).SetSize({20, 2, 0.3f});
    for (auto _ : state)
        man.Walk({0, 0, 0.08f});
}
BENCHMARK(HoldUpCharacter)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Engine
