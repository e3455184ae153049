/*
 * Checks what settings do to the picture: the letters that a language needs and the outlines and
 * shadows of the renderer. Both tests start the full game, change a setting through its service
 * and then read the fonts or the render quality, with pictures taken for the eye.
 */
#include "Engine/Canvas/Fonts.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Services/Screens/ProgressWipePopup.h"
#include "Game/Services/Settings/VisualsSettingsService.h"
#include "Lumeno/LMManager.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

using Lumeno::LumenoLanguage;
using LooksPlayTest = GameFixture;

// Glyph index 0 stands for a letter that the fonts lack. The Japanese one is missing at first and
// is there only after the language was changed and the game restarted.
TEST_F(LooksPlayTest, TheLettersOfAChosenLanguageComeWithTheNextStart)
{
    const TemporaryFolder translations;
    WriteFile(translations.Path() / "texts/ja.json", R"({"ui_wipe_window_title": "新しいスタート",
        "ui_wipe_window_descr": "この更新で刑務所は最初からになります。おかえりなさい。", "gdpr_popup_button_ok": "はい"})");
    WriteFile(translations.Path() / "texts/ko.json", R"({"ui_wipe_window_title": "새로운 시작",
        "ui_wipe_window_descr": "이번 업데이트로 교도소가 처음부터 시작됩니다.", "gdpr_popup_button_ok": "확인"})");
    Content::SetOverlay(translations.Path());
    const ScopeExit restore([] { Content::SetOverlay({}); });
    StartAndLoad();
    EXPECT_EQ(Fonts::Current().GlyphOf(U'新').index, 0u);

    for (const auto& [language, letter] :
         {std::pair(LumenoLanguage::Japanese, U'新'), {LumenoLanguage::Korean, U'새'}}) {
        Lumeno::LMManager::Instance().ChangeLanguage(language);
        // Makes the next start open the popup, which shows the translated texts from the overlay.
        Preferences::Current().SetString("ProgressWipe", R"({"ShouldShowProgressWipePopup": true})");
        Restart();
        WaitFor<ProgressWipePopup>();
        RunSeconds(1);
        TakePicture(Lumeno::LanguageCode(language));
        EXPECT_NE(Fonts::Current().GlyphOf(letter).index, 0u);
    }
}

TEST_F(LooksPlayTest, ShadowsAndOutlinesBeginAsConfiguredAndFollowTheSettings)
{
    SetRemoteConfig(R"({"game_settings": {"VisualsSettings": {"OutlineEnabled": true, "Shadows": "Off"}}})");
    StartAndLoad();
    RunSeconds(1);
    // Held by reference, so each later check sees the current values without asking again.
    const RenderQuality& quality = Renderer::Current().Quality();
    TakePicture("outlines");
    EXPECT_TRUE(quality.outlines);

    auto& settings = Resolve<VisualsSettingsService>();
    settings.SetOutline(false);
    TakePicture("off");
    EXPECT_EQ(quality.shadows, ShadowKind::None);
    settings.SetShadows(ShadowMode::SoftLowRes);
    TakePicture("soft");
    settings.SetShadows(ShadowMode::HardHighRes);
    TakePicture("hard");
    EXPECT_EQ(quality.shadows, ShadowKind::Hard);
}

} // namespace
} // namespace Game
