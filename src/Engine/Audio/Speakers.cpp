#include "Engine/Audio/Speakers.h"

#include "Engine/Audio/Playback.h"
#include "Engine/Core/Log.h"

namespace Engine {
namespace {

// Shorter than a frame. Looking by itself spares the main thread the call that would wake this one.
constexpr std::chrono::milliseconds LookEvery(8);

} // namespace

Speakers::Speakers() : _thread([this](const std::stop_token& stop) { Guarded("Playing sound", [&] { Run(stop); }); }) {}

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
