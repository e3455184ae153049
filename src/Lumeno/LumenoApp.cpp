/*
 * Puts the SDK together: the bridge is made first because the manager's constructor takes a
 * reference to it, and init comes last because it needs the manager.
 */
#include "Lumeno/LumenoApp.h"

#include "Lumeno/LMManager.h"
#include "Lumeno/Local/LocalBridge.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/Promotion/PromotionComponents.h"

namespace Lumeno {

LumenoApp::LumenoApp(std::string liveRuntimeHost, std::string promotionHost)
{
    RegisterPromotionComponents();
    auto bridge = Engine::Make<LocalBridge>();
    _manager = Engine::Make<LMManager>(*bridge);
    _bridge = std::move(bridge);

    auto config = std::make_unique<LumenoConfig>();
    config->appKey = AppKey;
    config->liveRuntimeHost = std::move(liveRuntimeHost);
    config->promotionHost = std::move(promotionHost);
    config->applicationId = ApplicationId;
    config->overrideSystemLanguage = LanguageOfCode(ChosenLanguage());
    // The constructor returns before the initialisation is done; callers wait for isInitialized.
    init(std::move(config));
}

AnalyticsLog& LumenoApp::Analytics() const
{
    return _bridge->Analytics();
}

} // namespace Lumeno
