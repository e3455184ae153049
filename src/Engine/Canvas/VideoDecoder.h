#pragma once

#include "Engine/Core/System.h"

#include <filesystem>
#include <memory>
#include <optional>

namespace Engine {

class Bitmap;

/// An open video file, which gives its frames one after the other. Its operations throw if it is broken.
class IVideo {
public:
    virtual ~IVideo() = default;

    /// Width over height.
    virtual float Aspect() const = 0;

    /// Goes on to the next frame, and says for how many seconds that is shown. None after the last.
    virtual std::optional<double> NextFrame() = 0;
    /// Stretches the present frame over the whole of an `Rgba` picture.
    virtual void Draw(Bitmap& picture) = 0;
    /// To before the first frame.
    virtual void Rewind() = 0;
};

/// Opens the files of all `VideoPlayer`s. Decoders are large, so the engine has none: a program that shows videos links
/// the library Video, and makes its `Mp4Decoder`.
class VideoDecoder : public System<VideoDecoder> {
public:
    /// Throws if the file is missing or holds no video.
    virtual std::unique_ptr<IVideo> Open(const std::filesystem::path& file) = 0;
};

} // namespace Engine
