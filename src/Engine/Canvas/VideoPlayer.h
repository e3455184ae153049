#pragma once

#include "Engine/Canvas/Graphic.h"
#include "Engine/Canvas/VideoDecoder.h"
#include "Engine/Core/Subject.h"

namespace Engine {

struct LivePicture;

/// Shows a video file of this device, without its sound, as large as fits into its rectangle. It plays in unscaled time
/// and only while it runs; it needs a `VideoDecoder`.
class VideoPlayer final : public Graphic {
public:
    VideoPlayer() : Graphic(false) {}

    /// Counts from the next `Play` on.
    void SetFile(std::filesystem::path file) { _file = std::move(file); }

    /// From the beginning. It throws nothing: see `OnError`.
    void Play();
    /// Shows nothing from then on.
    void Stop();
    bool IsPlaying() const { return _video != nullptr; }

    /// The file can't be opened, or is broken further on. The player has stopped.
    const Subject<std::string>& OnError() const { return _onError; }

    /// What is shown, stretched to a square. Null if nothing is.
    const Bitmap* PictureOrNull() const;

private:
    void Update() override;
    void OnDisabled() override;
    void Paint(CanvasPainter& painter) override;

    void Advance(double seconds);
    void Fail(const std::string& message);

    /// Else the last frame stays.
    bool _loops = true;

    std::filesystem::path _file;
    std::unique_ptr<IVideo> _video;
    std::shared_ptr<LivePicture> _picture;
    float _aspect = 1;
    double _untilNextFrame = 0;
    Subject<std::string> _onError{*this};

    BOOST_DESCRIBE_CLASS(VideoPlayer, (Graphic), (), (), (_loops))
};

} // namespace Engine
