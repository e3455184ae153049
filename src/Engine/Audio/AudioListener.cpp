/*
 * Keeps the enabled listeners in the order of their enabling, so that disabling the last one hands
 * its part back to the one before.
 */
#include "Engine/Audio/AudioListener.h"

#include <vector>

namespace Engine {
namespace {

std::vector<AudioListener*> running;

} // namespace

AudioListener* AudioListener::CurrentOrNull()
{
    return running.empty() ? nullptr : running.back();
}

void AudioListener::OnEnabled()
{
    running.push_back(this);
}

void AudioListener::OnDisabled()
{
    std::erase(running, this);
}

} // namespace Engine
