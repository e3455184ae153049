#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The screen canvases under which every feature puts its interface, here from the lowest to the highest.
class UIRoots final : public Component {
public:
    /// Puts them into the scene, for as long as `owner` lives.
    static Ref<UIRoots> Create(BaseDisposable& owner);

    SceneObject& IngameIndicators() const { return *_ingameIndicators; }
    SceneObject& IngameDestructibleObjectsRoot() const { return *_ingameDestructibleObjectsRoot; }
    SceneObject& IngameTooltipObjectsRoot() const { return *_ingameTooltipObjectsRoot; }
    SceneObject& IngameOverlayTooltipObjectsRoot() const { return *_ingameOverlayTooltipObjectsRoot; }

    /// The HUD, and the popups over it.
    SceneObject& ScreensRoot() const { return *_screensRoot; }
    /// The loading screen, and what must be seen even over that.
    SceneObject& SystemRoot() const { return *_systemRoot; }

private:
    Ref<SceneObject> _ingameIndicators;
    Ref<SceneObject> _ingameDestructibleObjectsRoot;
    Ref<SceneObject> _ingameTooltipObjectsRoot;
    Ref<SceneObject> _ingameOverlayTooltipObjectsRoot;
    Ref<SceneObject> _screensRoot;
    Ref<SceneObject> _systemRoot;

    BOOST_DESCRIBE_CLASS(UIRoots, (Component), (), (),
                         (_ingameIndicators, _ingameDestructibleObjectsRoot, _ingameTooltipObjectsRoot,
                          _ingameOverlayTooltipObjectsRoot, _screensRoot, _systemRoot))
};

} // namespace Game
