#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/ILevelStarter.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <vector>

namespace Engine {
class RectTransform;
class SceneObject;
class Sprite;
} // namespace Engine

namespace Game {

class HudMarker;
class UIRoots;

/// Keeps an icon at the edge of the screen for each followed object that is out of sight.
class HudMarkersService final : public BaseDisposable, public ILevelStarter {
public:
    explicit HudMarkersService(const UIRoots& uiRoots) : _uiRoots(uiRoots) {}

    void StartLevel() override;

    /// For an object that has one, it only changes the icon. A marker also goes with its object.
    void AddMarker(SceneObject& followed, const AssetLink<Sprite>& icon);
    void RemoveMarker(const SceneObject& followed);

private:
    struct MarkerInfo {
        Ref<SceneObject> followed;
        Ref<HudMarker> marker;
    };

    /// At the first need, for others may add markers as they start, before this service has.
    void EnsureZone();
    HudMarker* MarkerOrNull(const SceneObject& followed) const;
    void UpdateMarkers();

    const UIRoots& _uiRoots;
    Ref<RectTransform> _zone;
    std::vector<MarkerInfo> _markers;
};

} // namespace Game
