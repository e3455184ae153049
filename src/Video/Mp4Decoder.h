#pragma once

#include "Engine/Canvas/VideoDecoder.h"

namespace Video {

/// Lets `VideoPlayer`s play MP4 files. These may come from anybody: whatever a file holds or is called, it is only read
/// as MP4, and nothing that it refers to is opened.
class Mp4Decoder final : public Engine::VideoDecoder {
public:
    Mp4Decoder();

    std::unique_ptr<Engine::IVideo> Open(const std::filesystem::path& file) override;
};

} // namespace Video
