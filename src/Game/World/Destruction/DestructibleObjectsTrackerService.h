#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"

#include <span>
#include <unordered_map>

namespace Game {

class SceneSaveService;

/// The one authority on which rubble of the level is destroyed. Its memory is the mask in the scene's save.
class DestructibleObjectsTrackerService final : public BaseDisposable {
public:
    explicit DestructibleObjectsTrackerService(SceneSaveService& sceneSave) : _sceneSave(sceneSave) {}

    /// From now on, the object can be asked for by its id.
    void RegisterConfig(const DestructibleObjectConfig& config) { _bitIndexById[config.ID] = config.BitIndex; }

    /// Tells `OnDestroyed` each time, even for an object that was destroyed before.
    void AddDestroyedObject(const DestructibleObjectConfig& config);

    /// For objects that are gone without ever having stood: registers them, and adds those that are not destroyed yet.
    void MarkDestroyed(std::span<const DestructibleObjectConfig> configs);

    bool IsDestroyed(int bitIndex) const;

    /// False for an id that was not registered.
    bool IsDestroyed(const std::string& objectId) const;

    /// True for none.
    bool IsAllDestroyed(std::span<const int> bitIndexes) const;

    /// Whether all of these are destroyed, or with `isOneEnough` any. False for none.
    bool IsWayCleared(std::span<const std::string> objectIds, bool isOneEnough) const;

    const Subject<DestructibleObjectConfig>& OnDestroyed() const { return _onDestroyed; }

private:
    SceneSaveService& _sceneSave;
    std::unordered_map<std::string, int> _bitIndexById;
    Subject<DestructibleObjectConfig> _onDestroyed{*this};
};

} // namespace Game
