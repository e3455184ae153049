#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Debug/Console/DebugOverlay.h"

#include <map>

namespace Game {

class FlammableDropService;
class GroupWorkersBehaviourServiceLocator;
class PlayerService;

/// For the warden and each of the crew: what his burning has added up to, how that last changed, and what he carries.
class ExpeditionOverlay final : public DebugOverlay {
private:
    struct Score {
        int value = 0;
        /// 0 until it has changed.
        int diff = 0;
    };

    void Draw() override;
    void DrawAccumulatedRow(const std::string& id, float y);
    void DrawCollectedRow(const std::string& text, float y);
    /// By the id of each worker.
    std::map<std::string, std::string> DescribeLoads() const;

    Inject<const FlammableDropService> _flammableDrops;
    Inject<const PlayerService> _player;
    Inject<const GroupWorkersBehaviourServiceLocator> _crews;
    std::map<std::string, Score> _scores;
};

} // namespace Game
