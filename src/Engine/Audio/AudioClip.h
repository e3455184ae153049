#pragma once

#include <filesystem>
#include <memory>
#include <string>

namespace Engine {

/// A sound file of the content. Loading only finds out how long it is: it is decoded when it is heard, and never on the
/// main thread.
class AudioClip {
public:
    /// By its path, "sounds/effects/LevelUp.ogg". Any thread may ask, and all get the same object. A file that is
    /// missing or broken gives a clip of no length, and one warning.
    static std::shared_ptr<const AudioClip> Load(std::string_view path);

    AudioClip(std::string path, std::filesystem::path file, float length)
        : _path(std::move(path)), _file(std::move(file)), _length(length)
    {
    }

    const std::string& Path() const { return _path; }
    const std::filesystem::path& File() const { return _file; }

    /// In seconds.
    float Length() const { return _length; }

private:
    std::string _path;
    std::filesystem::path _file;
    float _length;
};

} // namespace Engine
