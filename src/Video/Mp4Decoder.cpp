/*
 * Plays the video stream of an MP4 file through FFmpeg's libraries, one frame at a time. Opening a
 * file also decodes its first frame, so a file without a usable picture fails at once. After that
 * `NextFrame` moves on and tells how long the frame lasts, `Draw` scales the current frame into a
 * bitmap, and `Rewind` goes back to the start. Failures of the library are thrown with a message
 * that names the file.
 */
#include "Video/Mp4Decoder.h"

#include "Engine/Render/Bitmap.h"
#include "Video/Libav.h"

#include <algorithm>

namespace Video {
namespace {

// The codec refuses pictures with more pixels than this, about 9.4 million.
constexpr int64_t MostPixels = 4096 * 2304;
// Stands in when a frame doesn't tell its duration.
constexpr double UsualFrameSeconds = 1 / 30.0;

class Mp4File final : public Engine::IVideo {
public:
    explicit Mp4File(const std::filesystem::path& file)
        : _failure(fmt::format("The video '{}' can't be played", file.string()))
    {
        OpenFile(file);
        OpenCodec();
        // Only a frame shows that there is a video, and of which shape.
        if (!Decode())
            Checked(AVERROR_INVALIDDATA, _failure);
        // The first `NextFrame` then hands out this frame instead of skipping it.
        _isFrameAhead = true;
    }

    float Aspect() const override
    {
        // Pixels needn't be square: 720 by 576 with pixels of 16:15 gives 768 / 576, or 4:3. An
        // unknown ratio has a zero in it and counts as square.
        const AVRational pixel = _frame->sample_aspect_ratio;
        return static_cast<float>(_frame->width * (pixel.num > 0 && pixel.den > 0 ? av_q2d(pixel) : 1) /
                                  _frame->height);
    }

    std::optional<double> NextFrame() override
    {
        if (!std::exchange(_isFrameAhead, false) && !Decode())
            return std::nullopt;
        const double seconds = static_cast<double>(_frame->pkt_duration) * av_q2d(_stream->time_base);
        return seconds > 0 ? seconds : UsualFrameSeconds;
    }

    void Draw(Engine::Bitmap& picture) override
    {
        // The call reuses the old scaler if sizes and format are the same, and otherwise frees it
        // and makes another. Ownership is therefore released first, or the old one would be freed
        // twice.
        _scaler.reset(sws_getCachedContext(_scaler.release(), _frame->width, _frame->height,
                                           static_cast<AVPixelFormat>(_frame->format), picture.Width(),
                                           picture.Height(), AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr));
        if (!_scaler)
            Checked(AVERROR_INVALIDDATA, _failure);
        // A bitmap's rows go from the bottom up.
        uint8_t* const topRow[4] = {picture.At(0, picture.Height() - 1).data()};
        // Four bytes a pixel, and negative: from the top row, which is last in memory, each step
        // goes back by one row.
        const int stride[4] = {-4 * picture.Width()};
        Checked(sws_scale(_scaler.get(), _frame->data, _frame->linesize, 0, _frame->height, topRow, stride), _failure);
    }

    void Rewind() override
    {
        Checked(av_seek_frame(_file.get(), _stream->index, 0, AVSEEK_FLAG_BACKWARD), _failure);
        // Drops frames from before the jump. It also ends the drained state that the end of the
        // file leaves, in which the decoder would take no more packets.
        avcodec_flush_buffers(_codec.get());
        _isFrameAhead = false;
    }

private:
    void OpenFile(const std::filesystem::path& file)
    {
        AVDictionary* options = nullptr;
        av_dict_set(&options, "protocol_whitelist", "file", 0);
        AVFormatContext* opened = nullptr;
        // With the prefix, a colon in the file's name isn't taken for the end of a protocol's
        // name.
        const std::string url = "file:" + file.string();
        // Naming the format keeps the library from guessing it by the content.
        const int result = avformat_open_input(&opened, url.c_str(), av_find_input_format("mp4"), &options);
        av_dict_free(&options);
        _file.reset(opened);
        Checked(result, _failure);
    }

    void OpenCodec()
    {
        const AVCodec* codec = nullptr;
        _stream =
            _file->streams[Checked(av_find_best_stream(_file.get(), AVMEDIA_TYPE_VIDEO, -1, -1, &codec, 0), _failure)];
        _codec.reset(avcodec_alloc_context3(codec));
        Checked(avcodec_parameters_to_context(_codec.get(), _stream->codecpar), _failure);
        _codec->max_pixels = MostPixels;
        Checked(avcodec_open2(_codec.get(), codec, nullptr), _failure);
    }

    /// False at the end, where the last frame stays.
    bool Decode()
    {
        while (true) {
            // Decoding goes into a second frame, because the call clears the one it is given.
            // `_frame` thus stays drawable at the end or after an error.
            const int result = avcodec_receive_frame(_codec.get(), _incoming.get());
            if (result == AVERROR_EOF)
                return false;
            if (result != AVERROR(EAGAIN)) {
                Checked(result, _failure);
                std::swap(_frame, _incoming);
                return true;
            }
            // The decoder needs more input before it can give a frame, and one packet may not be
            // enough, hence the loop.
            Feed();
        }
    }

    void Feed()
    {
        av_packet_unref(_packet.get());
        const int result = av_read_frame(_file.get(), _packet.get());
        // A null packet at the end of the file makes the decoder give out the frames it still
        // holds. Packets of other streams, such as sound, are dropped.
        if (result == AVERROR_EOF)
            Checked(avcodec_send_packet(_codec.get(), nullptr), _failure);
        else if (Checked(result, _failure); _packet->stream_index == _stream->index)
            Checked(avcodec_send_packet(_codec.get(), _packet.get()), _failure);
    }

    std::string _failure;
    Held<AVFormatContext> _file;
    /// Belongs to the file.
    const AVStream* _stream = nullptr;
    // Declared after the file, and so freed before it.
    Held<AVCodecContext> _codec;
    Held<AVPacket> _packet{av_packet_alloc()};
    Held<AVFrame> _frame{av_frame_alloc()};
    Held<AVFrame> _incoming{av_frame_alloc()};
    Held<SwsContext> _scaler;
    /// The frame has been decoded, and not yet been asked for.
    bool _isFrameAhead = false;
};

} // namespace

Mp4Decoder::Mp4Decoder()
{
    // The level holds for the whole process, not just for this decoder.
    av_log_set_level(AV_LOG_QUIET); // failures come as errors
}

std::unique_ptr<Engine::IVideo> Mp4Decoder::Open(const std::filesystem::path& file)
{
    return std::make_unique<Mp4File>(file);
}

} // namespace Video
