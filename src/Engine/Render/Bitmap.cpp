/*
 * Turns PNG or JPEG bytes into RGBA pixels and writes pixels back as PNG. The image library counts
 * rows from the top and a bitmap from the bottom, so both directions turn the rows over.
 */
#include "Engine/Render/Bitmap.h"

#include "Engine/Core/Files.h"

#include <fmt/core.h>
#include <stb_image.h>
#include <stb_image_write.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace Engine {

// The size is computed from `_width` and `_format`, so `_bytes` must stay declared after them. An
// RGBA picture of 2 x 3 takes 3 * 2 * 4 = 24 bytes.
Bitmap::Bitmap(int width, int height, Format format)
    : _width(width), _height(height), _format(format), _bytes(OffsetOf(0, height))
{
}

Bitmap Bitmap::Load(std::string_view name)
{
    return Decode(Content::Read(name), name);
}

Bitmap Bitmap::Decode(std::string_view bytes, std::string_view name)
{
    int width = 0, height = 0;
    const std::unique_ptr<stbi_uc, void (*)(void*)> fromTheTop(
        stbi_load_from_memory(reinterpret_cast<const stbi_uc*>(bytes.data()), static_cast<int>(bytes.size()), &width,
                              &height, nullptr, STBI_rgb_alpha),
        stbi_image_free);
    if (!fromTheTop)
        throw std::runtime_error(fmt::format("'{}' is no PNG or JPEG picture: {}", name, stbi_failure_reason()));

    // Four channels were asked for above, which matches the default format here. With three rows,
    // row 0 is filled from decoded row 2.
    Bitmap bitmap(width, height);
    for (int y = 0; y < height; ++y)
        std::copy_n(fromTheTop.get() + bitmap.OffsetOf(0, height - 1 - y), bitmap.OffsetOf(0, 1),
                    bitmap.At(0, y).data());
    return bitmap;
}

void Bitmap::SavePng(const std::filesystem::path& file) const
{
    const auto append = [](void* text, void* bytes, int count) {
        static_cast<std::string*>(text)->append(static_cast<const char*>(bytes), count);
    };
    std::string png;
    // Starting at the last row with a negative stride hands over the top row first. The test for
    // empty comes first because `At` has no row to give then.
    if (_bytes.empty() || !stbi_write_png_to_func(append, &png, _width, _height, Channels(), At(0, _height - 1).data(),
                                                  -_width * Channels()))
        throw std::runtime_error(fmt::format("Can't make '{}' from {} x {} pixels", file.string(), _width, _height));
    WriteFile(file, png);
}

} // namespace Engine
