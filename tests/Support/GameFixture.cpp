/*
 * Drives the running game for play tests: it starts it, waits for states, finds and taps scene
 * objects, and reads or sets the balances. A test changes the flags and extra registrations first,
 * and the next start builds them into the game. Whatever needs time goes through RunUntil, which
 * plays frames until a condition holds. Services are resolved anew from the innermost scope on
 * each use, so nothing here goes stale over a restart.
 */
#include "Support/GameFixture.h"

#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/Files.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/TutorialOptions.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Story/Tutorial/TutorialService.h"
#include "Lumeno/Local/LocalRemoteConfig.h"

namespace Game {
namespace {

constexpr double LongestLoading = 20;
constexpr double LongestAnimation = 10;

// Searches depth first, so a parent is found before its children. An inactive object is skipped
// with all below it. The leading slash keeps whole names together: "/CloseButton" does not match
// an object named "BigCloseButton".
SceneObject* FindAmongOrNull(const std::vector<SceneObject*>& objects, const std::string& slashAndPathEnd)
{
    for (SceneObject* object : objects) {
        if (!object->IsActive())
            continue;
        // The object's own name is compared first, which spares building the path of nearly every
        // object. The slash before the path lets a match begin at its very first name.
        if (slashAndPathEnd.ends_with(object->Name()) && ("/" + object->Path()).ends_with(slashAndPathEnd))
            return object;
        if (SceneObject* below = FindAmongOrNull(object->Children(), slashAndPathEnd))
            return below;
    }
    return nullptr;
}

} // namespace

// The base gets this function before `extras` is constructed, so it may be called only later, at a
// start. It asks for the extras each time, which is why changes to them count from the next start
// on.
GameFixture::GameFixture() : PlayFixture([this] { return StartGame(AllExtras()); }) {}

ExtraRegistrations GameFixture::AllExtras() const
{
    ExtraRegistrations all = extras;
    // The test's function and the flag are copied here, so changing them later does not touch a
    // game that already runs.
    all.game = [own = extras.game, options = TutorialOptions{.IsOn = _playsTutorial}](ContainerBuilder& builder) {
        builder.Instance(std::make_shared<TutorialOptions>(options));
        own(builder);
    };
    return all;
}

void GameFixture::StartAndLoad()
{
    Start();
    RunUntilGameplay();
}

void GameFixture::KillAndRestart()
{
    Kill();
    StartAndLoad();
}

void GameFixture::SkipTutorialThrough(const std::string& segmentId)
{
    Resolve<TutorialService>().Skip(segmentId);
    // A misspelled id is caught here; otherwise the test would go on from the wrong place in the
    // story.
    if (!Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, segmentId))
        throw std::invalid_argument("The tutorial has no segment '" + segmentId + "'");
}

bool GameFixture::IsInGameplay() const
{
    // The innermost scope may have no mode service, for instance while the game starts. That
    // counts as not in gameplay, so this can be asked in any frame.
    const auto* modes = Container::Innermost().ResolveOrNull<GameModeService>();
    return modes && modes->LoadingState() == LoadingState::Gameplay;
}

void GameFixture::RunUntilGameplay()
{
    RunUntil(
        "the level is shown", [this] { return IsInGameplay(); }, LongestLoading);
}

SceneObject* GameFixture::FindObjectOrNull(std::string_view pathEnd) const
{
    return FindAmongOrNull(Scene::Current().Objects(), "/" + std::string(pathEnd));
}

void GameFixture::Tap(SceneObject& object)
{
    // The object may be destroyed while frames run. From here on only the Ref is used, and it
    // turns false when its object is gone.
    const Ref<SceneObject> target = object;
    const auto canBeTouched = [&] { return target && CanvasSystem::Current().CanBeTouched(*target); };
    RunUntil(object.Path() + " can be touched", canBeTouched, LongestAnimation);
    // The middle is taken after the wait, so an object that has been moving is tapped where it is
    // now.
    Tap(target->GetComponent<RectTransform>().ScreenRect().Center());
}

void GameFixture::Tap(std::string_view pathEnd)
{
    // There are two waits with a limit of their own: 10 for the object to appear, then 10 more
    // until it can be touched.
    RunUntil(
        fmt::format("{} is shown", pathEnd), [&] { return FindObjectOrNull(pathEnd); }, LongestAnimation);
    Tap(*FindObjectOrNull(pathEnd));
}

std::string GameFixture::TextsOf(const SceneObject& object)
{
    std::string texts;
    for (const Text* label : object.GetComponentsInChildren<Text>())
        texts += (texts.empty() ? "" : " ") + label->GetText();
    return texts;
}

int GameFixture::Balance(std::string_view item) const
{
    return Resolve<InventoryService>().GetBalance(item);
}

void GameFixture::SetBalance(std::string_view item, int amount) const
{
    // The inventory takes changes, not totals: from 30 to 100 it gets 70, from 100 to 30 it gets
    // -70.
    Resolve<InventoryService>().ApplyItemChange(item, amount - Balance(item), "test");
}

void GameFixture::SetRemoteConfig(std::string_view json)
{
    WriteFile(Data() / Lumeno::LocalRemoteConfig::OverrideFile, json);
}

void GameFixture::EditPreferences(const std::function<void(Preferences&)>& edit)
{
    // The game must be gone first, or it could write its own state over the edit. Preferences,
    // folder and loop are then made just for this, and go in the reverse order.
    Quit();
    FrameLoop loop({});
    const auto folder = Make<DataFolder>(Data());
    const auto preferences = Make<Preferences>(*folder);
    edit(*preferences);
}

} // namespace Game
