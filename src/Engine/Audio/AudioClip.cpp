#include "Engine/Audio/AudioClip.h"

#include "Engine/Audio/SoundFile.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"

#include <map>
#include <mutex>

namespace Engine {
namespace {

std::shared_ptr<const AudioClip> Open(const std::string& path)
{
    try {
        const std::filesystem::path file = Content::PathOf(path);
        return std::make_shared<AudioClip>(path, file, SoundFile(file).Seconds());
    } catch (const std::exception& error) {
        Log::Warning("A sound stays silent. {}", error.what());
        return std::make_shared<AudioClip>(path, std::filesystem::path(), 0.f);
    }
}

} // namespace

std::shared_ptr<const AudioClip> AudioClip::Load(std::string_view path)
{
    // Clips hold no samples, so all are kept. They are known by their file, for an overlay may give a path another.
    static std::map<std::string, std::shared_ptr<const AudioClip>> clips;
    static std::mutex mutex;

    const std::string key = Content::Exists(path) ? Content::PathOf(path).string() : std::string(path);
    const std::lock_guard lock(mutex);
    std::shared_ptr<const AudioClip>& clip = clips[key];
    if (!clip)
        clip = Open(std::string(path));
    return clip;
}

} // namespace Engine
