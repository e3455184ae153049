#include "Engine/Runtime/Runtime.h"

#include "Engine/Animation/AnimationComponents.h"
#include "Engine/Animation/AnimationSystem.h"
#include "Engine/Animation/TweenSystem.h"
#include "Engine/Audio/Audio.h"
#include "Engine/Audio/Speakers.h"
#include "Engine/Canvas/CanvasComponents.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/CanvasPass/CanvasPass.h"
#include "Engine/Core/Random.h"
#include "Engine/Input/Input.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Navigation/NavigationComponents.h"
#include "Engine/Physics/PhysicsComponents.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Render/RenderComponents.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Runtime/FatalError.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Window/Window.h"

#include <malloc.h>
#include <sys/mman.h>

#include <array>
#include <cstdlib>
#include <mutex>

namespace Engine {
namespace {

// Each page that the heap gets from the system costs microseconds, and in a virtual machine many.
void TuneHeap()
{
    // A software driver takes and frees megabytes for every picture. Getting them anew could take longer than drawing.
    constexpr int Megabyte = 1 << 20;
    mallopt(M_TRIM_THRESHOLD, 128 * Megabyte);
    mallopt(M_MMAP_THRESHOLD, 32 * Megabyte);

    // The start fills about this much, a third faster with large pages. The advice stays when the blocks are freed, and
    // what is never used takes no memory.
    constexpr size_t LargePage = 2 * Megabyte, BlockSize = 24 * Megabyte;
    const std::array blocks{std::aligned_alloc(LargePage, BlockSize), std::aligned_alloc(LargePage, BlockSize)};
    for (void* block : blocks) {
        madvise(block, BlockSize, MADV_HUGEPAGE);
        std::free(block);
    }
}

} // namespace

Runtime::Runtime(const RuntimeSettings& settings) : _loop(settings.startTime)
{
    static std::once_flag heapIsTuned;
    std::call_once(heapIsTuned, TuneHeap);
    Random::Seed(settings.seed);
    RegisterEngineComponents();

    Start(Make<FatalError>());

    // Early, so that a second copy of the program ends before it shows a window, and last words are still saved.
    Start(Make<DataFolder>(settings.dataFolder));
    Start(Make<Preferences>(DataFolder::Current()));

    if (settings.display != Display::None)
        Start(
            Make<Window>(WindowOptions{.title = settings.title, .offscreen = settings.display == Display::Offscreen}));
    Start(Make<Input>());
    Start(Make<Scene>());
    Start(Make<PhysicsWorld>());
    Start(Make<NavMesh>());
    Start(Make<TweenSystem>());
    Start(Make<AnimationSystem>());
    Start(Make<Renderer>());
    Start(Make<CanvasSystem>());
    if (const Renderer* renderer = Renderer::CurrentOrNull())
        Start(Make<CanvasPass>(*renderer, CanvasSystem::Current()));
    const bool isShown = Window::CurrentOrNull() && !Window::Current().IsOffscreen();
    Start(Make<Audio>(isShown ? std::make_unique<Speakers>() : nullptr));
}

Runtime::~Runtime()
{
    // Scene objects sign off from the systems, so they go while all of those still work.
    _game.Reset();
    Scene::Current().Dispose();
}

Runtime::Systems::~Systems()
{
    while (!list.empty())
        list.pop_back();
}

void RegisterEngineComponents()
{
    RegisterPhysicsComponents();
    RegisterNavigationComponents();
    RegisterAnimationComponents();
    RegisterRenderComponents();
    RegisterCanvasComponents();
    RegisterAudioComponents();
}

} // namespace Engine
