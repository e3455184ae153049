#include "Engine/Audio/Speakers.h"

#include "Engine/Audio/Playback.h"
#include "Engine/Core/Log.h"

#include <dlfcn.h>

#include <cstdlib>

namespace Engine {
namespace {

// Shorter than a frame. Looking by itself spares the main thread the call that would wake this one.
constexpr std::chrono::milliseconds LookEvery(8);

void IgnoreComplaint(const char*, int, const char*, int, const char*, ...) {}

/// On a machine without sound they would print nine lines, where ours says it all. Whoever sets ALSOFT_LOGLEVEL wants
/// to hear them. Call it on the main thread, for it changes the environment.
void QuietenSoundLibraries()
{
    if (std::getenv("ALSOFT_LOGLEVEL"))
        return;
    setenv("ALSOFT_LOGLEVEL", "0", 0);

    // OpenAL loads ALSA only when it needs it. It stays loaded, or it would forget the handler.
    using Handler = decltype(&IgnoreComplaint);
    if (void* alsa = dlopen("libasound.so.2", RTLD_LAZY))
        if (const auto setHandler = reinterpret_cast<int (*)(Handler)>(dlsym(alsa, "snd_lib_error_set_handler")))
            setHandler(IgnoreComplaint);
}

} // namespace

Speakers::Speakers()
{
    QuietenSoundLibraries();
    _thread = std::jthread([this](const std::stop_token& stop) { Guarded("Playing sound", [&] { Run(stop); }); });
}

void Speakers::Present(const Mix& mix)
{
    const std::lock_guard lock(_mutex);
    _latest = mix;
}

void Speakers::CopyLatest(Mix& mix)
{
    const std::lock_guard lock(_mutex);
    mix = _latest;
}

void Speakers::Run(const std::stop_token& stop)
{
    const std::unique_ptr<ALCdevice, ALCboolean (*)(ALCdevice*)> device(alcOpenDevice(nullptr), alcCloseDevice);
    if (!device) {
        Log::Info("There is no sound device: the game plays in silence.");
        return;
    }

    Playback playback(*device);
    Mix mix;
    while (!stop.stop_requested()) {
        CopyLatest(mix);
        playback.Update(mix);
        std::this_thread::sleep_for(LookEvery);
    }
}

} // namespace Engine
