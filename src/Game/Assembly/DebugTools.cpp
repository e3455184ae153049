/*
 * Adds the debugging services to the root, game and mode scopes by wrapping the callbacks of an
 * ExtraRegistrations. WithDebugTools only composes functions: a registration happens when such a
 * callback is called with the builder of its scope. Each composed callback registers the debugging
 * services first and then runs the caller's own, and the one for the root also carries the
 * settings.
 */
#include "Game/Assembly/DebugTools.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Game/Debug/Options/BlockerDebuggerOptions.h"
#include "Game/Debug/Options/DestroyDebuggerOptions.h"
#include "Game/Debug/Options/ExpeditionDebuggerOptions.h"
#include "Game/Debug/Options/ItemsDebuggerOptions.h"
#include "Game/Debug/Options/KeyboardShortcuts.h"
#include "Game/Debug/Options/PerformanceOptions.h"
#include "Game/Debug/Options/PrisonOptions.h"
#include "Game/Debug/Options/SaveOptions.h"
#include "Game/Debug/Options/SettingsOptions.h"
#include "Game/Debug/Reports/PrisonDiagnosticsInstaller.h"
#include "Game/Debug/Saves/AuthDebugService.h"
#include "Game/Debug/Saves/CloudSaveDebugService.h"
#include "Game/Debug/Saves/CloudSavesDebugUIPresenter.h"
#include "Game/Debug/Saves/DebugPrefs.h"
#include "Game/Debug/Saves/DebugPrefsUIPresenter.h"
#include "Game/Services/Saves/CustomPrefs.h"

namespace Game {

namespace {

void ConfigureRoot(ContainerBuilder& builder, const DebugSettings& settings)
{
    // The container gets a copy of its own, because the reference points into the closure made by
    // WithDebugTools.
    builder.Instance(std::make_shared<DebugSettings>(settings));
    // Every save is read through it, so nobody can see the store before a snapshot is loaded.
    builder.Factory<CustomPrefs>([](Container& scope) {
        // DebugPrefs comes from the scope passed to the factory, since the container does not
        // exist yet while this lambda is being registered.
        scope.Resolve<DebugPrefs>().Initialize();
        return std::make_shared<CustomPrefs>();
    });
    PrisonDiagnosticsInstaller::Install(builder, settings.slack);

    builder.Singleton<DebugConsole>();
    builder.Singleton<DebugPrefsUIPresenter>();
    builder.Singleton<KeyboardShortcuts>();
    // The second type is the interface, so the options can be found as IDebugOptions without
    // naming their classes. The options of the other two scopes follow the same pattern.
    builder.Singleton<BlockerDebuggerOptions, IDebugOptions>();
    builder.Singleton<DestroyDebuggerOptions, IDebugOptions>();
    builder.Singleton<TimescaleDebuggerOptions, IDebugOptions>();
}

void ConfigureGame(ContainerBuilder& builder)
{
    builder.Singleton<AuthDebugService>();
    builder.Singleton<CloudSaveDebugService>();
    builder.Singleton<CloudSavesDebugUIPresenter>();
    builder.Singleton<CloudSaveDebuggerOptions, IDebugOptions>();
    builder.Singleton<ExpeditionResourceOfferDebuggerOptions, IDebugOptions>();
    builder.Singleton<FontsCheats, IDebugOptions>();
    builder.Singleton<OfferDebuggerOptions, IDebugOptions>();
    builder.Singleton<PerformanceOptions, IDebugOptions>();
    builder.Singleton<SafeDebuggerOptions, IDebugOptions>();
    builder.Singleton<SaveDebuggerOptions, IDebugOptions>();
    builder.Singleton<ToolDebuggerOptions, IDebugOptions>();
    builder.Singleton<VisualsDebuggerOptions, IDebugOptions>();
}

void ConfigureMode(ContainerBuilder& builder)
{
    builder.Singleton<ExpeditionDebuggerOptions, IDebugOptions>();
    builder.Singleton<ItemsDebuggerOptions, IDebugOptions>();
    builder.Singleton<TutorialDebuggerOptions, IDebugOptions>();
}

// Joins two installers into one that runs them in the given order on the same builder. Both are
// called without a test, so each has to be callable even when its scope has nothing to add.
ExtraRegistrations::Installer OneAfterTheOther(ExtraRegistrations::Installer first,
                                               ExtraRegistrations::Installer second)
{
    // Captured by value, because the result outlives the parameters of this call.
    return [first, second](ContainerBuilder& builder) {
        first(builder);
        second(builder);
    };
}

} // namespace

ExtraRegistrations WithDebugTools(DebugSettings settings, ExtraRegistrations others)
{
    // The settings are copied into the root callback, which can run after this function has
    // returned. The other two need no settings, so their functions are passed as they are.
    return {
        .root =
            OneAfterTheOther([settings](ContainerBuilder& builder) { ConfigureRoot(builder, settings); }, others.root),
        .game = OneAfterTheOther(ConfigureGame, others.game),
        .mode = OneAfterTheOther(ConfigureMode, others.mode),
    };
}

} // namespace Game
