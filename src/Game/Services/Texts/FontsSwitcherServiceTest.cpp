/*
 * Checks which fallbacks each main font gets, how long the faces stay in memory, and that the
 * shipped configuration covers the letters of the languages. `SwitchTo` changes the language and
 * runs the service's update to its end; `FallbacksOf` then reads the result from `Fonts`. The
 * service refers to the fixture's `config`, so a test fills it in before its first switch.
 */
#include "Game/Services/Texts/FontsSwitcherService.h"

#include "Engine/Canvas/Fonts.h"
#include "Engine/Canvas/Utf8.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/LumenoApp.h"

namespace Game {
namespace {

using Lumeno::LumenoLanguage;
using testing::ElementsAre;

constexpr const char* Title = "lato/Lato-Light.ttf";
constexpr const char* Latin = "noto/NotoSans-Bold.ttf";
constexpr const char* Thai = "noto/NotoSansThai-Bold.ttf";
constexpr const char* Hebrew = "noto/NotoSansHebrew-Bold.ttf";

struct FontsSwitcherServiceTest : EngineTest {
    // An empty path makes a link that isn't valid, which the service has to skip.
    static std::vector<AssetLink<FontFace>> Links(std::initializer_list<const char*> paths)
    {
        std::vector<AssetLink<FontFace>> links;
        for (const char* path : paths)
            links.emplace_back(path);
        return links;
    }

    void SwitchTo(LumenoLanguage language)
    {
        Lumeno::LMManager::Instance().ChangeLanguage(language);
        Finish(service.UpdateLanguageAsync({}));
    }

    std::vector<std::string> FallbacksOf(const std::string& main)
    {
        std::vector<std::string> names;
        for (const auto& face : fonts.FallbacksOf(*fonts.Load(main)))
            names.push_back(face->Name());
        return names;
    }

    Lumeno::LumenoApp& sdk = Start<Lumeno::LumenoApp>();
    Fonts& fonts = Start<Fonts>();
    FontsSwitcherConfig config;
    // Declared after `config` and `fonts`, as it refers to the one and works on the other.
    FontsSwitcherService& service = Start<FontsSwitcherService>(config);
};

TEST_F(FontsSwitcherServiceTest, AFontLivesAsLongAsAListHoldsIt)
{
    // Thai is listed twice for the main font, and the first entry wins. The title font has no
    // default links, so a language other than Thai gives it nothing to install.
    config.Settings = {
        {AssetLink<FontFace>(FontFace::Main),
         Links({Latin}),
         {{LumenoLanguage::Thai, Links({Thai, "", Hebrew})}, {LumenoLanguage::Thai, Links({Latin})}}},
        {AssetLink<FontFace>(Title), {}, {{LumenoLanguage::Thai, Links({Hebrew})}}},
    };
    SwitchTo(LumenoLanguage::Thai);
    EXPECT_THAT(FallbacksOf(FontFace::Main), ElementsAre(Thai, Hebrew));
    // Weak pointers, so that the test itself doesn't keep the faces alive.
    const std::weak_ptr<FontFace> thai = fonts.Load(Thai), hebrew = fonts.Load(Hebrew);

    // The same language again returns early, and nothing is released.
    SwitchTo(LumenoLanguage::Thai);
    EXPECT_FALSE(thai.expired());

    SwitchTo(LumenoLanguage::German);
    EXPECT_THAT(FallbacksOf(FontFace::Main), ElementsAre(Latin));
    // With no links for German the title's entry is passed over and its old list stays. That list
    // is what keeps the Hebrew face alive, while the Thai one, held by the main font's replaced
    // list, is gone.
    EXPECT_THAT(FallbacksOf(Title), ElementsAre(Hebrew));
    EXPECT_TRUE(thai.expired());
    EXPECT_FALSE(hebrew.expired());

    service.Dispose();
    EXPECT_TRUE(hebrew.expired());
}

TEST_F(FontsSwitcherServiceTest, AMissingFontOnlyCutsItsOwnEntryShort)
{
    // The first entry fails on its main font, before any fallback is loaded. The second fails in
    // the middle: Thai is kept, Hebrew after it is never reached. The third is untouched by either
    // failure.
    config.Settings = {
        {AssetLink<FontFace>("Missing.ttf"), Links({Latin})},
        {AssetLink<FontFace>(Title), Links({Thai, "Missing.ttf", Hebrew})},
        {AssetLink<FontFace>(FontFace::Main), Links({Hebrew})},
    };

    SwitchTo(LumenoLanguage::English);

    EXPECT_THAT(FallbacksOf(Title), ElementsAre(Thai));
    EXPECT_THAT(FallbacksOf(FontFace::Main), ElementsAre(Hebrew));
}

TEST_F(FontsSwitcherServiceTest, TheShippedFontsHaveEachLanguagesLettersAndThoseOfTheEnglishTexts)
{
    config = FromJson<FontsSwitcherConfig>(Content::Read("provider/FontsSwitcherConfig.json"), "the shipped fonts");
    const std::pair<LumenoLanguage, const char*> samples[] = {
        {LumenoLanguage::Russian, "тюрьма"},
        {LumenoLanguage::Greek, "φυλακή"},
        {LumenoLanguage::Vietnamese, "nhà tù mới"},
        {LumenoLanguage::Japanese, "刑務所へようこそ、カギ"},
        {LumenoLanguage::Korean, "교도소"},
        {LumenoLanguage::Chinese, "监狱"},
        {LumenoLanguage::ChineseSimplified, "监狱"},
        {LumenoLanguage::ChineseTraditional, "監獄"},
        {LumenoLanguage::Thai, "คุก"},
        {LumenoLanguage::Arabic, "سجن"},
        {LumenoLanguage::Hebrew, "כלא"},
        {LumenoLanguage::Hindi, "जेल"},
    };
    for (const auto& [language, sample] : samples) {
        SwitchTo(language);
        // The English texts are checked in every language, as are a few symbols that the fonts
        // have to provide.
        const std::string text = sample + Content::Read("texts/en.json") + "★✓∞";
        for (std::string_view rest = text; !rest.empty();) {
            const char32_t character = Utf8::Take(rest);
            // Line breaks and other control characters need no glyph. Index 0 is the glyph that a
            // font shows for a missing character. The plus prints the character as a number.
            ASSERT_TRUE(character < ' ' || fonts.GlyphOf(character).index != 0) << sample << ": " << +character;
        }
    }
}

} // namespace
} // namespace Game
