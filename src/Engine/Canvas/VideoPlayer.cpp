/*
 * Plays a video into a picture that the canvas draws. Play opens the file and draws its first
 * frame; Update then takes the passed time off the present frame and fetches more when it runs
 * out. Errors on either path end in Fail. The picture outlives the video, so the last frame can
 * stay.
 */
#include "Engine/Canvas/VideoPlayer.h"

#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/LivePicture.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Clock.h"

namespace Engine {

namespace {

// A video that is too fast for this machine plays slower, rather than holding up the game.
constexpr int MostFramesAtOnce = 4;

} // namespace

void VideoPlayer::Play()
{
    Stop();
    try {
        VideoDecoder* decoder = VideoDecoder::CurrentOrNull();
        if (!decoder)
            throw std::runtime_error("This program has no decoder for videos");
        _video = decoder->Open(_file);
        _aspect = _video->Aspect();
        _picture = CanvasSystem::Current().TakeLivePicture();
        // Stop has set the wait to 0, so this draws the first frame at once.
        Advance(0);
    } catch (const std::exception& error) {
        Fail(error.what());
    }
}

void VideoPlayer::Stop()
{
    _video.reset();
    _picture.reset();
    _untilNextFrame = 0;
    Redraw();
}

const Bitmap* VideoPlayer::PictureOrNull() const
{
    return _picture ? &_picture->pixels : nullptr;
}

void VideoPlayer::Update()
{
    try {
        Advance(Clock::UnscaledDelta());
    } catch (const std::exception& error) {
        Fail(error.what());
    }
}

void VideoPlayer::OnDisabled()
{
    Stop();
    Graphic::OnDisabled();
}

void VideoPlayer::Advance(double seconds)
{
    _untilNextFrame -= seconds;
    if (!_video || _untilNextFrame > 0)
        return;

    bool hasEnded = false;
    // With 0.01 s left, a step of 0.1 s and frames of 0.04 s, the wait goes from -0.09 to 0.03 in
    // three frames, and only the third is drawn.
    for (int frames = 0; frames < MostFramesAtOnce && _untilNextFrame <= 0 && !hasEnded; ++frames) {
        std::optional<double> duration = _video->NextFrame();
        if (!duration && _loops) {
            _video->Rewind();
            duration = _video->NextFrame();
        }
        hasEnded = !duration;
        _untilNextFrame += duration.value_or(0);
    }
    // Time still owed after the last allowed frame is dropped, not caught up.
    _untilNextFrame = std::max(_untilNextFrame, 0.0);
    _video->Draw(_picture->pixels);
    _picture->hasChanged = true;
    if (hasEnded)
        _video.reset();
}

void VideoPlayer::Fail(const std::string& message)
{
    // Stops first, so that a listener may call Play again.
    Stop();
    _onError.Emit(message);
}

void VideoPlayer::Paint(CanvasPainter& painter)
{
    const Rect rect = GetRectTransform().GetRect();
    if (_picture && !rect.IsEmpty())
        painter.PaintLivePicture(FittedInto(rect, {_aspect, 1}), *_picture, GetColor());
}

} // namespace Engine
