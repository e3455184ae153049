#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Guard.h"
#include "Game/Base/ILevelStarter.h"

#include <string>
#include <vector>

namespace Game {

class PlayerService;
class PoolService;
class TutorialArrowView;

/// One of several places that could be pointed at.
struct TutorialArrowObjectData {
    std::string Id;
    Vector3 Position;
    /// Asked whenever places are chosen.
    std::function<bool()> CanShow = [] { return true; };
};

/// Puts bobbing arrows over places of the level. Each has an id of the caller's choice. Of a group, only the places
/// nearest to the player get one; the others wait until one of those is hidden.
class TutorialArrowsService final : public BaseDisposable, public ILevelStarter {
public:
    static constexpr size_t MAX_ARROW_COUNT = 3;

    struct Arrow {
        std::string Id;
        /// The place that it points at.
        Vector3 Position;
        Ref<TutorialArrowView> View;
        /// Tells it from a later one with the same id.
        int Serial;
    };

    TutorialArrowsService(PoolService& pools, PlayerService& player) : _pools(pools), _player(player) {}

    /// It stays until it is hidden. If the id has an arrow already, this one replaces it.
    void ShowArrow(const std::string& id, Vector3 position);
    [[nodiscard]] Guard ShowArrowWhileHeld(const std::string& id, Vector3 position);

    /// Takes the place of what still waits of an earlier group. The arrows that are shown stay.
    void ShowArrowForGroup(std::vector<TutorialArrowObjectData> group);
    /// Whether each of them has an arrow or waits for one.
    bool IsGroupAlreadyAdded(const std::vector<TutorialArrowObjectData>& group) const;

    void HideArrow(const std::string& id);
    void HideAll();
    void ExitLevel() override { HideAll(); }

    /// The oldest first.
    const std::vector<Arrow>& ShownArrows() const { return _arrows; }

private:
    bool HasArrow(const std::string& id) const;
    std::vector<TutorialArrowObjectData> GetClosestObjectFromGroup() const;
    void ShowNextArrowsForGroup(size_t atMost);
    void RemoveFromQueue(const std::string& id);
    /// Says whether there was one.
    bool RemoveArrow(const std::string& id);
    void Release(const Arrow& arrow);

    PoolService& _pools;
    PlayerService& _player;
    std::vector<Arrow> _arrows;
    std::vector<TutorialArrowObjectData> _queue;
    int _lastSerial = 0;
};

} // namespace Game
