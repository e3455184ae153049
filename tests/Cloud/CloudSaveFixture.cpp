/*
 * Drives a running game through the cloud save and reads what it left on the device, on the server
 * and in the analytics. Uploads are followed by the server's count of write requests, after which
 * the game gets time to hear the answer. A short interval between saves keeps the waits small. One
 * helper swaps the global Nakama executor for one that throws, until its owner lets it go.
 */
#include "Cloud/CloudSaveFixture.h"

#include "Engine/Canvas/Text.h"
#include "Engine/Core/MainThread.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Services/Cloud/SaveConflictPopup.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "KorvaneServices/Nakama/KVSInject.h"
#include "KorvaneServices/Nakama/NakamaMethodExecutor.h"
#include "Lumeno/Local/AnalyticsLog.h"

namespace Game {
namespace {

// It puts itself into the global slot when made and puts the former executor back when disposed.
// Two of them at once would have to be disposed in reverse order.
class BrokenExecutor final : public BaseDisposable, public KorvaneServices::NakamaMethodExecutor {
public:
    BrokenExecutor() : _sound(std::exchange(Nakama::KVSInject::MethodExecutor, this)) {}

    Task<Nakama::ApiSession> AuthenticateDeviceAsync(IClient&, std::string, SignInOptions, CallOptions) override
    {
        // This is no coroutine, so the exception leaves the call itself and not a later await.
        throw Mishap();
    }

    Task<Nakama::ApiStorageObjectAcks>
    WriteStorageObjectsAsync(IClient&, SessionPtr, std::vector<Nakama::ApiWriteStorageObject>, CallOptions) override
    {
        throw Mishap();
    }

private:
    /// No `std::exception`: those count as failures of the network.
    struct Mishap {};

    void OnDispose() override { Nakama::KVSInject::MethodExecutor = _sound; }

    Nakama::IKVSMethodExecutor* _sound;
};

} // namespace

CloudSaveFixture::CloudSaveFixture()
{
    // This has to be set before Configure(), which applies the features.
    cloudFeatures.SaveEachSeconds = 2;
    Configure();
}

void CloudSaveFixture::AllowUploads()
{
    Resolve<TutorialSaveService>().SetTutorialSegmentCompleted(TutorialLines::Main, cloudFeatures.SaveAfterTutorial);
}

void CloudSaveFixture::RunUploads(int count)
{
    for (; count > 0; --count) {
        // Taken anew in each pass, so several requests within one wait count as a single upload.
        const int before = server.Count(Route::WriteObjects);
        const auto hasCome = [&] { return server.Count(Route::WriteObjects) > before; };
        // The limit is two intervals and a second, which is 5 seconds for an interval of 2.
        RunUntil("the saves are uploaded", hasCome, 2 * cloudFeatures.SaveEachSeconds + 1);
        // The server counts a request before the game has its answer, so the work behind it has to
        // end first.
        BackgroundWork::WaitForAll(std::chrono::minutes(1));
        RunFrames(2); // for the answer, and its event
    }
}

void CloudSaveFixture::RunRounds(int count)
{
    // The extra tenth keeps a round at the very edge inside the time: two rounds take 4.2 seconds.
    RunSeconds(count * (cloudFeatures.SaveEachSeconds + 0.1));
}

void CloudSaveFixture::BuyGemsAndExpectTheirUpload()
{
    const int gems = Balance("Gem");
    ASSERT_TRUE(Resolve<PurchaseFlowService>().TryPurchase(PurchaseRequestData::From("gems_1", "test")));
    RunUntil(
        "the gems have come", [&] { return Balance("Gem") > gems; }, 5);
    // A few frames must do, since no round is waited for here.
    RunFrames(5);
    EXPECT_EQ(BalanceIn(CloudSaves(), "Gem"), Balance("Gem"));
}

void CloudSaveFixture::PlayOn(Device device, int dollars)
{
    ChangeTo(device);
    StartAndLoad();
    // The balance comes before the permission to upload, so the first upload already carries it.
    SetBalance(dollars);
    AllowUploads();
    RunUploads();
    Quit();
}

Owned<BaseDisposable> CloudSaveFixture::BreakTheClient()
{
    return Make<BrokenExecutor>();
}

void CloudSaveFixture::StartUntilConflict()
{
    Start();
    WaitFor<SaveConflictPopup>(5);
}

void CloudSaveFixture::Choose(std::string_view button)
{
    Tap(button);
    Tap("YesButton");
}

int CloudSaveFixture::BalanceIn(const Saves& saves, const std::string& item)
{
    // Throws if the saves hold no inventory at all.
    return FromJson<InventorySaveData>(saves.at(std::string(PrefsKeys::INVENTORY)), "The inventory").Items[item].Amount;
}

CloudSaveFixture::Saves CloudSaveFixture::LocalSaves()
{
    Saves saves;
    // Keys that were never written are left out, so a missing save and an empty one stay different
    // when maps are compared.
    for (const std::string_view key : PrefsKeys::Keys)
        if (Preferences::Current().HasKey(key))
            saves.emplace(key, Preferences::Current().GetString(key));
    return saves;
}

std::vector<std::string> CloudSaveFixture::Events(std::string_view name) const
{
    const auto reader = Make<Lumeno::AnalyticsLog>(Data() / "Lumeno");
    std::vector<std::string> texts;
    for (const auto& event : reader->Read(name))
        texts.push_back(event.extra1);
    return texts;
}

const std::string& CloudSaveFixture::TextOf(std::string_view pathEnd) const
{
    return Ref(FindObjectOrNull(pathEnd))->GetComponent<Text>().GetText();
}

} // namespace Game
