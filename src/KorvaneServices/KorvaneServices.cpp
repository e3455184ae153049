/*
 * Holds the one client of the process: its identity, pipeline and failure subject lie in a single
 * static `Facade`. `Initialize` publishes the identity, builds the chain of middleware and hands
 * it to the owner. `ExecuteAnyRequestAsync` then runs requests through that chain and announces
 * their failures. The reference to the pipeline is also the sign that the client is ready, and it
 * turns false when the owner ends.
 */
#include "KorvaneServices/KorvaneServices.h"

#include "Engine/Core/Application.h"
#include "Engine/Storage/DeviceId.h"
#include "KorvaneServices/Common/EngineEventsHandler.h"
#include "KorvaneServices/Common/KorvaneAppInfo.h"
#include "KorvaneServices/Logging/KVSDiagnostics.h"
#include "KorvaneServices/Middleware/EngineStaticCacheProvider.h"
#include "KorvaneServices/Middleware/MiddlewarePipeline.h"
#include "KorvaneServices/Middleware/Middlewares.h"
#include "KorvaneServices/Nakama/KVSInject.h"
#include "KorvaneServices/Nakama/NakamaMethodExecutor.h"
#include "KorvaneServices/WebSockets/NakamaSocketDiagnostics.h"

namespace KorvaneServices {
namespace {

using Engine::Make;

constexpr std::string_view NoIdfa = "00000000-0000-0000-0000-000000000000";

const KorvaneAppInfo& AppInfo()
{
    return KorvaneAppInfo::Instance();
}

struct Facade final : Nakama::IKorvaneServices {
    const std::string& AppKey() const override { return appKey; }
    const std::string& AppVersion() const override { return AppInfo().AppVersion(); }
    const std::string& DeviceId() const override { return AppInfo().DeviceId(); }
    const std::string& Idfa() const override { return AppInfo().Idfa(); }
    int GetPlayingTime() const override { return AppInfo().GetPlayingTime(); }
    int GetLevel() const override { return AppInfo().GetLevel(); }

    // Separate from the key in `KorvaneAppInfo`, which goes into paths and headers. `ChangeAppKey`
    // alters only this one.
    std::string appKey;
    Engine::Ref<MiddlewarePipeline> pipeline;
    // `Withdraw` leaves it alone, so subscriptions outlast a restart of the client.
    Engine::Subject<std::exception_ptr> onRequestException;
};

Facade& TheFacade()
{
    static Facade facade;
    return facade;
}

KorvaneServicesConfig WithDefaults(KorvaneServicesConfig config)
{
    // Comes first, because the warning below uses the logger without a test.
    if (!config.Logger)
        config.Logger = std::make_shared<NullLogger>();
    if (config.AppVersion.empty())
        config.AppVersion = Engine::Application::Version();
    if (config.DeviceId.empty())
        config.DeviceId = Engine::DeviceId();
    if (config.Idfa.empty())
        config.Logger->LogWarning("Idfa not specified.");
    // Cleared only after the warning, so an empty identifier is warned about and one of all zeros
    // is not.
    if (config.Idfa == NoIdfa)
        config.Idfa.clear();
    return config;
}

void Publish(const KorvaneServicesConfig& identity)
{
    TheFacade().appKey = identity.AppKey;
    Nakama::KVSInject::Services = &TheFacade();
    Nakama::KVSInject::MethodExecutor = &NakamaMethodExecutor::Instance();
    Nakama::KVSInject::SocketsDiagnostics = std::make_shared<NakamaSocketDiagnostics>();
    KorvaneAppInfo::Instance().SetAppInfo(identity);
}

/// The callbacks may point into what ends with the owner.
void Withdraw()
{
    TheFacade().appKey.clear();
    Nakama::KVSInject::Services = nullptr;
    Nakama::KVSInject::MethodExecutor = nullptr;
    Nakama::KVSInject::SocketsDiagnostics = nullptr;
    KorvaneAppInfo::Instance().SetAppInfo({});
}

void ConfigurePipeline(MiddlewarePipeline& pipeline, const EngineEventsHandler& events)
{
    // The order matters, from the outermost stage to the one that sends. Validation stands outside
    // the retries, so an unfit request is not tried again. Hashing stands outside parsing, because
    // `CalculateHash` throws without a filled `Result`.
    pipeline.AddMiddleWare(Make<NakamaErrorHandlingMiddleware>());
    pipeline.AddMiddleWare(Make<ValidationMiddleware>());
    pipeline.AddMiddleWare(Make<RetryMiddleware>());
    pipeline.AddMiddleWare(Make<StaticCachingMiddleware>(Make<EngineStaticCacheProvider>(events)));
    pipeline.AddMiddleWare(Make<HashMiddleware>());
    pipeline.AddMiddleWare(Make<ResponseParseMiddleware>());
    pipeline.AddMiddleWare(Make<WebApiSendMiddleware>());
}

} // namespace

void Initialize(Engine::BaseDisposable& owner, const KorvaneServicesConfig& config)
{
    // Comes before the check of the key, so a second call is ignored whatever its configuration
    // holds.
    if (IsInitialized())
        return;
    if (config.AppKey.empty())
        throw ArgumentNullException("AppKey");

    // First, for each stage takes the logger when it is made.
    Publish(WithDefaults(config));
    auto pipeline = Make<MiddlewarePipeline>();
    // Ties the published identity to the pipeline's end, and with it to the owner's.
    pipeline->AddCleanUp(Withdraw);
    ConfigurePipeline(*pipeline, EngineEventsHandler::CreateIfRequired(*pipeline));
    // Set last, so that `IsInitialized` is not true before all stages are in place.
    TheFacade().pipeline = owner.AddDisposable(std::move(pipeline));
}

bool IsInitialized()
{
    return static_cast<bool>(TheFacade().pipeline);
}

const Nakama::IKorvaneServices& Instance()
{
    return TheFacade();
}

const std::string& GetRequiredAppKey()
{
    return RequireAppKey(TheFacade().appKey);
}

void ChangeAppKey(std::string appKey)
{
    TheFacade().appKey = std::move(appKey);
}

const char* SDKVersion()
{
    return KorvaneAppInfo::SDKVersion;
}

KVSDiagnostics& Diagnostics()
{
    return KVSDiagnostics::Instance();
}

const Engine::Subject<std::exception_ptr>& OnRequestException()
{
    return TheFacade().onRequestException;
}

// Both parameters are taken by value, since the coroutine needs them after it has been suspended.
ResponseTask ExecuteAnyRequestAsync(std::shared_ptr<AnyRequest> request, Engine::CancellationToken token)
{
    // Thrown outside the `try`, so this error reaches the caller but is not announced.
    if (!IsInitialized())
        throw std::logic_error("KorvaneServices are not initialized!");
    // Replaces any token that the caller put into the settings.
    request->Settings().CancellationToken = token;
    try {
        // Awaited inside the `try`; returning the task unawaited would let failures pass the
        // handlers below.
        co_return co_await TheFacade().pipeline->Run(request);
    } catch (const Engine::Cancelled&) {
        // This handler must precede the general one, or cancellations would be announced as
        // failures.
        throw;
    } catch (...) {
        TheFacade().onRequestException.Emit(std::current_exception());
        throw;
    }
}

} // namespace KorvaneServices
