/*
 * Checks Base64 in both directions, including white space, the web variant and malformed text.
 */
#include "Engine/Core/Base64.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

TEST(Base64Test, BytesGoThereAndBack)
{
    // Covers each remainder of the length by 3. The explicit 4 keeps the zero byte, at which a
    // plain literal would stop.
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foobar", "Zm9vYmFy"}, {{"\xfb\xff\xfe\0", 4}, "+//+AA=="}};
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(Base64::Encode(bytes), text);
        EXPECT_EQ(Base64::Decode(text), bytes);
    }
    EXPECT_EQ(Base64::Decode("Zm9v\r\nYmFy\n"), "foobar");
    // The "f" stands apart because `\xfe` would take it as another hex digit.
    EXPECT_EQ(Base64::DecodeUrlSafe("-__-Zg"), "\xfb\xff\xfe" + std::string("f"));
}

TEST(Base64Test, OtherTextsAreRefused)
{
    for (const char* text : {"Zg", "Z===", "====", "Zg==Zg==", "Zm9!", "-__-"})
        EXPECT_THROW(Base64::Decode(text), std::invalid_argument) << text;
}

} // namespace
} // namespace Engine
