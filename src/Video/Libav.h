#pragma once

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

#include <fmt/core.h>

#include <memory>
#include <stdexcept>

namespace Video {

struct LibavDeleter {
    void operator()(AVFormatContext* file) const { avformat_close_input(&file); }
    void operator()(AVCodecContext* codec) const { avcodec_free_context(&codec); }
    void operator()(AVFrame* frame) const { av_frame_free(&frame); }
    void operator()(AVPacket* packet) const { av_packet_free(&packet); }
    void operator()(SwsContext* scaler) const { sws_freeContext(scaler); }
};

template <class T>
using Held = std::unique_ptr<T, LibavDeleter>;

/// Passes on what a call of the library has returned, or throws if that is an error.
inline int Checked(int result, std::string_view failure)
{
    if (result >= 0)
        return result;
    char reason[AV_ERROR_MAX_STRING_SIZE] = {};
    av_strerror(result, reason, sizeof reason);
    throw std::runtime_error(fmt::format("{}: {}", failure, reason));
}

} // namespace Video
