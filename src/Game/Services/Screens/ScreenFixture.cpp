#include "Game/Services/Screens/ScreenFixture.h"

#include "Engine/Animation/TweenSystem.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Canvas/TouchFilter.h"
#include "Engine/Scene/Links.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/SystemResourcesContent.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Game/Services/Screens/ScreenComponents.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Settings/IVibrationService.h"
#include "Lumeno/LumenoApp.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

namespace {

// Views can ask for the vibration service without a device that vibrates.
struct NoVibration final : IVibrationService {
    void PlayVibration(HapticKind) override {}
};

} // namespace

// The members start in the order in which the header declares them, and that order matters:
// `BuildRootScope` hands `roots` to the container, and the services after it are resolved from
// `rootScope`.
ScreenFixture::ScreenFixture()
    : sdk(Start<Lumeno::LumenoApp>()),
      roots(StartRoots()),
      rootScope(BuildRootScope()),
      audio(rootScope.Resolve<FakeAudioService>()),
      blockers(rootScope.Resolve<BlockerService>()),
      loadingScreen(rootScope.Resolve<LoadingScreenService>()),
      ui(rootScope.Resolve<UIService>())
{
}

UIRoots& ScreenFixture::StartRoots()
{
    // The components are registered before the roots are created, for `UIRoots` is one of them.
    Start<TweenSystem>();
    RegisterPendraComponents();
    RegisterScreenComponents();
    return *UIRoots::Create(owner);
}

Container& ScreenFixture::BuildRootScope()
{
    const auto link = [](std::string_view name) {
        return AssetLink<Template>(fmt::format("templates/System/UI/{}.json", name));
    };
    ContainerBuilder builder;
    builder.Instance(
        std::make_shared<SystemResourcesContent>(link("LoadingScreen"), link("LoadingText"), link("SupportButton")));
    builder.Instance(roots);
    // Also resolved by its own type for `audio`, so a test can look at the same fake that the
    // views get as `IAudioService`.
    builder.Singleton<FakeAudioService, IAudioService>();
    builder.Singleton<NoVibration, IVibrationService>();
    builder.Singleton<BlockerService>();
    builder.Singleton<LoadingScreenService>();
    builder.Singleton<UIService>();
    // The owner keeps the container, so the reference holds for as long as the owner does.
    return owner.AddDisposable(builder.Build());
}

SceneObject& ScreenFixture::OnScreen(std::string_view name) const
{
    return LinkScope(roots.Object(), roots.Object()).Find(name);
}

const std::string& ScreenFixture::TextOf(std::string_view name) const
{
    return OnScreen(name).GetComponentInChildren<Text>().GetText();
}

void ScreenFixture::Click(std::string_view name)
{
    const SceneObject& object = OnScreen(name);
    while (TouchFilter::SwallowsTouches(object))
        RunFrames();
    // Read only after the wait, for the object may have moved or grown while its popup opened.
    Tap(object.GetComponent<RectTransform>().ScreenRect().Center());
}

} // namespace Game
