#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Layer.h"
#include "Game/World/Destruction/ConeHelper.h"

#include <array>

namespace Game {

class DestructibleObjectsTrackerService;
class HammerService;
class IDestroyer;
struct ToolsContent;

/// What one destroyer can get at in this frame. Each list belongs to a radius of `ToolsContent`.
struct DestructibleObjectSelectorData {
    DestructibleViews DestructibleObjectsForHammer;
    DestructibleViews FlammableDestructibleObjectsForEnabling;
    DestructibleViews FlammableDestructibleObjectsForStartFiring;
    DestructibleViews FlammableDestructibleObjectsForDamage;
    Ref<DestructibleObjectView> MainObjectToDestroy;
};

/// The one place where a destroyer's targets are chosen. Once its lists have grown, it allocates nothing.
class DestructibleObjectSelector {
public:
    /// More than so many in one radius are not seen.
    static constexpr size_t MAX_COLLIDERS = 50;

    explicit DestructibleObjectSelector(const IDestroyer& destroyer) : _destroyer(destroyer) {}

    /// `failed` are left out.
    void Tick(const DestructibleViews& failed);
    const DestructibleObjectSelectorData& Data() const { return _data; }

    /// No wall stands between the two, at the height of a chest.
    static bool IsObjectReachable(Vector3 from, Vector3 to);

private:
    void Find(DestructibleViews& found, Layer layer, float radius, const DestructibleViews& failed);
    bool IsValid(const DestructibleObjectView& object, const DestructibleViews& failed) const;
    DestructibleObjectView* BestTargetOrNull();

    Inject<ToolsContent> _content;
    Inject<DestructibleObjectsTrackerService> _tracker;
    Inject<HammerService> _hammer;
    const IDestroyer& _destroyer;
    DestructibleObjectSelectorData _data;

    // Kept for their memory.
    std::array<Collider*, MAX_COLLIDERS> _hitColliders{};
    std::vector<DestructibleObjectView*> _candidates;
};

} // namespace Game
