#include "Game/Economy/Purchases/PurchaseService.h"

#include "Engine/Records/Json.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Services/Saves/SavesFixture.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/Local/LocalBridge.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoConfig.h"

#include <gmock/gmock.h>

namespace Game {
namespace {

using testing::_;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::IsEmpty;

/// Answers what the test has laid ready, and nothing where that is empty.
struct ScriptedStore final : Lumeno::LocalBridge {
    void fetchProducts(Text, Reply reply) override { Answer(reply, products); }
    void getNonConfirmedProducts(Reply reply) override { Answer(reply, nonConfirmed); }
    void purchaseProduct(Text, Text, Text, Text, Text, Reply reply) override { Answer(reply, purchase); }
    void restoreProducts(Reply reply, int) override { Answer(reply, owned); }
    void acceptProduct(Text) override { ++confirmations; }

    static void Answer(const Reply& reply, const std::string& json)
    {
        if (!json.empty())
            reply(json);
    }

    std::string products = ToJson(Lumeno::LocalStore::Fetch({{.Id = "gems"}}));
    std::string nonConfirmed = "[]";
    std::string purchase;
    std::string owned;
    int confirmations = 0;
};

class PurchaseServiceTest : public SavesFixture {
public:
    PurchaseServiceTest()
    {
        Start<Lumeno::LMManager>(store);
        Lumeno::init(std::make_unique<Lumeno::LumenoConfig>());
        RunUntil(Lumeno::isInitialized);
        catalogue.Products.emplace_back().ProductID = "gems";
    }

    ~PurchaseServiceTest() override { service.Reset(); }

    void StartService()
    {
        service = Make<PurchaseService>(catalogue, prefs);
        service->OnPurchaseCompleted().Subscribe(*service, [this](const auto& info) { completed.push_back(info); });
        service->OnPurchaseFailed().Subscribe(*service, [this](const std::string& id) { failed.push_back(id); });
        service->Initialize();
        RunFrames(5);
    }

    void Buy(const Lumeno::LMPurchaseResponse& answer)
    {
        store.purchase = ToJson(answer);
        service->BuyProduct("gems", {});
        RunFrames(2);
    }

    ScriptedStore& store = Start<ScriptedStore>();
    ProductsContent catalogue;
    Owned<PurchaseService> service;
    std::vector<PurchaseCompletedInfo> completed;
    std::vector<std::string> failed;
};

TEST_F(PurchaseServiceTest, NothingIsBoughtUntilTheStoreHasListedItsProducts)
{
    const std::string listed =
        std::exchange(store.products, ToJson(Lumeno::LMFetchProduct{.Error = Lumeno::LMBillingError{"offline"}}));
    StartService();
    Buy({});
    EXPECT_THAT(failed, IsEmpty());

    store.products = listed;
    RunSeconds(PurchaseService::RetrySeconds - 1);
    EXPECT_EQ(service->GetProduct("gems"), nullptr);
    RunSeconds(2);
    EXPECT_NE(service->GetProduct("gems"), nullptr);
    Buy({});
    EXPECT_THAT(failed, ElementsAre("gems"));
}

TEST_F(PurchaseServiceTest, APendingPaymentIsReportedOnceWhenItIsMadeAndConfirmedAfterItsGrant)
{
    StartService();
    Buy({.Error = Lumeno::LMBillingError{"wait", Lumeno::LMBillingErrorType::PurchaseIsPending}});
    EXPECT_THAT(failed, IsEmpty());

    store.nonConfirmed = R"([{"productId": "gems", "transactionId": "t1"}])";
    for (int told = 0; told < 2; ++told) {
        const_cast<Lumeno::LumenoConfig&>(Lumeno::config()).nonConfirmedPurchaseReceived.Emit();
        RunFrames(2);
    }
    ASSERT_EQ(completed.size(), 1u);
    EXPECT_EQ(store.confirmations, 0);

    service->NotifyGranted(completed[0]);
    EXPECT_EQ(store.confirmations, 0) << "The grant is not saved yet";
    RunFrames();
    EXPECT_EQ(store.confirmations, 1);
    EXPECT_FALSE(WasSaved()) << "Nothing for the cloud";

    StartService();
    EXPECT_EQ(completed.size(), 1u) << "The store has not heard, and is only told again";
    EXPECT_EQ(store.confirmations, 2);

    store.nonConfirmed = "[]";
    StartService();
    EXPECT_EQ(prefs.GetString(PurchaseService::GrantedKey), "[]");
}

TEST_F(PurchaseServiceTest, RestoringPassesOverAPurchaseThatWaitsForItsGrant)
{
    store.nonConfirmed = R"([{"productId": "no_ads", "transactionId": "t1"}])";
    store.owned = ToJson(Lumeno::LMPurchasedProductsInfo{.ProductIds = {"no_ads", "booster"}});
    StartService();

    service->RestorePurchases();
    RunFrames(2);

    EXPECT_THAT(completed, ElementsAre(FieldsAre("no_ads", false, _, _), FieldsAre("booster", true, _, _)));
}

TEST_F(PurchaseServiceTest, AStoreThatNeverTellsWhatIsNotConfirmedStillSells)
{
    store.nonConfirmed.clear();
    StartService();

    Buy({.Success = true, .PurchasedProduct = Lumeno::LMPurchasedProduct{.Id = "gems", .TransactionId = "t1"}});
    ASSERT_EQ(completed.size(), 1u);
    service->NotifyGranted(completed[0]);
    RunFrames();
    EXPECT_EQ(store.confirmations, 1);
}

} // namespace

} // namespace Game
