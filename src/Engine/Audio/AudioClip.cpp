#include "Engine/Audio/AudioClip.h"

#include "Engine/Audio/SoundFile.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"

#include <map>
#include <mutex>
#include <optional>

namespace Engine {
namespace {

/// The lowest byte comes first.
uint64_t NumberIn(std::string_view bytes)
{
    uint64_t number = 0;
    for (auto byte = bytes.rbegin(); byte != bytes.rend(); ++byte)
        number = number << 8 | static_cast<uint8_t>(*byte);
    return number;
}

/// The first page of such a file tells the rate, and the last the number of frames. Setting up a decoder only to ask
/// it costs half a millisecond, for each of 180 sounds. Nothing for any other file, and for one that is cut off.
std::optional<float> OggVorbisSeconds(std::string_view file)
{
    constexpr size_t FirstPageSize = 58, PageHeadSize = 27;
    constexpr std::string_view LastPageStart("OggS\0\4", 6);
    if (file.size() < FirstPageSize || !file.starts_with("OggS") || file.substr(28, 7) != "\1vorbis")
        return std::nullopt;
    const uint64_t rate = NumberIn(file.substr(40, 4));
    const size_t lastPage = file.rfind(LastPageStart, file.size() - PageHeadSize);
    if (rate == 0 || lastPage == file.npos)
        return std::nullopt;
    return static_cast<float>(NumberIn(file.substr(lastPage + 6, 8))) / static_cast<float>(rate);
}

std::shared_ptr<const AudioClip> Open(const std::string& path)
{
    try {
        const std::filesystem::path file = Content::PathOf(path);
        const std::optional<float> seconds = OggVorbisSeconds(ReadFile(file));
        return std::make_shared<AudioClip>(path, file, seconds ? *seconds : SoundFile(file).Seconds());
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
