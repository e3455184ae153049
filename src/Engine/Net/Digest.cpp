/*
 * Wraps OpenSSL's digests and random source, and writes bytes as hexadecimal. If the library
 * fails, an exception leaves the function, so no half-filled string is returned.
 */
#include "Engine/Net/Digest.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <stdexcept>

namespace Engine {
namespace {

std::string Digest(const char* algorithm, std::string_view bytes)
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    size_t size = 0;
    if (!EVP_Q_digest(nullptr, algorithm, nullptr, bytes.data(), bytes.size(), digest, &size))
        throw std::runtime_error(std::string("This system does not offer the digest ") + algorithm);
    // `size` is 16 for MD5 and 20 for SHA-1, and the bytes may include zeros.
    return {digest, digest + size};
}

} // namespace

std::string Md5(std::string_view bytes)
{
    return Digest("MD5", bytes);
}

std::string Sha1(std::string_view bytes)
{
    return Digest("SHA1", bytes);
}

std::string Hexadecimal(std::string_view bytes)
{
    constexpr std::string_view Digits = "0123456789abcdef";
    std::string text;
    // The byte has to be unsigned: a negative char would give a negative index. 0xAF becomes "af".
    for (const unsigned char byte : bytes)
        text += {Digits[byte >> 4], Digits[byte & 15]};
    return text;
}

std::string SecureRandomBytes(int count)
{
    std::string bytes(count, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), count) != 1)
        throw std::runtime_error("This system gives no random bytes");
    return bytes;
}

} // namespace Engine
