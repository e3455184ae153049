#pragma once

#include <string>

namespace Video {

/// The bytes of an MP4 file of one second, twice as wide as high. Its upper half is red for the first half of that
/// time, and then blue; its lower half is black.
std::string FakeVideoFile();

} // namespace Video
