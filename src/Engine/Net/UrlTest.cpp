/*
 * Runs addresses through `ParseOrigin` and compares scheme, host and port as one line of text, in
 * which an empty line stands for no origin.
 */
#include "Engine/Net/Url.h"

#include <fmt/core.h>
#include <gmock/gmock.h>

namespace Engine {

TEST(UrlTest, AnOriginNeedsAnHttpSchemeAndAHost)
{
    const std::pair<const char*, const char*> cases[] = {
        {"https://example.org", "https example.org 443"},
        {"HTTP://example.org/path?query", "http example.org 80"},
        {"http://[::1]:7350/", "http ::1 7350"},
        {"example.org:7350", ""},
        {"ftp://example.org", ""},
        {"https://", ""},
        {"https://example.org:99999", ""},
        {"https://two words", ""},
    };
    for (const auto& [url, expected] : cases) {
        const auto origin = ParseOrigin(url);
        // Prints the address on failure, since all cases share this one expectation.
        EXPECT_EQ(origin ? fmt::format("{} {} {}", origin->scheme, origin->host, origin->port) : "", expected) << url;
    }
}

} // namespace Engine
