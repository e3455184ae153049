#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Lumeno/ILumenoBridge.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Lumeno/Local/LocalAds.h"
#include "Lumeno/Local/LocalLanguages.h"
#include "Lumeno/Local/LocalStore.h"

namespace Lumeno {

/// The native part for the desktop. It contacts nobody: all answers come from the content and from the folder "Lumeno"
/// in the data folder. Stages, replies and closed ads are reported in a later frame, never inside the call.
class LocalBridge : public Engine::BaseDisposable, public ILumenoBridge {
public:
    /// Of real time. It is then closed, and has earned its reward.
    static constexpr double AdSeconds = 1;

    /// The store takes its time over a purchase, as a real one does.
    static constexpr double PurchaseSeconds = 0.75;

    LocalBridge();

    AnalyticsLog& Analytics() { return _analytics; }

    void setCallback(std::shared_ptr<ILumenoBridgeCallbacks> callbacks) override;
    void initIfNeeded(Text config, Text platformDefines) override;
    bool isInterstitialAvailable(Text place, int countdown) override;
    bool isRewardedAvailable(Text place) override;
    bool showInterstitial(Text place, int countdown) override;
    bool showRewarded(Text place) override;
    void noteStandInAd(bool rewarded) override;
    void trackInterstitialOffer(Text place, Text extra) override;
    void trackRewardedOffer(Text place, Text extra, int eventLimit) override;
    float getBackgroundBannerSize() override;
    void trackKorvCatalogueOffer(Text placement) override;
    void showKorvCatalogue(Text placement, Text params) override;
    void trackEvent(Text name, int64_t param1, int64_t param2, int64_t param3, int64_t param4, Text extra1, Text extra2,
                    Text tag, Context context) override;
    void trackLevelStarted(int level, int64_t score, int number, Text extra1, Text extra2, Text tag,
                           Context context) override;
    void trackLevelCompleted(int level, int64_t score, int number, Text extra1, Text extra2, Text tag,
                             Context context) override;
    void trackTutorialStep(Text tutorialName, Text stepName, Context context) override;
    void trackHardIncome(int64_t amount, int64_t total, Text place, Text extra, Context context) override;
    void trackHardOutcome(int64_t amount, int64_t total, Text place, Text extra, Context context) override;
    void trackScreen(Text screen, int param1, Context context) override;
    void trackClick(Text screen, Text element, int param1, Context context) override;
    void trackApplicationLoaded() override;
    std::string getCurrentLanguage() override;
    bool overrideSystemLanguage(Text code) override;
    std::string getPrioritizedLanguages() override;
    std::string getRuntimeInfo() override;
    std::string getAppVersionFullName() override;
    bool isGdprApplicable() override;
    void revokeGdprConsent() override;
    std::string getPrivacyPolicyLink() override;
    std::string openSupportPage(Text extra) override;
    bool showRateAppPopup() override;
    void fetchProducts(Text products, Reply reply) override;
    void getPurchasedProducts(Reply reply) override;
    void restoreProducts(Reply reply, int popupDisplayMode) override;
    void getNonConfirmedProducts(Reply reply) override;
    void purchaseProduct(Text product, Text options, Text offer, Text placement, Text extra, Reply reply) override;
    void acceptProduct(Text purchase) override;

private:
    std::filesystem::path Folder() const { return _dataFolder / "Lumeno"; }
    void Track(AnalyticsEvent event, Text extra1 = "", Text extra2 = "", Text tag = "", Context context = {});
    void DeliverRemoteConfig();
    Engine::Task<> ReportStages();
    Engine::Task<> PlayAd(bool rewarded, std::string place);
    Engine::Task<> ReplyLater(Reply reply, std::string json, double seconds = 0);

    /// Stands in where there is no data folder.
    std::optional<Engine::TemporaryFolder> _temporaryFolder;
    std::filesystem::path _dataFolder;
    bool _isFirstRun;
    AnalyticsLog& _analytics;
    LocalStore _store;
    LocalAds _ads;
    std::shared_ptr<ILumenoBridgeCallbacks> _callbacks;
    /// Known from the first: the texts are loaded before the native part is started.
    std::string _chosenLanguage = ChosenLanguage();
    bool _started = false;
    bool _showsAd = false;
};

} // namespace Lumeno
