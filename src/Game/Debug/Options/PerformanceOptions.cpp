#include "Game/Debug/Options/PerformanceOptions.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/Canvas.h"
#include "Engine/Core/FramePace.h"
#include "Engine/Core/Log.h"
#include "Engine/Navigation/NavPatch.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Window/Window.h"
#include "Game/Debug/Benchmark/BenchmarkRunner.h"
#include "Game/Debug/Benchmark/BenchmarkSaveLoader.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Game/Debug/Options/CurrentMode.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/World/Destruction/DestructibleObjectsSpawnService.h"

namespace Game {

namespace {

template <class T>
std::vector<T*> All()
{
    return Scene::Current().FindComponents<T>(Search::IncludeInactive);
}

template <class T>
void DisableAll()
{
    for (T* component : All<T>())
        component->SetEnabled(false);
}

void DownResolution()
{
    const int width = std::max(Screen::Width() / 2, 1), height = std::max(Screen::Height() / 2, 1);
    if (Window* window = Window::CurrentOrNull())
        window->Resize(width, height);
    else
        Screen::SetSize(width, height);
}

} // namespace

void PerformanceOptions::Describe(OptionList& list)
{
    list.In("Performance");
    list.Switch("DisableDebugSave", CustomPrefs::DebugPrefsDisabled);
    list.Button("RunBenchmark", [this] { RunBenchmark(); });
    list.Button("LoadBenchmarkSave", [this] { LoadBenchmarkSave().Forget(); });
    list.Button("DownResolution", DownResolution);
    list.Button("DisableAllAnimators", DisableAll<Animator>);
    list.Button("DisableAllCanvases", [this] { DisableAllCanvases(); });
    list.Button("DisableAllPhysics", [] { FramePace::Current().physicsOnceAFrame = true; });
    list.Button("DisableSpawnDestructibleObjects",
                [] { OfCurrentMode<DestructibleObjectsSpawnService>().StopSpawning(); });
    // The mesh is made of its grounds.
    list.Button("DisableNavMesh", DisableAll<NavGround>);
}

void PerformanceOptions::RunBenchmark()
{
    BenchmarkRunner::Run(1, 15, 15);
    _console.HidePanel(); // it would be measured too
}

Task<> PerformanceOptions::LoadBenchmarkSave()
{
    const Task<bool> applying = BenchmarkSaveLoader::ApplyAsync(_library, Token());
    const bool isApplied = co_await applying;
    if (isApplied)
        Clock::SetTimeScale(0);
    Log::Warning("The save '{}' {}.", BenchmarkSaveLoader::SaveName,
                 isApplied ? "is applied: restart the game" : "could not be loaded");
}

void PerformanceOptions::DisableAllCanvases() const
{
    for (Canvas* canvas : All<Canvas>())
        if (!_console.Holds(canvas->Object()))
            canvas->SetEnabled(false);
}

} // namespace Game
