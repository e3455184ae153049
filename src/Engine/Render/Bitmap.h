#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <string_view>
#include <vector>

namespace Engine {

/// A picture in memory: one byte a channel, rows from the bottom up, alpha not multiplied in.
class Bitmap {
public:
    enum class Format { Grey = 1, Rgba = 4 };

    Bitmap() = default;
    /// All bytes are zero.
    Bitmap(int width, int height, Format format = Format::Rgba);

    /// A PNG or JPEG file of the content, as `Rgba`: "sprites/icons/Gem.png". Throws if it is missing or broken.
    static Bitmap Load(std::string_view name);
    /// The same from a file's bytes. `name` is for the error.
    static Bitmap Decode(std::string_view bytes, std::string_view name);

    void SavePng(const std::filesystem::path& file) const;

    int Width() const { return _width; }
    int Height() const { return _height; }
    Format GetFormat() const { return _format; }

    std::span<uint8_t> Bytes() { return _bytes; }
    std::span<const uint8_t> Bytes() const { return _bytes; }

    /// The channels of one pixel.
    std::span<uint8_t> At(int x, int y) { return Bytes().subspan(OffsetOf(x, y), Channels()); }
    std::span<const uint8_t> At(int x, int y) const { return Bytes().subspan(OffsetOf(x, y), Channels()); }

private:
    int Channels() const { return static_cast<int>(_format); }
    size_t OffsetOf(int x, int y) const { return (static_cast<size_t>(y) * _width + x) * Channels(); }

    int _width = 0;
    int _height = 0;
    Format _format = Format::Rgba;
    std::vector<uint8_t> _bytes;
};

} // namespace Engine
