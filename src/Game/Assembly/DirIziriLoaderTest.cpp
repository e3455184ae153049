/*
 * Runs the loader on the shipped content together with remote texts given to StartSdk, and checks
 * which source each section ends up with. The cases go from replacement and fallback to a failed
 * load and a cancelled one. The last test skips the loader and feeds damaged texts straight to
 * each section's read function.
 */
#include "Game/Assembly/DirIziriLoader.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Random.h"
#include "Engine/Records/Json.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Base/ProgressReporter.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Data/Sections/PlayerContent.h"
#include "Game/Services/Features/RemoteConfigTest.h"

namespace Game {
namespace {

using testing::HasSubstr;

class DirIziriLoaderTest : public RemoteConfigTest {
protected:
    std::shared_ptr<DirIziri> Load() { return Finish(DirIziriLoader::LoadGameAsync(progress, {})); }

    std::shared_ptr<ProgressReporter> progress = std::make_shared<ProgressReporter>(1, "DirIziri");
};

TEST_F(DirIziriLoaderTest, ARemoteTextReplacesItsSectionWholeAndNoOther)
{
    // Four situations at once. "{}" is a valid record, so Ads falls to its defaults instead of
    // merging with the shipped values. The empty Player text counts as absent. In Inventory the
    // unknown Smell is ignored and the null sound gives way to its default. In Offers the null
    // element is dropped, which leaves one.
    StartSdk({{"Ads", "{}"},
              {"Player", ""},
              {"Inventory", R"({"Items": [{"ItemId": "Soap", "PickUpSound": null, "Smell": 3}]})"},
              {"Offers", R"({"Offers": [null, {"$type": "SoftOfferConfig"}]})"}});

    const auto root = Load();

    EXPECT_EQ(root->Ads->SkipRewardAdsPriceInGems, 0);
    EXPECT_GT(root->Player->Speed, 0);
    ASSERT_EQ(root->Inventory->Items.size(), 1);
    EXPECT_EQ(root->Inventory->GetItem("Soap").PickUpSound, "PickUpDefault");
    ASSERT_EQ(root->Offers->Offers.size(), 1);
    EXPECT_EQ(root->Offers->Offers[0]->OfferID(), "soft_offer");
    EXPECT_EQ(progress->Progress(), 1);
}

TEST_F(DirIziriLoaderTest, ABrokenRemoteTextIsNamedAndTheBuiltInOneUsed)
{
    // Counted from the built-in sections, so the test keeps working when the shipped offers
    // change.
    const size_t shippedOffers = DirIziriLoader::LoadEditor()->Offers->Offers.size();
    // Each broken text is paired with a part of the message that locates the error: in the third,
    // the first offer is good and the second is of an unknown kind, hence Offers[1].
    const struct {
        const char* text;
        const char* logged;
    } cases[] = {
        {R"({"Offers": [)", "line 1"},
        {"null", "not null"},
        {R"({"Offers": [{"$type": "SoftOfferConfig"}, {"$type": "FreeLunch"}]})", "Offers[1]"},
        {R"({"Offers": [{"ProductID": "no_kind"}]})", "Offers[0]"},
        {R"({"Offers": [{"$type": "NoAdsOfferConfig", "PopupTemplateLink": 7}]})", "Offers[0].PopupTemplateLink"},
    };
    for (const auto& [text, logged] : cases) {
        SCOPED_TRACE(text);
        StartSdk({{"Offers", text}});

        EXPECT_EQ(Load()->Offers->Offers.size(), shippedOffers);

        // Has to stop the test on failure, as back() on an empty list is undefined.
        ASSERT_FALSE(log.Messages().empty());
        EXPECT_THAT(log.Messages().back().text, HasSubstr(logged));
        EXPECT_EQ(log.Take("The remote section 'Offers'"), 1);
    }
}

TEST_F(DirIziriLoaderTest, ABrokenBuiltInTextFailsTheLoad)
{
    StartSdk({});
    // No remote text hides the file here, so the error gets out of the load with the path and the
    // field in its message.
    WriteContent("sections/Camera.json", R"({"FindFocusDuration": "long"})");
    EXPECT_THAT(ErrorOf([&] { Load(); }), HasSubstr("sections/Camera.json: FindFocusDuration"));
}

TEST_F(DirIziriLoaderTest, ALoadCanBeCancelledWhileItsWorkerRuns)
{
    StartSdk({});
    BaseDisposable starter;
    // The reporter is moved in, so the fixture gives up its reference and the worker relies on the
    // one held by its Parsing.
    const auto load = DirIziriLoader::LoadGameAsync(std::move(progress), starter.Token());
    starter.Dispose();
    EXPECT_THROW(Finish(load), Cancelled);
}

// Only a `JsonError` makes the loader fall back: any other would stop the start.
TEST_F(DirIziriLoaderTest, AMutatedTextIsReadOrRefusedWithItsSource)
{
    const std::string scraps[] = {"null", "[]", "{}", "-1e99", "\"x\"", "true", "\"$type\":1", ",", "\xFF"};
    for (const SectionInfo& section : AllSections()) {
        const std::string shipped = Content::Read(fmt::format("sections/{}.json", section.name));
        // Each round parses the whole text, so the long ones get a tenth of the rounds.
        const int rounds = shipped.size() < 30'000 ? 100 : 10;
        for (int round = 0; round < rounds; ++round) {
            // Mostly one value is exchanged, so that the text gets past the parser and reaches the records.
            const size_t start =
                std::min(shipped.find(':', Random::Range(0, std::ssize(shipped))), shipped.size() - 1) + 1;
            std::string text = shipped;
            // In {"A": 5, "B": 6} a random position of 2 finds the colon at 4, so start is 5; the
            // next delimiter is the comma at 7, and " 5" is exchanged for a scrap. With no colon
            // after the position, start is the end of the text and the scrap is appended.
            text.replace(start, text.find_first_of(",}\n", start) - start,
                         scraps[Random::Range(0, std::ssize(scraps))]);
            try {
                // A new root for each round, so nothing carries over from an earlier text.
                DirIziri root;
                section.read(root, text, "Mutated", ReadSettings::Sections());
            } catch (const JsonError& error) {
                EXPECT_THAT(error.what(), testing::StartsWith("Mutated"));
            }
        }
    }
}

} // namespace

} // namespace Game
