/*
 * Makes a small video in memory for tests, by encoding drawn frames and packing them into an MP4
 * file in a temporary folder. Frames go to the encoder one by one, and the packets it gives back
 * go to the file, whose bytes are read once it is closed.
 */
#include "Video/FakeVideoFile.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Video/Libav.h"

#include <array>
#include <cstring>

namespace Video {
namespace {

// `Frames` is also the rate per second, which makes the video one second long.
constexpr int Width = 64, Height = 32, Frames = 10;
constexpr std::string_view Failure = "The test's video can't be made";

using Yuv = std::array<uint8_t, 3>;
// In the order of the planes: brightness, then the two colour differences.
constexpr Yuv Red{81, 90, 240}, Blue{41, 240, 110}, Black{16, 128, 128};

Held<AVFrame> FrameAt(int index)
{
    Held<AVFrame> frame(av_frame_alloc());
    frame->format = AV_PIX_FMT_YUV420P;
    frame->width = Width;
    frame->height = Height;
    frame->pts = index;
    Checked(av_frame_get_buffer(frame.get(), 0), Failure);
    for (int plane = 0; plane < 3; ++plane) {
        // Bytes in the upper half of a plane, padding included. Colour planes have half the rows:
        // 16 of 32, so their upper half is 32 / 4 = 8.
        const int half = frame->linesize[plane] * Height / (plane == 0 ? 2 : 4);
        std::memset(frame->data[plane], (index < Frames / 2 ? Red : Blue)[plane], half);
        std::memset(frame->data[plane] + half, Black[plane], half);
    }
    return frame;
}

Held<AVCodecContext> OpenEncoder()
{
    Held<AVCodecContext> codec(avcodec_alloc_context3(avcodec_find_encoder(AV_CODEC_ID_MPEG4)));
    codec->width = Width;
    codec->height = Height;
    codec->pix_fmt = AV_PIX_FMT_YUV420P;
    codec->time_base = {1, Frames};
    // MP4 keeps the codec's setup in its own header and not in the packets. The flag must be set
    // before the codec is opened.
    codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
    Checked(avcodec_open2(codec.get(), nullptr, nullptr), Failure);
    return codec;
}

} // namespace

std::string FakeVideoFile()
{
    const Engine::TemporaryFolder folder;
    const std::filesystem::path path = folder.Path() / "video.mp4";
    const Held<AVCodecContext> codec = OpenEncoder();

    // Not `Held`, whose deleter closes a file opened for reading.
    AVFormatContext* file = nullptr;
    Checked(avformat_alloc_output_context2(&file, nullptr, "mp4", path.c_str()), Failure);
    AVStream* stream = avformat_new_stream(file, nullptr);
    stream->time_base = codec->time_base;
    Checked(avcodec_parameters_from_context(stream->codecpar, codec.get()), Failure);
    Checked(avio_open(&file->pb, path.c_str(), AVIO_FLAG_WRITE), Failure);
    Checked(avformat_write_header(file, nullptr), Failure);

    const Held<AVPacket> packet(av_packet_alloc());
    // The extra round sends null, which makes the encoder give out the packets it still holds.
    for (int index = 0; index <= Frames; ++index) {
        Checked(avcodec_send_frame(codec.get(), index < Frames ? FrameAt(index).get() : nullptr), Failure);
        while (avcodec_receive_packet(codec.get(), packet.get()) == 0) {
            packet->duration = 1;
            // Writing the header may have changed the stream's time base, so the times are
            // converted from the codec's.
            av_packet_rescale_ts(packet.get(), codec->time_base, stream->time_base);
            Checked(av_interleaved_write_frame(file, packet.get()), Failure);
        }
    }
    // The trailer holds the index without which the file can't be played, and has to be written
    // before the file is closed.
    Checked(av_write_trailer(file), Failure);
    avio_closep(&file->pb);
    avformat_free_context(file);
    return Engine::ReadFile(path);
}

} // namespace Video
