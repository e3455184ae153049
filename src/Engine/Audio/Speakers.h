#pragma once

#include "Engine/Audio/IAudioOutput.h"

#include <mutex>
#include <thread>

namespace Engine {

/// The machine's sound device. Opening it, decoding and streaming all happen in a thread of its own, so neither the
/// start nor a frame waits for them. A machine without a device gets a line in the log, and silence.
class Speakers final : public IAudioOutput {
public:
    Speakers();

    void Present(const Mix& mix) override;

private:
    void Run(const std::stop_token& stop);
    void CopyLatest(Mix& mix);

    std::mutex _mutex;
    Mix _latest;
    std::jthread _thread; // last, so that it is joined first
};

} // namespace Engine
