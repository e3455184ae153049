#pragma once

#include "Engine/Canvas/CanvasFixture.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Game/Services/Audio/FakeAudioService.h"

namespace Lumeno {
class LumenoApp;
}

namespace Game {

class BlockerService;
class LoadingScreenService;
class UIRoots;
class UIService;

/// The base of tests with screens of the game: the real roots, templates and texts, and a root scope with what every
/// view needs. Further services go into a scope below it.
class ScreenFixture : public CanvasFixture {
public:
    ScreenFixture();

    /// By its name or path, at any depth below the roots. Throws if there is none.
    SceneObject& OnScreen(std::string_view name) const;
    const std::string& TextOf(std::string_view name) const;

    /// Taps the middle of that object, whatever lies there. It waits for a popup that has just opened by itself.
    void Click(std::string_view name);

    Lumeno::LumenoApp& sdk;
    UIRoots& roots;
    Container& rootScope;
    FakeAudioService& audio;
    BlockerService& blockers;
    LoadingScreenService& loadingScreen;
    UIService& ui;

private:
    UIRoots& StartRoots();
    Container& BuildRootScope();
};

} // namespace Game
