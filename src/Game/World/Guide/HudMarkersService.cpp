/*
 * Makes one marker for each followed object and, once the level has started, goes through them
 * before every late update. A marker hides while its object's point lies within the screen;
 * otherwise it shows, clamped into the zone. The list does not own the markers: its references
 * turn empty when a marker is destroyed, and the next update sweeps them out.
 */
#include "Game/World/Guide/HudMarkersService.h"

#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Widgets/UIExtensions.h"
#include "Game/ResourceMap/Shared_UI/HudMarker.h"
#include "Game/ResourceMap/Shared_UI/HudMarkersZone.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Guide/HudMarker.h"

namespace Game {

void HudMarkersService::StartLevel()
{
    EnsureZone();
    FrameLoop::At(FramePoint::PreLateUpdate).Subscribe(*this, [this] { UpdateMarkers(); });
}

void HudMarkersService::EnsureZone()
{
    if (_zone)
        return;
    _zone = Instantiate<RectTransform>(*this, ResourceMap::Shared_UI::HudMarkersZone, _uiRoots.ScreensRoot());
    _zone->Object().SetSiblingIndex(0);
}

void HudMarkersService::AddMarker(SceneObject& followed, const AssetLink<Sprite>& icon)
{
    if (!MarkerOrNull(followed)) {
        EnsureZone();
        const auto marker = Instantiate<HudMarker>(followed, ResourceMap::Shared_UI::HudMarker, _zone->Object());
        // A marker counts as shown from birth, so it is hidden at once and without a tween; the
        // next update decides whether it appears.
        marker->Hide(true);
        _markers.push_back({followed, marker});
    }
    MarkerOrNull(followed)->SetIcon(icon);
}

void HudMarkersService::RemoveMarker(const SceneObject& followed)
{
    // The entry stays in the list until the next update. Lookups skip it as its marker is gone, so
    // the same object can be given a new one before then.
    if (HudMarker* marker = MarkerOrNull(followed))
        marker->Object().Destroy();
}

HudMarker* HudMarkersService::MarkerOrNull(const SceneObject& followed) const
{
    for (const MarkerInfo& info : _markers)
        if (info.marker && info.followed.Get() == &followed)
            return info.marker.Get();
    return nullptr;
}

void HudMarkersService::UpdateMarkers()
{
    using UIVectorsHelper::ConvertPosToParentUITransform;

    // This comes before the loop, which uses both references of an entry without checking them.
    std::erase_if(_markers, [](const MarkerInfo& info) { return !info.marker; });
    for (const auto& [followed, marker] : _markers) {
        const SceneObject& screen = _uiRoots.ScreensRoot();
        const Vector3 point = ConvertPosToParentUITransform(followed->Position(), screen, false);
        if (screen.GetComponent<RectTransform>().GetRect().Contains(Vector2(point))) {
            marker->Hide(false);
            continue;
        }
        marker->Show(false);
        const Rect zone = _zone->GetRect();
        // How far the marker's middle may lie from the zone's centre with the icon still wholly
        // inside: a zone 1000 wide and a marker 100 wide give 450. A marker larger than the zone
        // gets 0 and stays at the centre.
        const Vector2 reach = glm::max((zone.Size() - marker->Size()) / 2.f, Vector2(0));
        const Vector2 inZone(_zone->Object().InverseTransformPoint(screen.TransformPoint(point)));
        marker->Object().SetLocalPosition({glm::clamp(inZone, zone.Center() - reach, zone.Center() + reach), 0});
    }
}

} // namespace Game
