/*
 * Packs and unpacks gzip streams held whole in memory, using zlib. Packing takes one call into a
 * buffer of the worst-case size, while unpacking goes piece by piece, as the final size is not
 * known beforehand.
 */
#include "Engine/Net/Gzip.h"

#include "Engine/Core/ScopeExit.h"

#define ZLIB_CONST
#include <zlib.h>

#include <stdexcept>

namespace Engine {
namespace {

// Adding 16 makes zlib use the gzip header and trailer in place of its own.
constexpr int GzipWindowBits = MAX_WBITS + 16;
constexpr int DefaultMemoryLevel = 8;

z_stream StreamOver(std::string_view bytes)
{
    return {.next_in = reinterpret_cast<const Bytef*>(bytes.data()), .avail_in = static_cast<uInt>(bytes.size())};
}

} // namespace

std::string Gzip(std::string_view bytes)
{
    z_stream stream = StreamOver(bytes);
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipWindowBits, DefaultMemoryLevel,
                     Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    const ScopeExit end([&] { deflateEnd(&stream); });

    // The bound depends on the stream's settings, so it is asked after the initialisation. With
    // that much room a single Z_FINISH call can complete the stream.
    std::string packed(deflateBound(&stream, bytes.size()), '\0');
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = packed.size();
    if (deflate(&stream, Z_FINISH) != Z_STREAM_END)
        throw std::runtime_error("The bytes could not be packed");
    packed.resize(stream.total_out);
    return packed;
}

std::string Gunzip(std::string_view packed, size_t limit)
{
    z_stream stream = StreamOver(packed);
    if (inflateInit2(&stream, GzipWindowBits) != Z_OK)
        throw std::bad_alloc();
    const ScopeExit end([&] { inflateEnd(&stream); });

    std::string bytes;
    for (int result = Z_OK; result != Z_STREAM_END;) {
        char piece[16 * 1024];
        stream.next_out = reinterpret_cast<Bytef*>(piece);
        stream.avail_out = sizeof piece;
        result = inflate(&stream, Z_NO_FLUSH);
        // A stream that is cut short ends here too: without further input inflate reports
        // Z_BUF_ERROR, so the loop cannot spin.
        if (result != Z_OK && result != Z_STREAM_END)
            throw std::runtime_error("The bytes are no whole gzip stream");
        bytes.append(piece, sizeof piece - stream.avail_out);
        // Checked after each piece, so at most 16 KiB beyond the limit are ever held.
        if (bytes.size() > limit)
            throw std::runtime_error("The gzip stream holds more than " + std::to_string(limit) + " bytes");
    }
    return bytes;
}

} // namespace Engine
