#include "Engine/Core/TemporaryFolder.h"
#include "Game/Services/Screens/UIService.h"
#include "Support/ShopFixture.h"

namespace Game {
namespace {

struct Product {
    std::string id;
    int gems;
    int noAds;
};

void PrintTo(const Product& product, std::ostream* out)
{
    *out << product.id;
}

class PurchaseKillsLongTest : public ShopFixture, public testing::WithParamInterface<Product> {
protected:
    /// On a fresh installation.
    void StartAndTap()
    {
        Quit();
        std::filesystem::remove_all(Data());
        StartAndLoad();
        _gemsBefore = Balance("Gem");
        BeginPurchase(GetParam().id);
    }

    void ExpectGrantedOnceAfterARestart()
    {
        KillAndRestart();
        RunSeconds(0.5);
        EXPECT_EQ(Balance("Gem"), _gemsBefore + GetParam().gems);
        EXPECT_EQ(Balance("NoAds"), GetParam().noAds);
        EXPECT_EQ(UnconfirmedPurchases(), 0);
    }

private:
    int _gemsBefore = 0;
};

TEST_P(PurchaseKillsLongTest, KilledAtAnyFrameBetweenTheTapAndTheConfirmation)
{
    bool isConfirmed = false;
    for (int frames = 0; !isConfirmed && !HasFailure(); ++frames) {
        SCOPED_TRACE(frames);
        StartAndTap();
        RunFrames(frames);
        isConfirmed = UnconfirmedPurchases() == 0;
        ExpectGrantedOnceAfterARestart();
    }
}

TEST_P(PurchaseKillsLongTest, KilledAgainAtEveryFrameOfTheLoading)
{
    StartAndTap();
    for (int frames = 0; UnconfirmedPurchases() > 0; ++frames) {
        ASSERT_LT(frames, 600);
        Kill();
        Start();
        RunFrames(frames);
    }
    ExpectGrantedOnceAfterARestart();
}

TEST_P(PurchaseKillsLongTest, KilledAfterTheGrantIsSavedAndBeforeTheStoreHasHeard)
{
    StartAndTap();
    const std::filesystem::path ledger = Data() / "Lumeno/store.json";
    const TemporaryFolder aside;
    std::filesystem::copy(ledger, aside.Path());
    RunUntilOpen(UIScreenType::RewardClaimPopup);
    std::filesystem::copy(aside.Path() / "store.json", ledger, std::filesystem::copy_options::overwrite_existing);
    ASSERT_EQ(UnconfirmedPurchases(), 1);

    ExpectGrantedOnceAfterARestart();
    EXPECT_FALSE(Resolve<UIService>().IsShowingScreens());
}

INSTANTIATE_TEST_SUITE_P(, PurchaseKillsLongTest, testing::Values(Product{"gems_1", 80, 0}, Product{"no_ads", 100, 1}),
                         testing::PrintToStringParamName());

} // namespace

} // namespace Game
